import { createWatermarkForm, toWatermarkParams } from './watermarkForm';

it.each([
  ['ordinary', 0],
  ['senior', 0.35],
] as const)('sends the transparency for the type "%s"', (transparencyType, transparency_value) => {
  const { watermark_options } = toWatermarkParams({ ...createWatermarkForm('青梧'), transparencyType });
  expect(watermark_options).toMatchObject({ transparency_type: transparencyType, transparency_value });
});
