import { TextLines } from 'platform/src/textLines/TextLines';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { showToast } from '../core/toast';
import { loadPageFont } from './pageFonts';
import { getLineCount, getPageTextStyle, type PageBox, paginateTextByLines, type TextPage } from './pageLayout';
import type { PreviewData } from './previewData';

/**
 * Splits a text into pages, with the lines as the phone lays them out. The caller renders `measuringView` until there
 * are pages: it measures the first page, whose text is larger, and then all others.
 */
export function usePaginatedText({ text, config }: PreviewData, box: PageBox) {
  const [isFontReady, setFontReady] = useState(false);
  useEffect(() => {
    const abortController = new AbortController();
    // On an error the text uses the system font.
    void loadPageFont(config.fontFamily)
      .catch(() => abortController.signal.aborted || showToast('字体没有下载成功，已使用默认字体'))
      .then(() => setFontReady(true));
    return () => abortController.abort();
  }, [config]);

  const [{ pages, remainingText }, setResult] = useState<{ pages: TextPage[]; remainingText: string }>({
    pages: [],
    remainingText: text,
  });
  const isFirst = pages.length === 0;
  const addPages = (lines: string[]) => {
    const linesPerPage = getLineCount(config, box, isFirst);
    if (isFirst)
      setResult({ pages: [lines.slice(0, linesPerPage)], remainingText: lines.slice(linesPerPage).join('') });
    else setResult({ pages: [...pages, ...paginateTextByLines(lines, linesPerPage)], remainingText: '' });
  };

  if (!remainingText) return { pages };
  const style = [styles.hidden, getPageTextStyle(config, isFirst), { width: box.width - 2 * config.paddingLeft }];
  return {
    measuringView: isFontReady ? (
      <TextLines key={pages.length} text={remainingText} style={style} onLines={addPages} />
    ) : null,
  };
}

const styles = StyleSheet.create({ hidden: { position: 'absolute', opacity: 0 } });
