import { Dimensions } from 'react-native';
import { createScale, getWindowSizeClass, rpx } from './rpx';

it.each([
  [375, 100, 50],
  [375, 1, 1],
  [1500, 100, 115],
])('in a window with the width %s, converts %s units to %s', (width, length, expected) => {
  jest.spyOn(Dimensions, 'get').mockReturnValueOnce({ width, height: 800, scale: 2, fontScale: 1 });
  expect(rpx(length)).toBe(expected);
});

it('has a minimum font scale in a window without width', () => {
  expect(createScale(0)).toEqual({ layout: 1 / 750, font: 0.9 });
});

it('classifies windows by width', () => {
  expect([599, 600, 839, 840].map(getWindowSizeClass)).toEqual(['compact', 'medium', 'medium', 'expanded']);
});
