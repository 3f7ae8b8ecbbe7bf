import { fireEvent, render, screen } from '@testing-library/react-native';
import { DEFAULT_HOME_CONFIG } from '../homeConfig';
import { HomeScreenA } from './HomeScreenA';
import GeneralTools from './GeneralTools';
import { EmojiTabBar } from './EmojiTabBar';
import { ShopBannerGrid } from './ShopBannerGrid';

jest.mock('expo-router', () => ({
  ...jest.requireActual('expo-router'),
  useFocusEffect: require('react').useEffect,
  useNavigation: () => ({}),
  useRoute: () => ({ name: 'index', params: {} }),
}));

it('draws on a phone', async () => {
  await render(<HomeScreenA config={DEFAULT_HOME_CONFIG} insets={{ top: 40, bottom: 0 }} />);
  expect(screen.getAllByText('通用工具')).toHaveLength(1);
  await fireEvent.press(screen.getByText('推文'));
  expect(screen.getAllByText('通用工具')).toHaveLength(2);
});
it('others', async () => {
  await render(
    <>
      <GeneralTools tools={DEFAULT_HOME_CONFIG.common_tools} layout="slider" isExpanded pageName="fansPage" isActive />
      <EmojiTabBar value={1} tabData={[{ id: 'a', label: 'A', icon: '🔥' }, { id: 'b', label: 'B', icon: 'file://x' }]} onChange={() => {}} />
      <ShopBannerGrid banner={[{ title: 'x', image: 'https://a/b' }, { title: 'y' }, { title: 'z' }, { title: 'w' }]} pageName="dianshang" onPress={() => {}} />
    </>,
  );
  expect(screen.queryByLabelText('w')).toBeNull();
  screen.getByLabelText('z');
});
