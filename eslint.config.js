import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** The layers of src/, top to bottom: a file imports from its own layer and from those below it. */
const LAYERS = ['pages', 'components', 'libs', 'store', 'api', 'common', 'platform', 'host']

const layerRules = LAYERS.map((layer, depth) => ({
  files: [`src/${layer}/**`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          ...LAYERS.slice(0, depth).map((upper) => ({
            regex: `^(@/|(\\.\\./)+)${upper}(/|$)`,
            message: `${layer}/ lies below ${upper}/. Pass in what you need, or move the code up.`,
          })),
          {
            regex: '#server|/server/',
            message: 'The app never imports its stand-in server. Share types from src/ instead.',
          },
        ],
      },
    ],
  },
}))

export default ts.config(
  { ignores: ['dist', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/no-v-html': 'off',
      'vue/component-definition-name-casing': 'off',
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true, argsIgnorePattern: '^_' }],
      'no-restricted-syntax': [
        'error',
        {
          selector: "MemberExpression[object.type='MetaProperty'][property.name='env']",
          message: 'Only common/config reads settings. Add yours there.',
        },
        {
          selector: "CallExpression[callee.object.name='localStorage']",
          message: 'Use getStorage and setStorage of platform/storage: they keep types apart and survive damage.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.vue'],
    ignores: ['src/components/ly-ui/rich-text.vue'],
    rules: {
      'vue/no-v-html': 'error',
    },
  },
  {
    files: [
      'src/common/config.ts',
      'src/platform/storage.ts',
      '**/*.test.ts',
      '*.config.ts',
      '{server,e2e,tools,bench}/**',
    ],
    rules: { 'no-restricted-syntax': 'off' },
  },
  ...layerRules,
)
