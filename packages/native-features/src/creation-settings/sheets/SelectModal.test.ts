import { resolveSelection } from './SelectModal';

const options = [
  { label: '是', value: 1 },
  { label: '否', value: 0 },
];

it.each([
  ['the page’s value, even if it is 0', 1, { defaultValue: 0, tipsConfig: options }, 0],
  ['the first option by default', '', { tipsConfig: options }, 1],
  ['the user’s selection if the page has no value', 1, { defaultValue: '' as const, tipsConfig: options }, 1],
  ['nothing without options', '', { tipsConfig: [] }, ''],
] as const)('selects %s', (_case, selected, page, expected) => {
  expect(resolveSelection<number>(selected, page)).toBe(expected);
});
