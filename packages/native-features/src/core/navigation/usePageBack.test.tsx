import { renderHook } from '@testing-library/react-native';
import { usePageBack } from './usePageBack';

const mockGroup = { setOptions: jest.fn() };
const mockPage = { setOptions: jest.fn(), getParent: () => mockGroup };
jest.mock('./navigationStack', () => ({
  ...jest.requireActual('./navigationStack'),
  usePageNavigation: () => mockPage,
}));

it('turns the back gesture on again when no component of the page handles “back”', async () => {
  const page = await renderHook(
    ({ hasPicked, isLoading }: { hasPicked: boolean; isLoading: boolean }) => {
      usePageBack(hasPicked, () => {});
      usePageBack(isLoading, () => {});
    },
    { initialProps: { hasPicked: true, isLoading: true } },
  );
  await page.rerender({ hasPicked: true, isLoading: false });
  for (const screen of [mockPage, mockGroup])
    expect(screen.setOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });

  await page.rerender({ hasPicked: false, isLoading: false });
  for (const screen of [mockPage, mockGroup])
    expect(screen.setOptions).toHaveBeenLastCalledWith({ gestureEnabled: true });
});
