/*
 * Sets the lint rules for the app, the local server and the scripts, mainly to keep imports
 * running one way. Small helpers build the entries that ban import paths by folder:
 * `noImport(['links'], 'features')` rejects `@/features/...` anywhere in `src/links`. A circle
 * between features can't be seen in one file, so a custom rule collects the imports of the linted
 * files in a shared map and checks new ones against it.
 */
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Imports run one way: features → components and composables → links → app → platform. */
const noImport = (files, ...folders) => ({
  files: files.map(folder => `src/${folder}/**/*.{ts,vue}`),
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: folders.map(folder => ({
          regex: `^@/${folder}\\b`,
          message: 'Imports run one way: features → components and composables → links → app → platform.'
        }))
      }
    ]
  }
})

/** Dates must use the city's time zone, and the phone may be in another one. */
const phoneTime = {
  selector:
    'NewExpression[callee.name="Date"], ImportDeclaration[source.value=/^dayjs/], MemberExpression[object.name="Date"][property.name="parse"]',
  message: "Dates and times are the city's: read, show and send them with `app/time.ts`."
}

/** The folders of the local server import one way: features → data → world. Tests may import from all of them. */
const serverLayer = (folder, above) => ({
  files: [`server/${folder}/**/*.ts`],
  ignores: ['**/*.test.ts'],
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ regex: `^\\.\\./(.*/)?${above}(/|$)`, message: 'Imports in server/ run one way: features → data → world.' }] }
    ]
  }
})

/** The features that each feature imports from, in the files linted so far. */
const imports = new Map()
/**
 * Searches depth first for a chain of imports and returns it with both ends, or undefined if there
 * is none. With a → b and b → c recorded, `findPath('a', 'c')` gives a, b, c. `seen` is shared by
 * the whole search, so a feature that led nowhere is not walked twice.
 */
const findPath = (from, to, seen = new Set()) => {
  if (from === to) return [to]
  seen.add(from)
  for (const next of imports.get(from) ?? []) {
    const path = !seen.has(next) && findPath(next, to, seen)
    if (path) return [from, ...path]
  }
}

/**
 * For an import of `wallet` in `shop`, looks whether `wallet` already leads to `shop`. If so, it
 * reports shop → wallet → shop and leaves the import out of the map, which therefore never holds a
 * circle. The report lands on the import that would close the circle, so the file that gets it
 * depends on the order of linting.
 */
const noCircularImports = {
  create(context) {
    const own = /src[\\/]features[\\/](\w+)[\\/]/.exec(context.filename)?.[1]
    const check = ({ source }) => {
      const other = /^@\/features\/(\w+)\b/.exec(source.value)?.[1]
      // Files outside the features, imports of anything else and imports within one feature don't
      // count.
      if (!own || !other || own === other) return
      const back = findPath(other, own)
      if (back) context.report({ node: source, message: `Features import each other in a circle: ${[own, ...back].join(' → ')}.` })
      else imports.set(own, (imports.get(own) ?? new Set()).add(other))
    }
    return { ImportDeclaration: check, ImportExpression: check }
  }
}

/**
 * Order matters: when two entries set the same rule for a file, the later one's options replace
 * the earlier ones and are not merged. So the scripts' `no-console: off` has to follow the general
 * rule, and a second `no-restricted-imports` entry for a folder would silence its first.
 */
export default ts.config(
  { ignores: ['dist', 'node_modules', 'shots', 'src/vant.d.ts'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/require-valid-default-prop': 'off',
      'vue/no-v-html': 'error',
      'no-undef': 'off',
      'no-console': ['error', { allow: ['warn', 'error', 'info'] }],
      '@typescript-eslint/no-unused-expressions': 'off',
      // Features add their actions to `ServerActions` with empty interfaces that extend theirs.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }]
    }
  },
  {
    files: ['**/*.{ts,vue}'],
    languageOptions: { parserOptions: { project: './tsconfig.json', extraFileExtensions: ['.vue'] } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' }
  },
  noImport(['platform'], 'app', 'links', 'components', 'composables', 'features'),
  noImport(['app'], 'links', 'components', 'composables', 'features'),
  noImport(['links'], 'components', 'composables', 'features'),
  noImport(['components', 'composables'], 'features'),
  {
    files: ['src/features/**/*.{ts,vue}'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              regex: '^@/features/\\w+/[A-Z]\\w*Page(\\.vue)?$',
              caseSensitive: true,
              message: 'Features meet through links, never by their pages.'
            }
          ]
        }
      ]
    }
  },
  {
    files: ['src/features/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    plugins: { house: { rules: { 'no-circles': noCircularImports } } },
    rules: { 'house/no-circles': 'error' }
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts', 'src/app/time.ts', 'src/platform/clock.ts'],
    rules: { 'no-restricted-syntax': ['error', phoneTime], 'vue/no-restricted-syntax': ['error', phoneTime] }
  },
  serverLayer('world', '(data|features)'),
  serverLayer('data', 'features'),
  { files: ['scripts/**', 'server/**', 'e2e/**', 'build/**'], rules: { 'no-console': 'off' } }
)
