import { type NativeStackNavigationOptions, type ScreenProps, Stack } from 'expo-router';
import { edgeSwipeOnly, nativeStackAnimation } from './HeaderlessStack';
import { PageErrorBoundary } from './PageError';
import { leaveScreen } from './webViews/leaveScreen';

type RootScreen = Pick<ScreenProps, 'dangerouslySingular' | 'listeners'> & {
  name: string;
  options: NativeStackNavigationOptions;
};

const headerless = { headerShown: false };
const onBackground = (backgroundColor: string) => ({ ...headerless, contentStyle: { backgroundColor } });

/** Any other page at the root shows the navigator's own header. */
const ROOT_SCREENS: RootScreen[] = [
  { name: '(tabs)', options: headerless },
  { name: '(videoClip)', options: headerless },
  { name: '(novel)', options: headerless },
  { name: '(oversea)', options: headerless },
  { name: '(shop)', options: headerless },
  { name: '(digitalHuman)', options: headerless },
  { name: '(copywriting)', options: headerless },
  { name: '(videoGen)', options: headerless },
  { name: '(voice)', options: headerless },
  {
    name: 'webview',
    options: onBackground('#000000'),
    // An address that is open already comes to the front instead of opening a second time.
    dangerouslySingular: (_name, { uri }) => (uri === undefined ? undefined : String(uri)),
  },
  { name: 'orvo-webview', options: onBackground('#100D15') },
  { name: 'orvo', options: onBackground('#100D15') },
  // Its title comes with the page.
  { name: 'link', options: { title: '' } },
  { name: 'modal', options: { presentation: 'modal', title: 'Modal' } },
  { name: '(login)', options: headerless },
  { name: '(mine)', options: headerless },
  { name: 'demo1', options: { headerShown: true, title: '开发工具' } },
  { name: '(batch)', options: { ...headerless, title: '批量上传处理' } },
  // Contained: iOS would lay any other kind over the picker itself, and over every sheet.
  { name: 'image-picker', options: { ...headerless, title: '图片选择', presentation: 'containedTransparentModal' } },
  {
    name: 'invite-share',
    options: { ...onBackground('transparent'), presentation: 'containedTransparentModal' },
    // An iPhone would lay the page that opens next behind it.
    listeners: ({ navigation }) => ({ blur: () => leaveScreen(navigation) }),
  },
  // It closes at once: nothing of it should flash up.
  {
    name: '[...any]',
    options: { ...onBackground('transparent'), presentation: 'transparentModal', animation: 'none' },
  },
];

export const RootStack = () => (
  <Stack
    screenOptions={{ animation: nativeStackAnimation, ...edgeSwipeOnly }}
    screenLayout={({ children }) => <PageErrorBoundary>{children}</PageErrorBoundary>}
  >
    {ROOT_SCREENS.map((screen) => (
      <Stack.Screen key={screen.name} {...screen} />
    ))}
  </Stack>
);
