import { fireEvent, render, screen } from '@testing-library/react-native';
import { getGradientLine, getGradientStops, LinearButton } from './LinearButton';

it.each([
  ['left to right', 180, [0, 0.5], [1, 0.5]],
  ['right to left', 0, [1, 0.5], [0, 0.5]],
  ['bottom to top', 90, [0.5, 1], [0.5, 0]],
  ['top to bottom', 270, [0.5, 0], [0.5, 1]],
])('getGradientLine runs from %s', (_direction, angle, from, to) => {
  const { start, end } = getGradientLine(angle);
  expect([start.x, start.y, end.x, end.y].map((value) => Number(value.toFixed(6)))).toEqual([...from, ...to]);
});

it.each([
  [['a', 'b'], undefined, ['a', 'b'], undefined],
  [['a', 'b', 'c'], undefined, ['a', 'b', 'c'], [0, 0.51, 1]],
  [
    ['a', 'b', 'c'],
    [0, 0.2, 1],
    ['a', 'b', 'c'],
    [0, 0.2, 1],
  ],
  [['a', 'b', 'c', 'd'], [0, 1], ['a', 'b', 'c', 'd'], undefined],
  [['a'], undefined, ['a', 'a'], undefined],
])(
  'getGradientStops returns valid stops for the colours %j with the locations %j',
  (colors, locations, expectedColors, expectedLocations) => {
    expect(getGradientStops(colors, locations)).toEqual({ colors: expectedColors, locations: expectedLocations });
  },
);

it('ignores presses and `textStyle` while disabled', async () => {
  const onPress = jest.fn();
  await render(<LinearButton text="生成" disabled textStyle={{ color: 'red' }} onPress={onPress} />);
  expect(screen.getByText('生成')).toHaveStyle({ color: '#808289' });
  expect(screen.getByRole('button')).toBeDisabled();
  await fireEvent.press(screen.getByText('生成'));
  expect(onPress).not.toHaveBeenCalled();
});
