/*
 * Sets the lint rules by kind of file: TypeScript at large, the app under `src`, its layers, the
 * sandbox and the HTML templates. Entries that match the same file are merged from top to bottom,
 * and where two set the same rule, the later options replace the earlier ones whole. The import
 * bans depend on this: `restrict` builds the full options anew for the app, for the places where
 * plugins may be used and for each layer, so the order of these entries decides which ban holds.
 */
import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { knownTextKeys } from './scripts/known-text-keys.js';
import { noImportCycles } from './scripts/no-import-cycles.js';

/** Imports point one way: pages → shared → services → core. The shell may use all; nothing uses the shell. */
const layers = {
  core: ['services', 'shared', 'pages', 'shell'],
  services: ['shared', 'pages', 'shell'],
  shared: ['pages', 'shell'],
  pages: ['shell'],
};
const ionic = {
  name: '@ionic/angular',
  message: "Import from the piece's own path ('@ionic/angular/ion-button'): this one brings the whole toolkit.",
  allowTypeImports: true,
};
const resource = {
  name: '@angular/core',
  importNames: ['resource'],
  message: 'Use `latest`: wherever this one is used, all of it comes with the main script.',
};
/**
 * A ban by pattern, unlike the two above: it has to be handed to `restrict` wherever it should
 * hold, and left out where plugins are allowed.
 */
const onlyInPlatform = {
  group: ['@capacitor/*', '@capacitor-*/*', 'capacitor-*', 'onesignal-*'],
  message: 'Plugins are used in core/platform alone.',
  allowTypeImports: true,
};
const restrict = (patterns) => ({
  '@typescript-eslint/no-restricted-imports': ['error', { paths: [ionic, resource], patterns }],
});

export default tseslint.config(
  {
    ignores: [
      'dist/',
      '.angular/',
      'node_modules/',
      'android/',
      'ios/',
      'test-results/',
      'public/',
      '**/*.generated.ts',
      '**/*.js',
      '**/*.mjs',
    ],
  },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    languageOptions: {
      parserOptions: { projectService: { allowDefaultProject: ['*.config.ts'] }, tsconfigRootDir: import.meta.dirname },
    },
    rules: {
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', name: ['test', 'it', 'describe', 'suite'], package: 'node:test' }] },
      ],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-misused-promises': [
        'error',
        { checksVoidReturn: { arguments: false, properties: false, attributes: false } },
      ],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-definitions': ['error', 'interface'],
      '@typescript-eslint/no-empty-function': 'off',
      eqeqeq: ['error', 'always'],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // names are those of the console's own elements, without a common prefix
      '@angular-eslint/component-class-suffix': 'off',
      '@angular-eslint/directive-class-suffix': 'off',
      ...restrict([onlyInPlatform]),
    },
  },
  { files: ['src/app/core/platform/**/*.ts', 'src/main.ts', '**/*.spec.ts'], rules: restrict([]) },
  ...Object.entries(layers).map(([layer, above]) => ({
    files: [`src/app/${layer}/**/*.ts`],
    ignores: ['src/app/core/platform/**', '**/*.spec.ts'],
    rules: restrict([
      onlyInPlatform,
      { group: above.map((name) => `**/${name}/**`), message: 'Imports point one way: pages → shared → services → core.' },
    ]),
  })),
  {
    files: ['src/**/*.ts', 'src/**/*.html'],
    ignores: ['**/*.spec.ts'],
    plugins: { texts: { rules: { 'known-keys': knownTextKeys } } },
    rules: { 'texts/known-keys': 'error' },
  },
  {
    files: ['sandbox/**/*.ts'],
    plugins: { sandbox: { rules: { 'no-import-cycles': noImportCycles } } },
    rules: { 'sandbox/no-import-cycles': 'error' },
  },
  {
    files: ['sandbox/**/*.ts'],
    ignores: ['sandbox/domains/all.ts', 'sandbox/domains/*/*.routes.ts'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [{ group: ['**/*.routes.ts'], message: 'What others need of a domain belongs to its data, not its routes.' }],
        },
      ],
    },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      // a tooltip names its button, as an aria-label does
      '@angular-eslint/template/elements-content': ['error', { allowList: ['tooltip', 'highlightButton'] }],
    },
  },
);
