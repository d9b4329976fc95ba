const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

const importCycles = require('./scripts/importCycles');

/** Each folder may import only the ones before it. */
const rooms = ['core', 'ui', 'features', 'homes', 'app'];

/** Only tests reach from the app into these. */
const besideTheApp = ['server', 'gallery', 'e2e', 'scripts'];

/** Taking and paying money is written into the cash box, which knows neither. */
const apart = [
  { target: './features/cashBox', from: ['./features/fees', './features/payroll'] },
  { target: './features/fees', from: './features/payroll' },
  { target: './features/payroll', from: './features/fees' },
].map((zone) => ({ ...zone, message: 'Fees and payroll may know the cash box, and nothing else of each other.' }));

const oneWay = (...closed) => ({
  'import/no-restricted-paths': [
    'error',
    {
      zones: [
        ...apart,
        ...rooms.map((room, index) => ({
          target: `./${room}`,
          from: [...rooms.slice(index + 1), ...closed].map((folder) => `./${folder}`),
          message: `Imports point one way: ${rooms.join(' ← ')}.`,
        })),
      ],
    },
  ],
});

const iconFont = {
  regex: '^@expo/vector-icons',
  message: 'Ionicon of ui/icons is the only user of the icon font.',
};
const drawing = {
  regex: '^react-native-svg$',
  message: 'Draw with ui/svg: a browser needs no component for each shape.',
};
const ownOfTheApp = Object.entries({
  Text: 'Text of ui: it has the typeface, and aligns to the start',
  TextInput: 'TextField or TextInput of ui',
  Modal: 'BottomSheet or OverlayWindow of ui/overlays',
  Alert: 'showAppAlert of ui: browsers have no Alert',
}).map(([name, instead]) => ({ regex: '^react-native$', importNames: [name], message: `Use ${instead}.` }));
const insideOfAnotherFeature = {
  regex: String.raw`^(\.\./)+(?!screens|parts)[\w-]+/(screens|parts)/`,
  message: "Use the other feature's calls, hooks, records and rules, or open its route.",
};
const whatDraws = {
  regex: '^(react|react-dom|react-native|expo)($|[-/])|^@(expo|react-native|react-navigation)/',
  message: 'The server runs this file too, where nothing can be drawn.',
};
const newerThanPhones = ['findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced'].map((property) => ({
  property,
  message: "The phones' JavaScript engine may not have it.",
}));
/** A phone mirrors left and right, a browser doesn't. */
const mirrored = [
  {
    selector: 'Property[key.name=/^(margin|padding|border.*)(Left|Right)/]',
    message: 'Write Start or End in place of Left or Right, so that browsers mirror it too.',
  },
  {
    selector: 'Property[key.name="textAlign"] Literal[value=/^(left|right)$/]',
    message: 'Use alignStart or alignEnd of core/platform/direction.',
  },
];
const mirroredPosition = {
  selector: 'ObjectExpression > Property[key.name=/^(left|right)$/][value.type!="ObjectExpression"]',
  message: 'Write start or end, so that browsers mirror it too.',
};
const forbidImports = (...patterns) => ({ 'no-restricted-imports': ['error', { patterns }] });

module.exports = defineConfig([
  globalIgnores(['.cache', '.expo']),
  expo,
  {
    rules: {
      ...oneWay(...besideTheApp),
      ...forbidImports(iconFont, drawing, ...ownOfTheApp),

      // TypeScript says the same, sooner.
      'import/namespace': 'off',
      'import/no-unresolved': 'off',

      // These serve React's compiler, which isn't used here; they forbid the usual way to hold an animated value.
      'react-hooks/immutability': 'off',
      'react-hooks/incompatible-library': 'off',
      'react-hooks/preserve-manual-memoization': 'off',
      'react-hooks/refs': 'off',
      'react-hooks/set-state-in-effect': 'off',
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    plugins: { project: importCycles },
    rules: { 'project/no-import-cycle': 'error' },
  },
  {
    files: rooms.map((room) => `${room}/**`),
    ignores: ['**/*.test.{ts,tsx}'],
    rules: { 'no-restricted-properties': ['error', ...newerThanPhones] },
  },
  {
    files: rooms.map((room) => `${room}/**`),
    // The edges of the safe area, and the text of a phone's input, are the same in both directions.
    ignores: ['ui/kit/Screen.tsx', 'ui/inputs/platformInputStyle.ts'],
    rules: { 'no-restricted-syntax': ['error', ...mirrored] },
  },
  {
    files: ['{features,homes,app}/**'],
    rules: { 'no-restricted-syntax': ['error', ...mirrored, mirroredPosition] },
  },
  {
    files: ['core/{text,platform}/**', 'ui/{inputs,overlays}/**', '**/*.test.tsx', 'bench/**'],
    rules: forbidImports(iconFont, drawing),
  },
  { files: ['features/**'], rules: forbidImports(iconFont, drawing, ...ownOfTheApp, insideOfAnotherFeature) },
  {
    files: ['server/**', '{core,features}/**/{money,records,rules,schedule}.ts'],
    rules: forbidImports(whatDraws),
  },
  {
    // A feature's collections become a part of `Institute`, and its routes of `AllRoutes`, by an interface that only extends.
    files: ['server/**/records.ts', '{features,homes}/**/routes.ts'],
    rules: { '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }] },
  },
  // Documents are written as the app's screens are, by a library that draws them without either.
  { files: ['server/documents/*.tsx'], rules: { 'no-restricted-imports': 'off' } },
  { files: ['ui/icons/Ionicon*.tsx', 'ui/svg/**'], rules: { 'no-restricted-imports': 'off' } },
  { files: ['**/*.test.{ts,tsx}'], rules: oneWay() },
]);
