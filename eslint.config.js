/*
 * Lints the TypeScript and Vue code and keeps the imports between its parts in one direction.
 * `kinds` sorts files into categories by their path, and `uses` lists which category may import
 * which, built from the order of `layers` and `records`; the last block hands both to the
 * boundaries plugin, which refuses whatever no policy allows. Moving a name in either list
 * therefore changes what may be imported. The other blocks add rules for certain paths: syntax
 * that older phones lack, amounts and lists from the server, and text built from missing values.
 */
import boundaries from 'eslint-plugin-boundaries'
import vue from 'eslint-plugin-vue'
import { defineConfig, globalIgnores } from 'eslint/config'
import typescript from 'typescript-eslint'

/** Each layer may use itself and those before it. */
const layers = ['host', 'common', 'api', 'ui']

/** Kinds of records. Each may use those before it. */
const records = [
  'unit',
  'customer',
  'comment',
  'review',
  'company-data',
  'monitor',
  'visit',
  'supervision',
  'itinerary',
  'investigation',
  'meeting',
  'credit',
  'logistics-credit',
  'finance-credit',
  'warehouse',
  'trade',
  'logistics-record',
  'message',
]

/**
 * A file can belong to several categories: src/common/dates.ts is both `plain` and `common`.
 * `exclusive` prevents that for tests, pages.ts and examples.ts, so a pages.ts inside a module
 * folder doesn't also get the wider permissions of `module`. `capture` keeps the part of the path
 * that the first `*` matched: src/records/trade/list.ts has the folder `trade`, which the policies
 * compare.
 */
const kinds = [
  { category: 'test', pattern: ['**/*.test.ts', 'tests/**'], exclusive: true },
  { category: 'pages', pattern: 'src/module/**/pages.ts', exclusive: true },
  { category: 'examples', pattern: 'src/module/**/examples.ts', exclusive: true },
  { category: 'module', pattern: 'src/module/*/**', capture: ['folder'] },
  { category: 'records', pattern: 'src/records/*/**', capture: ['folder'] },
  { category: 'start', pattern: 'src/*.ts' },
  { category: 'server', pattern: 'server/**' },
  // Files that run without a browser, so that the sample server may use them too
  { category: 'plain', pattern: 'src/common/{dates,global-enumerate,types}.ts' },
  ...layers.map((layer) => ({ category: layer, pattern: `src/${layer}/**` })),
]

/**
 * `categories` is one name or a list of which one must match; `more` narrows the choice by a path
 * or a captured folder.
 */
const files = (categories, more) => ({ file: { categories, ...more } })
/**
 * Limits a policy to type imports, which leave no code behind, so nothing of the other file runs.
 */
const asTypes = { dependency: { kind: 'type' } }
/**
 * `how` lands beside `to` within `allow`. Without it the spread adds nothing, and values and types
 * are both allowed.
 */
const may = (from, to, how) => ({ from: files(from), allow: { to, ...how } })
const recordsOf = (folder) => files('records', { captured: { folder } })

/**
 * Policies only add permissions, because the default is to disallow. `place + 1` includes the
 * entry itself: `common` at place 1 gets `host` and `common`, and `customer` gets `unit` and
 * `customer`. A folder of src/records that isn't in `records` gets the layers only, so even
 * imports among its own files are refused until it is listed. The `{{ … }}` template is filled in
 * for each import and keeps a module within its own folder.
 */
const uses = [
  ...layers.map((layer, place) => may(layer, files(layers.slice(0, place + 1)))),
  may('records', files(layers)),
  ...records.map((record, place) => ({
    from: recordsOf(record),
    allow: { to: recordsOf(records.slice(0, place + 1)) },
  })),
  may('module', files([...layers, 'records'])),
  may('module', files('module', { captured: { folder: '{{ from.file.captured.folder }}' } })),
  may(['common', 'api', 'ui', 'records', 'module'], files('pages')),
  may('pages', files('host', { path: 'src/host/pages.ts' })),
  may('pages', files('common'), asTypes),
  may('examples', files(['pages', 'host', 'common', 'api'])),
  may('start', files(['start', 'examples', 'module', 'pages', 'records', ...layers])),
  may('server', files(['server', 'plain'])),
  may('server', files(['common', 'api']), asTypes),
]

