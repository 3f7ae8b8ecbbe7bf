const preset = require('jest-expo/android/jest-preset');
const untranspiledPackages = [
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
const babelTransform = [transformer, { ...options, plugins: [require.resolve('./test/babelDynamicImport.js')] }];

module.exports = {
  ...preset,
  testTimeout: 30_000,
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  // The tests in test/phone need a built bundle: `npm run phone`.
  testPathIgnorePatterns: ['/node_modules/', '/test/phone/'],
  setupFiles: [...(preset.setupFiles ?? []), './test/nativeModuleMocks.js', './test/timers.js'],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/$1',
    ...preset.moduleNameMapper,
    '^react-native-reanimated$': '<rootDir>/test/reanimated.js',
  },
  transform: { ...preset.transform, '\\.[jt]sx?$': babelTransform, '\\.mjs$': babelTransform },
  transformIgnorePatterns: [`/node_modules/(?!(${untranspiledPackages.join('|')}))`],
};
