import { resolveSelection } from './SelectModal';

const options = [
  { label: '是', value: 1 },
  { label: '否', value: 0 },
];

it.each([
  ['the value of the page, also a zero', 1, { defaultValue: 0, tipsConfig: options }, 0],
  ['the first option at first', '', { tipsConfig: options }, 1],
  ['what the user chose when the page has no value', 1, { defaultValue: '' as const, tipsConfig: options }, 1],
  ['nothing without options', '', { tipsConfig: [] }, ''],
] as const)('marks %s', (_case, chosen, page, expected) => {
  expect(resolveSelection<number>(chosen, page)).toBe(expected);
});
