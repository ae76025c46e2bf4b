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
  { files: ['scripts/**', 'server/**', 'e2e/**', 'build/**'], rules: { 'no-console': 'off' } }
)