/** What the browsers of `build.target` in vite.config.ts don't have. The build replaces only newer syntax. */
const tooNew = [
  {
    selector: 'Literal[regex.pattern=/\\(\\?<[=!]/]',
    message: 'Older phones can’t read a file with a lookbehind (?<=…) in a regular expression',
  },
  {
    selector:
      'CallExpression[callee.property.name=/^(at|checkVisibility|findLast|findLastIndex|hasOwn|toReversed|toSorted)$/]',
    message: 'Older phones don’t have this function',
  },
]

/**
 * Order matters: where several blocks match a file, the last one to set a rule replaces its
 * options and doesn't merge them. That's why the blocks for src/api and for ui, records and module
 * repeat `...tooNew`; without it their files would lose the checks for older phones. Likewise
 * `vue/multi-word-component-names` must be turned off after the Vue preset. The rules on template
 * expressions, `+` and floating promises need the type information that `projectService` provides,
 * so its block has to cover their files, tests included.
 */
export default defineConfig(
  globalIgnores(['dist', 'dist-sample']),
  typescript.configs.recommended,
  vue.configs['flat/essential'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: typescript.parser } } },
  {
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      // Pages are named like their addresses.
      'vue/multi-word-component-names': 'off',
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts', 'src/open-example.ts'],
    rules: {
      'no-restricted-syntax': ['error', ...tooNew],
    },
  },
  {
    files: ['src/api/*.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...tooNew,
        {
          selector:
            'CallExpression[callee.object.name="http"] > TSTypeParameterInstantiation > :matches(TSArrayType, TSTypeReference[typeName.name="PagedAnswer"])',
          message: 'The server may send `null` for a list: wrap the request in `listOf` or `pageOf`',
        },
      ],
    },
  },
  {
    files: ['src/{ui,records,module}/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...tooNew,
        {
          selector: 'TemplateLiteral > TemplateElement:not(:first-child)[value.raw=/^ ?(万|吨(?!数))/]',
          message:
            'Write amounts with their units by `wan`, `wanYuan`, `tons` or `wanTons` of common/amounts',
        },
        {
          selector:
            'CallExpression[callee.name="Number"] > :matches([name=/Money|Weight/], [property.name=/Money|Weight/], [left.name=/Money|Weight/], [left.property.name=/Money|Weight/])',
          message:
            'The server may send "1,000.00": read amounts by `toNumber` or `readAmount` of common/amounts',
        },
        {
          selector:
            'ObjectExpression:has(> Property[key.name="label"][value.value=/^(当前|授信|合同)?状态$/]):has(> Property[key.name="value"]):not(:has(> Property[key.name="open"])):not(:has(> Property[key.name="tone"]:matches([value.value="state"], [value.type!="Literal"])))',
          message: "Give the state of a record its colour by `tone: 'state'`",
        },
      ],
    },
  },
  {
    // For rules that need types
    files: ['src/**/*.{ts,vue}', '**/*.test.ts'],
    languageOptions: { parserOptions: { projectService: true, extraFileExtensions: ['.vue'] } },
  },
  {
    // A name that the server leaves out must not be shown as "undefined".
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: {
      '@typescript-eslint/restrict-template-expressions': [
        'error',
        { allowAny: false, allowBoolean: false, allowNullish: false, allowRegExp: false },
      ],
      '@typescript-eslint/restrict-plus-operands': ['error', { allowNullish: false }],
    },
  },
  {
    // Without `await` a test could end before its taps happen.
    files: ['**/*.test.ts'],
    rules: { '@typescript-eslint/no-floating-promises': 'error' },
  },
  {
    // All styles are built into one file: without `scoped` a page's styles would change other pages.
    files: ['src/module/**/*.vue'],
    rules: { 'vue/enforce-style-attribute': ['error', { allow: ['scoped'] }] },
  },
  {
    files: ['{src,server}/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    plugins: { boundaries },
    settings: {
      'import/resolver': { typescript: true },
      'boundaries/dependency-nodes': ['import', 'export', 'dynamic-import'],
      'boundaries/files': kinds,
    },
    rules: {
      'boundaries/dependencies': [
        'error',
        {
          default: 'disallow',
          checkUnknownLocals: true,
          message:
            '{{ from.file.path }} may not use {{ to.file.path }}: see "Where things are" in the README, and for folders of src/records the list `records` in eslint.config.js',
          policies: uses,
        },
      ],
    },
  },
)
