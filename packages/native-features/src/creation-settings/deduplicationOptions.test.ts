import { StaticResourceResponseDefaultData } from './builtInStaticResource';
import { describeDeduplication, mergeTechniques, toDeduplicationOptions } from './deduplicationOptions';

const offered = [
  { name: 'smart_sticker', value: true, opacity: 0.4 },
  { name: 'smart_sweep', value: false, opacity: 0.3 },
  { name: 'blessing_options', value: false, has_subtitle: false },
];

it('sends the built-in techniques, including those that are off', () => {
  expect(toDeduplicationOptions([], StaticResourceResponseDefaultData.deduplicationV6 ?? [])).toEqual({
    smart_eq: true,
    smart_scale: true,
    smart_sticker: true,
    smart_effect: true,
    smart_sweep: false,
    blessing_options: false,
    blessing_options_has_subtitle: false,
    floating_popup_options: false,
    ending_guide_options: false,
    crop_transform_options: false,
    bgm_remove_options: false,
  });
});

it('sends the opacity and subtitle option of each technique', () => {
  expect(toDeduplicationOptions(offered, [])).toEqual({
    smart_sticker: true,
    smart_sticker_opacity: 0.4,
    smart_sweep: false,
    smart_sweep_opacity: 0.3,
    blessing_options: false,
    blessing_options_has_subtitle: false,
  });
});

it('keeps a confirmed technique that the tool no longer offers', () => {
  const confirmed = [{ name: 'md5', value: true }];
  const items = mergeTechniques(confirmed, offered);
  expect(items).toEqual([...confirmed, ...offered]);
  expect(describeDeduplication(items, offered)).toBe('自定义');
  expect(describeDeduplication(mergeTechniques([], offered), offered)).toBe('默认设置');
});
