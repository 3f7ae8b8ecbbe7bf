const LINE_BREAK = /\r\n?|\n/;
const NUMERAL = '[〇零一二两三四五六七八九十百千万0-9０-９]';
const CHAPTER_HEADS = new RegExp(`第${NUMERAL}+章`, 'g');
/** Headings that start with a typical word like 第三章 or 番外, or that are only a number. */
const NAMED_HEADING = new RegExp(
  `^(?:正文\\s*)?(?:第${NUMERAL}+[章回节话卷]|楔子|序[章幕言]|引子|番外|尾声|终章|后记)[^。]{0,30}$|^${NUMERAL}{1,3}$`,
);
/** Other headings are short and have no punctuation. */
const SHORT_LINE = /^[^，。！？；：…“”‘’"',.!?;:]{1,15}$/;
/** Private-use characters that enclose a heading while the text has no line breaks. */
const [HEADING, HEADING_END] = ['\uE000', '\uE001'];
const QUOTES = /["'\u201C-\u201F\u2033\u2036\uFF02]/g;
const OTHER_BRACKETS = /[「」【】]/g;
/** Repeated punctuation. */
const REPETITIONS = /([^\u4E00-\u9FA5A-Za-z0-9\s])\1+/g;
/** The first group matches decimal points, which don't end a sentence. */
const SENTENCE_ENDS = /(\d\.(?=\d))|[。？.?]』?/g;

/** Removes the line breaks, which copied text can have within a sentence, and marks the headings. */
function joinLines(text: string) {
  // Also true at the start of the text.
  let isAfterHeading = true;
  const lines = text.split(LINE_BREAK).map((line) => line.trim());
  const joined = lines.map((line, index) => {
    if (!line) return '';
    const isSeparate = isAfterHeading || lines[index + 1] === '';
    const isHeading = NAMED_HEADING.test(line) || (isSeparate && SHORT_LINE.test(line));
    isAfterHeading = isHeading;
    return isHeading ? HEADING + line + HEADING_END : line;
  });
  return joined.join('').replace(/\uE001$/, '');
}

/** Puts each sentence and each heading into its own paragraph. */
const splitParagraphs = (text: string) =>
  text
    .replace(SENTENCE_ENDS, (end, decimal) => (decimal ? end : `${end}\n\n`))
    .replace(/\n*(?:[\uE000\uE001]\n*)+/g, '\n\n')
    .trimStart();

/** Formats the text of a novel: one paragraph per sentence, uniform quotes, and no repeated punctuation. */
export function layOutText(text: string, removesChapterHeads = true) {
  let quotes = 0;
  const joined = joinLines(text);
  const content = removesChapterHeads
    ? joined
        .replace(CHAPTER_HEADS, '')
        .replace(/\uE000[\s:：、.·—-]+/g, HEADING)
        .replace(/\uE000\uE001/g, '')
    : joined;
  return splitParagraphs(
    content
      .replace(QUOTES, () => '『』'.charAt(quotes++ % 2))
      .replace(OTHER_BRACKETS, '')
      .replace(REPETITIONS, '$1')
      .replace(/[ \t]+/g, ' ')
      .trim(),
  );
}

/** For text that scrolls over an image. Removes all quotes. */
export const toRollingText = (text: string) => splitParagraphs(joinLines(text).replace(/["'“”‘’「」『』【】]/g, ''));
