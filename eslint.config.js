/*
 * Builds the lint rules that hold the app's structure: which folder may import from which, how
 * files are named, and which calls belong in one place. The import rules are made from the list of
 * layers and from the folders found under src/pages, then appended to the hand-written entries.
 * Where several entries set the same rule for a file, the later one replaces the earlier, so their
 * order matters.
 */
import { readdirSync } from 'node:fs'
import { basename } from 'node:path'
import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** The layers of src/, top to bottom: a file imports from its own layer and from those below it. */
const LAYERS = ['pages', 'components', 'libs', 'store', 'api', 'common', 'platform', 'host']

/**
 * Read from disk, so a new area gets its rule without a change here. The path is relative: run the
 * linter from the project's root.
 */
const AREAS = readdirSync('src/pages')
const SERVER = {
  regex: '#server|/server/',
  message: 'The app never imports its stand-in server. Share types from src/ instead.',
}

/**
 * SERVER is added to every set of patterns because entries do not merge: a file's last matching
 * one brings its whole list.
 */
const imports = (files, patterns) => ({
  files,
  rules: { 'no-restricted-imports': ['error', { patterns: [...patterns, SERVER] }] },
})

/**
 * A layer is refused all that stand before it. For store/ these are pages, components and libs:
 * `@/libs/x` and `../../libs/x` fail, `./x` passes. pages/ comes first and is left with the ban on
 * the server alone.
 */
const layerRules = LAYERS.map((layer, depth) =>
  imports(
    [`src/${layer}/**`],
    LAYERS.slice(0, depth).map((upper) => ({
      regex: `^(@/|(\\.\\./)+)${upper}(/|$)`,
      message: `${layer}/ lies below ${upper}/. Pass in what you need, or move the code up.`,
    })),
  ),
)

/**
 * With areas a, b and c, files of a are refused `@/pages/b/x` and `../c/x`, but may import `../x`.
 * These entries replace the one for pages/, which loses nothing by it, as both carry the ban on
 * the server.
 */
const areaRules = AREAS.map((area) => {
  const others = AREAS.filter((other) => other !== area).join('|')
  return imports(
    [`src/pages/${area}/**`],
    [
      {
        regex: `^(@/pages/|(\\.\\./)+)(${others})/`,
        message: 'Areas know nothing of each other. Move what both need to components/<subject>/.',
      },
    ],
  )
})

/** Pages are named by their routes; of everything else a name tells what it is. */
const fileNames = {
  // Looks at the file's name without its folders and reports once, on the whole program.
  // `rich-text.vue` and `olderPhones.ts` pass, `RichText.vue` and `older-phones.ts` do not. Names
  // ending in `.test.ts` are free.
  create: (context) => ({
    Program(node) {
      const name = basename(context.filename)
      const isNamed = name.endsWith('.vue')
        ? /^[a-z][a-z0-9]*(-[a-z0-9]+)*\.vue$/.test(name)
        : /^[a-z][a-zA-Z0-9]*(\.d)?\.ts$|\.test\.ts$/.test(name)
      if (!isNamed) context.report({ node, message: 'Components are named like-this.vue, other modules likeThis.ts.' })
    },
  }),
}

/** Missing on the oldest phones that we serve; src/olderPhones.ts adds what is worth its bytes. */
const newerMethods = ['toSorted', 'toReversed', 'toSpliced', 'hasOwn', 'groupBy', 'withResolvers'].map((property) => ({
  property,
  message: 'Older phones lack this: copy the list first, or write it out.',
}))

/**
 * General entries come first, exceptions after them. 'no-restricted-syntax' is set for everything,
 * switched off for server/ among others, then set again with other selectors for server/operations
 * and server/records; moved up, that last entry would be switched off too. 'vue/no-v-html'
 * likewise turns from off to an error inside src/, with one component left out.
 */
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
        {
          selector:
            "CallExpression[callee.name='exclusive'] :matches(AwaitExpression, ReturnStatement, ArrowFunctionExpression) > CallExpression[callee.name='showToast']",
          message: 'The button would stay dead until the toast has passed: void showToast(...).',
        },
      ],
    },
  },
  {
    // `void` marks a promise that nobody waits for. Components would take four times as long as all the rest.
    files: ['src/**/*.ts'],
    ignores: ['**/*.test.ts'],
    languageOptions: { parserOptions: { projectService: true } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' },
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
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/pages/*/*.vue', 'src/App.vue', 'src/store/modules/*.ts'],
    plugins: { langyue: { rules: { 'file-names': fileNames } } },
    rules: { 'langyue/file-names': 'error' },
  },
  { files: ['src/**'], ignores: ['**/*.test.ts'], rules: { 'no-restricted-properties': ['error', ...newerMethods] } },
  {
    files: ['server/{operations,records}/**'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.name=/^(open|signedIn)$/]:not([arguments.1.returnType])',
          message: 'Name the type of the reply: (call): ActivityDetails => ... Commands answer void.',
        },
        ...[
          ':function:not([returnType]) > ObjectExpression.body',
          ':function:not([returnType]) > BlockStatement > ReturnStatement > ObjectExpression',
          ':function:not([returnType]) > BlockStatement > IfStatement > ReturnStatement > ObjectExpression',
          'SpreadElement > :matches(LogicalExpression, ConditionalExpression) > ObjectExpression',
        ].map((record) => ({
          selector: `${record}:has(> Property[shorthand=false])`,
          message: 'Name the type of this record, or a misspelt field passes unseen: (one): Row => ({ ... }).',
        })),
      ],
    },
  },
  ...layerRules,
  ...areaRules,
)
