import { buildInfo } from './buildInfo';

jest.mock('expo-constants', () => ({ expoConfig: null }));
jest.mock('expo-application', () => ({
  applicationId: 'com.example.host',
  nativeApplicationVersion: '2.3.0',
  nativeBuildVersion: '7',
}));

it('describes the installed app, also in a downloaded update without an app config', () => {
  expect(buildInfo).toMatchObject({
    applicationId: 'com.example.host',
    appVersionName: '2.3.0',
    appVersionCode: 7,
  });
});
