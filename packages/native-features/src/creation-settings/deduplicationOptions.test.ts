import { StaticResourceResponseDefaultData } from './builtInStaticResource';
import {
  describeDeduplication,
  toConfirmedItems,
  toDeduplicationOptions,
  toPackagingDraft,
} from './deduplicationOptions';

const offered = [
  { name: 'smart_sticker', value: true, opacity: 0.4 },
  { name: 'smart_sweep', value: false, opacity: 0.3 },
  { name: 'blessing_options', value: false, has_subtitle: false },
];
const confirm = (draft = toPackagingDraft(offered), confirmed: typeof offered = []) =>
  toConfirmedItems(draft, offered, confirmed);

it('sends the built-in techniques, those that are off too', () => {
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

it('sends the details of each technique', () => {
  const { switches, opacities, subtitles } = toPackagingDraft(offered);
  const items = confirm({
    switches: { ...switches, smart_sticker: false, blessing_options: true },
    opacities: { ...opacities, smart_sticker: 0.8 },
    subtitles: { ...subtitles, blessing_options: true },
  });
  expect(toDeduplicationOptions(items ?? [], offered)).toEqual({
    smart_sticker: false,
    smart_sticker_opacity: 0.8,
    smart_sweep: false,
    smart_sweep_opacity: 0.3,
    blessing_options: true,
    blessing_options_has_subtitle: true,
  });
  expect(describeDeduplication(items ?? [], offered)).toBe('自定义');
});

it('hands the page its own defaults at the first confirmation', () => {
  const items = confirm();
  expect(items).toEqual(offered);
  expect(describeDeduplication(items ?? [], offered)).toBe('默认设置');
});

it('keeps a technique that is no longer offered', () => {
  const former = [
    { name: 'smart_mirror', value: false },
    { name: 'md5', value: true },
  ];
  const { switches, ...details } = toPackagingDraft(former);
  expect(toConfirmedItems({ switches, ...details }, offered, former)).toBeNull();
  expect(toConfirmedItems({ switches: { ...switches, smart_sweep: true }, ...details }, offered, former)).toEqual([
    ...former,
    { name: 'smart_sweep', value: true, opacity: 0.3 },
  ]);
});
