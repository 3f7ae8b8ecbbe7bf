import { act, render, screen, within } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { OverlayHost, overlays } from './overlays';

const App = ({ hasDialog }: { hasDialog: boolean }) => (
  <>
    <View testID="root">
      <OverlayHost />
    </View>
    {hasDialog ? (
      <View testID="dialog">
        <OverlayHost />
      </View>
    ) : null}
  </>
);
const at = (host: string) => within(screen.getByTestId(host));

it('draws above an open dialog what is shown meanwhile, and keeps below it what was there before', async () => {
  await render(<App hasDialog={false} />);
  await act(() => overlays.show(<Text>sheet</Text>));
  await screen.rerender(<App hasDialog />);
  await act(() => overlays.show(<Text>toast</Text>));
  expect(at('root').getByText('sheet')).toBeTruthy();
  expect(at('dialog').getByText('toast')).toBeTruthy();

  await screen.rerender(<App hasDialog={false} />);
  expect(at('root').getByText('toast')).toBeTruthy();
});
