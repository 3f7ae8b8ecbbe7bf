const LINE_BREAK = /\r\n?|\n/;
const NUMERAL = '[〇零一二两三四五六七八九十百千万0-9０-９]';
const CHAPTER_HEADS = new RegExp(`第${NUMERAL}+章`, 'g');
/** What a heading begins with that can't be anything else, and parts of a chapter that only have a number. */
const NAMED_HEADING = new RegExp(
  `^(?:正文\\s*)?(?:第${NUMERAL}+[章回节话卷]|楔子|序[章幕言]|引子|番外|尾声|终章|后记)[^。]{0,30}$|^${NUMERAL}{1,3}$`,
);
/** Any other one is short and has no mark. */
const BARE_LINE = /^[^，。！？；：…“”‘’"',.!?;:]{1,15}$/;
/** Stand around a heading while the text has no line breaks. */
const [HEADING, HEADING_END] = ['\uE000', '\uE001'];
const QUOTES = /["'\u201C-\u201F\u2033\u2036\uFF02]/g;
const OTHER_BRACKETS = /[「」【】]/g;
/** Of anything but words. */
const REPETITIONS = /([^\u4E00-\u9FA5A-Za-z0-9\s])\1+/g;
/** A point between digits ends nothing. */
const SENTENCE_ENDS = /(\d\.(?=\d))|[。？.?]』?/g;

/** A copied text breaks its lines anywhere. Only a heading keeps its own: the first line, or one that stands alone. */
function joinLines(text: string) {
  let isAtStart = true;
  const lines = text.split(LINE_BREAK).map((line) => line.trim());
  const joined = lines.map((line, index) => {
    if (!line) return '';
    const standsAlone = isAtStart || lines[index + 1] === '';
    isAtStart = NAMED_HEADING.test(line) || (standsAlone && BARE_LINE.test(line));
    return isAtStart ? HEADING + line + HEADING_END : line;
  });
  return joined.join('').replace(/\uE001$/, '');
}

/** Makes each sentence and each heading a paragraph of its own. */
const separate = (text: string) =>
  text
    .replace(SENTENCE_ENDS, (end, decimal) => (decimal ? end : `${end}\n\n`))
    .replace(/\n*(?:[\uE000\uE001]\n*)+/g, '\n\n')
    .trimStart();

/** Sets a novel's text anew: sentence by sentence, with one kind of quotes and nothing repeated. */
export function layOutText(text: string, removesChapterHeads = true) {
  let quotes = 0;
  const joined = joinLines(text);
  const wanted = removesChapterHeads
    ? joined
        .replace(CHAPTER_HEADS, '')
        .replace(/\uE000[\s:：、.·—-]+/g, HEADING)
        .replace(/\uE000\uE001/g, '')
    : joined;
  return separate(
    wanted
      .replace(QUOTES, () => '『』'.charAt(quotes++ % 2))
      .replace(OTHER_BRACKETS, '')
      .replace(REPETITIONS, '$1')
      .replace(/[ \t]+/g, ' ')
      .trim(),
  );
}

/** For text that rolls over a picture, where quotes only disturb. */
export const toRollingText = (text: string) => separate(joinLines(text).replace(/["'“”‘’「」『』【】]/g, ''));
