import { type Ref, useState } from 'react';
import { LongTextField } from '../components/LongTextField';
import { SectionHeading } from '../components/SectionHeading';
import { StyleCards, type StyleCardsProps } from '../components/StyleCards';
import { useForwardedSheet } from '../components/sheets/useForwardedSheet';
import { StreamedTextSheet } from '../components/streamedText/StreamedTextSheet';
import { Thumbnails } from '../components/Thumbnails';
import type { PlainRecord } from '../core/utils/records';
import type { PickedImage } from '../media/mediaKinds';
import { useOSSUpload } from '../transfer/useOSSUpload';
import { CREATIVE_TEXT_LIMIT } from './creativeTextLimit';
import { uploadImages } from './uploadImages';

/** `source`: the text to start from, where the sheet asks for one. */
export type DescriptionSheetHandle = { show: (source?: string) => void; hide: () => void };

type DescriptionSheetProps = {
  ref?: Ref<DescriptionSheetHandle>;
  /** What the AI does, like "生成创意描述". */
  title: string;
  startText: string;
  /** The endpoint that writes, and what it is told beside the pictures and the source text. */
  path: string;
  data: PlainRecord;
  /** What the description speaks of. Those on the phone are uploaded first. */
  pictures?: { title: string; images: readonly PickedImage[]; onUploaded?: (uri: string, url: string) => void };
  styles?: StyleCardsProps & { title: string };
  /** Asks for a text that the new one goes by. */
  source?: { title: string; placeholder: string };
  onUse: (description: string) => void;
};

/** Lets AI write the description of a video, or improve one. */
export function DescriptionSheet({
  ref,
  title,
  startText,
  path,
  data,
  pictures,
  styles,
  source,
  onUse,
}: DescriptionSheetProps) {
  const [text, setText] = useState('');
  const { handleUpload } = useOSSUpload();
  const { sheet } = useForwardedSheet(ref, (given = '') => setText(given));

  // As the form shows them: one that has been uploaded need not load from the web.
  const addresses = pictures?.images.map(({ localUri, uri }) => localUri || uri) ?? [];

  async function upload(uri: string) {
    const url = await handleUpload(uri);
    pictures?.onUploaded?.(uri, url);
    return url;
  }

  async function getData(signal: AbortSignal) {
    const uris = pictures?.images.map(({ uri }) => uri);
    const urls = uris && (await uploadImages(uris, upload, signal));
    return { ...data, ...(urls && { image_url: urls[0], image_urls: urls }), ...(source && { prompt: text }) };
  }

  return (
    <StreamedTextSheet
      ref={sheet}
      title={title}
      closeLabel={`关闭${title}`}
      resultName="生成结果"
      hint={`点击生成后即可${title}`}
      startText={startText}
      runningText="生成中..."
      waitText={`正在${title}...`}
      request={{ path, getData, failure: '生成失败，请重试' }}
      canStart={text.length <= CREATIVE_TEXT_LIMIT}
      limit={CREATIVE_TEXT_LIMIT}
      onUse={onUse}
    >
      {pictures ? (
        <>
          <SectionHeading title={pictures.title} />
          <Thumbnails pictures={addresses.length > 0 ? addresses : [undefined]} />
        </>
      ) : null}
      {styles?.list.length ? (
        <>
          <SectionHeading title={styles.title} />
          <StyleCards {...styles} />
        </>
      ) : null}
      {source ? (
        <>
          <SectionHeading title={source.title} />
          <LongTextField
            text={text}
            limit={CREATIVE_TEXT_LIMIT}
            name={source.title}
            placeholder={source.placeholder}
            height={220}
            onChange={setText}
          />
        </>
      ) : null}
    </StreamedTextSheet>
  );
}
