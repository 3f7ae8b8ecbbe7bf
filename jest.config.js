const preset = require('jest-expo/android/jest-preset');
// Packages published as untranspiled source.
const sources = [
  '(jest-)?react-native',
  '@react-native',
  'expo',
  '@expo',
  '@sentry',
  'nitro-core',
  'lucide-react-native',
  '@noble',
  'base64-js',
  '@shopify',
  'standard-navigation',
];

const [transformer, options] = preset.transform['\\.[jt]sx?$'];
const script = [transformer, { ...options, plugins: [require.resolve('./test/laterImports.js')] }];

module.exports = {
  ...preset,
  testTimeout: 30_000,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  // They need the built app: `npm run phone`.
  testPathIgnorePatterns: ['/node_modules/', '/test/phone/'],
  setupFiles: [...(preset.setupFiles ?? []), './test/phone-modules.js', './test/timers.js'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/$1',
    ...preset.moduleNameMapper,
    '^react-native-reanimated$': '<rootDir>/test/reanimated.js',
  },
  transform: { ...preset.transform, '\\.[jt]sx?$': script, '\\.mjs$': script },
  transformIgnorePatterns: [`/node_modules/(?!(${sources.join('|')}))`],
};
