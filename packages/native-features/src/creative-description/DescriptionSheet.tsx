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

/** `source`: the initial text of the source field. */
export type DescriptionSheetHandle = { show: (source?: string) => void; hide: () => void };

type DescriptionSheetProps = {
  ref?: Ref<DescriptionSheetHandle>;
  /** A verb phrase like "生成创意描述": other texts contain it. */
  title: string;
  startText: string;
  /** The endpoint that generates the description. */
  path: string;
  /** Sent with the images and the source text. */
  data: PlainRecord;
  /** Images that the description is about. Local ones are uploaded first. */
  referenceImages?: { title: string; list: readonly PickedImage[]; onUploaded?: (uri: string, url: string) => void };
  styles?: StyleCardsProps & { title: string };
  /** Adds a field for a text to start from. */
  source?: { title: string; placeholder: string };
  onUse: (description: string) => void;
};

/** Generates or improves the description of a video with AI. */
export function DescriptionSheet({
  ref,
  title,
  startText,
  path,
  data,
  referenceImages,
  styles,
  source,
  onUse,
}: DescriptionSheetProps) {
  const [text, setText] = useState('');
  const { handleUpload } = useOSSUpload();
  const { sheet } = useForwardedSheet(ref, (initialText = '') => setText(initialText));

  // Local files need no download.
  const thumbnailUris = referenceImages?.list.map(({ localUri, uri }) => localUri || uri) ?? [];

  async function upload(uri: string) {
    const url = await handleUpload(uri);
    referenceImages?.onUploaded?.(uri, url);
    return url;
  }

  async function getData(signal: AbortSignal) {
    const uris = referenceImages?.list.map(({ uri }) => uri);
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
      request={{ path, getData, failureText: '生成失败，请重试' }}
      canStart={text.length <= CREATIVE_TEXT_LIMIT}
      limit={CREATIVE_TEXT_LIMIT}
      onUse={onUse}
    >
      {referenceImages ? (
        <>
          <SectionHeading title={referenceImages.title} />
          <Thumbnails pictures={thumbnailUris.length > 0 ? thumbnailUris : [undefined]} />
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
