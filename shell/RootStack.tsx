import { type NativeStackNavigationOptions, type ScreenProps, Stack } from 'expo-router';
import { edgeSwipeOnly, nativeStackAnimation } from './HeaderlessStack';
import { PageErrorBoundary } from './PageError';
import { closeScreen } from './webViews/closeScreen';

type RootScreen = Pick<ScreenProps, 'dangerouslySingular' | 'listeners'> & {
  name: string;
  options: NativeStackNavigationOptions;
};

const headerless = { headerShown: false };
const withBackground = (backgroundColor: string) => ({ ...headerless, contentStyle: { backgroundColor } });

/** Root pages that are missing here show the navigator's header. */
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
    options: withBackground('#000000'),
    // Opening a URL that is already open brings its page to the front.
    dangerouslySingular: (_name, { uri }) => (uri === undefined ? undefined : String(uri)),
  },
  { name: 'orvo-webview', options: withBackground('#100D15') },
  { name: 'orvo', options: withBackground('#100D15') },
  // The page sets the title itself.
  { name: 'link', options: { title: '' } },
  { name: 'modal', options: { presentation: 'modal', title: 'Modal' } },
  { name: '(login)', options: headerless },
  { name: '(mine)', options: headerless },
  { name: 'demo1', options: { headerShown: true, title: '开发工具' } },
  { name: '(batch)', options: { ...headerless, title: '批量上传处理' } },
  // On iOS any other kind of modal would cover the system's picker, and all sheets.
  { name: 'image-picker', options: { ...headerless, title: '图片选择', presentation: 'containedTransparentModal' } },
  {
    name: 'invite-share',
    options: { ...withBackground('transparent'), presentation: 'containedTransparentModal' },
    // Closes when another page opens, as iOS would show that page behind this modal.
    listeners: ({ navigation }) => ({ blur: () => closeScreen(navigation) }),
  },
  // The page closes at once, so it must stay invisible.
  {
    name: '[...any]',
    options: { ...withBackground('transparent'), presentation: 'transparentModal', animation: 'none' },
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
