import { TextLines } from 'platform/src/textLines/TextLines';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { showToast } from '../core/toast';
import { loadPageFont } from './pageFonts';
import { getLineCount, getPageType, type PageBox, paginateTextByLines, type TextPage } from './pageLayout';
import type { PreviewData } from './previewData';

/**
 * Cuts a text into pages where the phone itself breaks its lines: first the first page, whose type is larger, then all
 * others. The caller shows `measuring` until there are pages.
 */
export function usePaginatedText({ text, config }: PreviewData, box: PageBox) {
  const [isFontReady, setFontReady] = useState(false);
  useEffect(() => {
    const visit = new AbortController();
    // Without it the text is measured and drawn in the phone's own font.
    void loadPageFont(config.fontFamily)
      .catch(() => visit.signal.aborted || showToast('字体没有下载成功，已使用默认字体'))
      .then(() => setFontReady(true));
    return () => visit.abort();
  }, [config]);

  const [{ pages, rest }, setCut] = useState<{ pages: TextPage[]; rest: string }>({ pages: [], rest: text });
  const isFirst = pages.length === 0;
  const cut = (lines: string[]) => {
    const perPage = getLineCount(config, box, isFirst);
    if (isFirst) setCut({ pages: [lines.slice(0, perPage)], rest: lines.slice(perPage).join('') });
    else setCut({ pages: [...pages, ...paginateTextByLines(lines, perPage)], rest: '' });
  };

  if (!rest) return { pages };
  const style = [styles.measured, getPageType(config, isFirst), { width: box.width - 2 * config.paddingLeft }];
  return {
    measuring: isFontReady ? <TextLines key={pages.length} text={rest} style={style} onLines={cut} /> : null,
  };
}

const styles = StyleSheet.create({ measured: { position: 'absolute', opacity: 0 } });
