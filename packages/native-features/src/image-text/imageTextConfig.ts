import { flag, type Infer, number, oneOf, optionalListOf, record, text } from '../core/utils/schema';

/** The settings of the pages. */
export const imageTextConfig = record({
  fontFamily: oneOf('system', 'NotoSansSC', 'NotoSerifSC'),
  /** A position of the slider, not pixels. The same applies to `lineHeight` and the watermark's `size`. */
  fontSize: number,
  lineHeight: number,
  paddingTop: number,
  paddingLeft: number,
  textColor: oneOf('#FFFFFF', '#000000'),
  backgroundType: oneOf('default', 'custom'),
  backgroundColor: oneOf('#000000', '#FFFFFF', '#FFFAB1'),
  /** For `custom`. The pages use them in turn. */
  backgroundImages: optionalListOf(text),
  /** Percent. */
  backgroundOpacity: number,
  ratio: oneOf('9:16', '16:9', '1:1', '3:4', '4:3', '4:5', '5:4'),
  watermark: record({
    enabled: flag,
    text,
    size: number,
    /** Percent. */
    opacity: number,
    /** Degrees. */
    tilt: number,
    color: oneOf('#FFFFFF', '#808080'),
    position: oneOf('fourCorners'),
  }),
});
export type ImageTextConfig = Infer<typeof imageTextConfig>;

/** Characters. */
export const WATERMARK_LIMIT = 15;

export const DEFAULT_CONFIG: ImageTextConfig = {
  fontFamily: 'system',
  fontSize: 7,
  lineHeight: 2,
  paddingTop: 80,
  paddingLeft: 30,
  textColor: '#FFFFFF',
  backgroundType: 'default',
  backgroundColor: '#000000',
  backgroundOpacity: 41,
  ratio: '3:4',
  watermark: { enabled: true, text: '', size: 6, opacity: 30, tilt: 299, color: '#808080', position: 'fourCorners' },
};
