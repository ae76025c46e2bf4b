import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Imports run one way: features → components and composables → app → platform. */
const noImport = (files, ...folders) => ({
  files: files.map(folder => `src/${folder}/**/*.{ts,vue}`),
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: folders.map(folder => ({
          regex: `^@/${folder}/`,
          message: 'Imports run one way: features → components and composables → app → platform.'
        }))
      }
    ]
  }
})

const neighbours = new Map()
const MOST_NEIGHBOURS = 5

/** A feature uses records, links and cards of a few others. Only the designed pages and the search show something of them all. */
const fewNeighbours = {
  create(context) {
    const own = /src\/features\/(\w+)\//.exec(context.filename)?.[1]
    const check = ({ source }) => {
      const other = /^@\/features\/(\w+)\//.exec(source.value)?.[1]
      if (!own || !other || own === other) return
      const others = neighbours.get(own) ?? neighbours.set(own, new Set()).get(own)
      if (others.add(other).size > MOST_NEIGHBOURS)
        context.report({
          node: source,
          message: `The feature "${own}" uses more than ${MOST_NEIGHBOURS} others: ${[...others].join(', ')}.`
        })
    }
    return { ImportDeclaration: check, ImportExpression: check }
  }
}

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
      '@typescript-eslint/no-unused-expressions': 'off'
    }
  },
  {
    files: ['**/*.{ts,vue}'],
    languageOptions: { parserOptions: { project: './tsconfig.json', extraFileExtensions: ['.vue'] } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' }
  },
  noImport(['platform'], 'app', 'components', 'composables', 'features'),
  noImport(['app'], 'components', 'composables', 'features'),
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
    ignores: ['src/features/{designed,search}/**', '**/*.test.ts'],
    plugins: { house: { rules: { 'few-neighbours': fewNeighbours } } },
    rules: { 'house/few-neighbours': 'error' }
  },
  { files: ['scripts/**', 'server/**', 'e2e/**', 'build/**'], rules: { 'no-console': 'off' } }
)
