/**
 * What the editor's document runs. It is kept as text because the phone's engine forgets the source of functions, and
 * it is written for old web views.
 */
export const EDITOR_SCRIPT = String.raw`
const editor = document.getElementById('editor');
const selection = document.getSelection();
/** Where the next insertion goes. It moves along when the text around it changes. */
let savedRange = null;
/** Counts the texts that the app has set. It drops what comes from an earlier one. */
let turn = 0;
/** Attachment → its picture, which later tokens show too. */
const pictures = new Map();

function post(message) {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify(message));
}

// ---- The text

const isText = (node) => node !== null && node.nodeType === Node.TEXT_NODE;
const isTokenNode = (node) => node instanceof Element && node.classList.contains('token');
/** Follows a token, so that the caret has a place behind it. */
const isSpacer = (node) => isText(node) && node.data === '\u00a0';
const getTokens = () => Array.from(editor.querySelectorAll('.token'));
const isBlank = () =>
  getTokens().length === 0 && (keepsBlanks ? readText() === '' : !/[^\s\u200b]/.test(editor.textContent));

function readNode(node) {
  if (isSpacer(node)) return '';
  if (isText(node)) {
    const text = keepsBlanks ? node.data : node.data.replace(/\u200b/g, '').replace(/\u00a0/g, ' ');
    return isTokenNode(node.previousSibling) ? text.replace(/^[ \u00a0]/, '') : text;
  }
  if (isTokenNode(node)) return node.dataset.label;
  if (node.nodeName === 'BR') return '\n';
  return Array.from(node.childNodes, readNode).join('');
}

/** An empty last line takes a line break of its own to be seen, which is none of the text's. */
const readText = () => readNode(editor).replace(/\n$/, '');
const readPlainText = () => (isBlank() ? '' : readText());

/** The edit: 'typed', 'deleted', 'whole', or 'composing' while an input method is still at a word. */
function emitChange(edit) {
  saveSelection();
  const mentioned = getTokens().map((token) => token.dataset.attachmentId);
  post({ type: 'change', text: readPlainText(), mentioned, edit, turn });
}

function readEdit({ inputType, isComposing }) {
  if (isComposing) return 'composing';
  if (/^insert(Text|CompositionText|LineBreak|Paragraph)$/.test(inputType)) return 'typed';
  return /^deleteContent/.test(inputType) ? 'deleted' : 'whole';
}

/** Whatever an engine leaves in an emptied editor would hide the hint. */
function cleanupEmptyEditorAnchors() {
  if (!isBlank()) return;
  editor.textContent = '';
  savedRange = null;
}

// ---- The caret

function saveSelection() {
  if (selection.rangeCount === 0) return;
  const range = selection.getRangeAt(0);
  if (editor.contains(range.commonAncestorContainer)) savedRange = range.cloneRange();
}

function select(range) {
  editor.focus();
  selection.removeAllRanges();
  selection.addRange(range);
}

function restoreSelection() {
  const range = savedRange || document.createRange();
  if (!savedRange) {
    range.selectNodeContents(editor);
    range.collapse(false);
  }
  select(range);
}

/** Only in a text that was just set, where each piece has a node of its own. */
function findPlace(offset) {
  const place = document.createRange();
  place.selectNodeContents(editor);
  let left = offset;
  for (const node of editor.childNodes) {
    const { length } = readNode(node);
    if (isText(node) && left <= length) {
      place.setStart(node, isSpacer(node) ? 1 : left);
      place.collapse(true);
      return place;
    }
    left -= length;
  }
  place.collapse(false);
  return place;
}

/** The text node in which the caret stands right behind the character. */
function findBeforeCaret(character) {
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  return isCollapsed && isText(anchorNode) && anchorNode.data[anchorOffset - 1] === character ? anchorNode : null;
}

/**
 * The caret goes behind the last node, a text. The engines' own command takes seconds for a long text, and loses its
 * line breaks.
 */
function insertAtCaret(...nodes) {
  const piece = document.createDocumentFragment();
  piece.append(...nodes);
  const range = selection.getRangeAt(0);
  range.deleteContents();
  range.insertNode(piece);
  const last = nodes[nodes.length - 1];
  selection.collapse(last, last.length);
}

// ---- Tokens

function createPart(name, className, text) {
  const part = document.createElement(name);
  part.className = className;
  part.textContent = text;
  return part;
}

function createToken({ attachmentId, label }) {
  const token = createPart('span', 'token', '');
  token.contentEditable = 'false';
  Object.assign(token.dataset, { attachmentId, label });
  const picture = createPart('img', 'token-picture', '');
  // One without an address would be drawn as a broken picture.
  if (pictures.has(attachmentId)) picture.src = pictures.get(attachmentId);
  token.append(picture, createPart('span', 'token-label', label), createPart('span', 'token-close', '×'));
  return token;
}

function removeToken(token) {
  const place = document.createRange();
  place.setStartBefore(token);
  place.collapse(true);
  // What was typed behind the spacer shares its node, and would keep it as a blank.
  if (isText(token.nextSibling)) token.nextSibling.data = token.nextSibling.data.replace(/^\u00a0/, '');
  token.remove();
  select(place);
  emitChange('whole');
}

/** The token that a backward deletion meets, where engines would leave a part of it. */
function findTokenBeforeCaret() {
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  if (!isCollapsed || anchorNode === null) return null;
  const isBehindSpacer = isSpacer(anchorNode) && anchorOffset === 1;
  const before = isBehindSpacer ? anchorNode : isText(anchorNode) ? null : anchorNode.childNodes[anchorOffset - 1];
  const token = before && isSpacer(before) ? before.previousSibling : before;
  return isTokenNode(token) ? token : null;
}

function deleteTokenBackward(event) {
  const token = findTokenBeforeCaret();
  // What an input method is doing cannot be stopped.
  if (!token || !event.cancelable) return;
  event.preventDefault();
  removeToken(token);
}

function pressClose(event) {
  if (!event.target.classList.contains('token-close')) return;
  event.preventDefault();
  event.stopPropagation();
  removeToken(event.target.closest('.token'));
}

/** The engine's own list knows nothing of what the app has put in, so the app keeps one of everything. */
function askForStep(event, type) {
  event.preventDefault();
  post({ type });
}

/** An insertion makes engines scroll, some of them a moment later. */
function keepScrollPosition() {
  const scrollers = [document.documentElement, document.body, editor];
  const top = scrollers.map(({ scrollTop }) => scrollTop).find(Boolean) || 0;
  const restore = () => {
    for (const scroller of scrollers) scroller.scrollTop = top;
  };
  return () => {
    restore();
    requestAnimationFrame(restore);
    setTimeout(restore, 0);
  };
}

// ---- What the app can ask for

window.__creativeEditor = {
  setPlaceholder(text) {
    editor.dataset.placeholder = text;
  },
  setPlainText(whole, mentions, newTurn) {
    let copied = 0;
    turn = newTurn;
    editor.textContent = '';
    for (const { start, end, assetId } of mentions) {
      const token = createToken({ attachmentId: assetId, label: whole.slice(start, end) });
      editor.append(whole.slice(copied, start), token, '\u00a0');
      copied = end;
    }
    editor.append(whole.slice(copied) + (whole.endsWith('\n') ? '\n' : ''));
    // Writing goes on at the end, but nobody who has left the text gets a keyboard.
    savedRange = null;
    if (document.activeElement === editor) restoreSelection();
    else selection.removeAllRanges();
  },
  insertText(text) {
    restoreSelection();
    insertAtCaret(document.createTextNode(text));
    emitChange('whole');
  },
  setCaret(offset) {
    savedRange = findPlace(offset);
    const { top, bottom } = savedRange.getBoundingClientRect();
    if (top < 0 || bottom > innerHeight) scrollBy(0, (top + bottom - innerHeight) / 2);
    if (document.activeElement === editor) select(savedRange);
  },
  insertToken(record) {
    const restoreScrollPosition = keepScrollPosition();
    restoreSelection();
    const asking = findBeforeCaret('@');
    if (asking) selection.extend(asking, selection.anchorOffset - 1);
    insertAtCaret(createToken(record), document.createTextNode('\u00a0'));
    emitChange('whole');
    restoreScrollPosition();
  },
  setTokenPicture(attachmentId, uri) {
    pictures.set(attachmentId, uri);
    for (const token of getTokens())
      if (token.dataset.attachmentId === attachmentId) token.querySelector('.token-picture').src = uri;
  },
  blur: () => editor.blur(),
};

// ---- What the user does

editor.addEventListener('input', (event) => {
  // An input method would lose the place it writes to.
  if (!event.isComposing) cleanupEmptyEditorAnchors();
  const asksForMention = findBeforeCaret('@') !== null;
  emitChange(readEdit(event));
  if (asksForMention) post({ type: 'triggerMention' });
});
editor.addEventListener('compositionend', () => {
  cleanupEmptyEditorAnchors();
  emitChange('typed');
});
editor.addEventListener('beforeinput', (event) => {
  const { inputType } = event;
  if (inputType === 'deleteContentBackward') deleteTokenBackward(event);
  if (inputType === 'historyUndo') askForStep(event, 'undo');
  if (inputType === 'historyRedo') askForStep(event, 'redo');
});
editor.addEventListener('keydown', (event) => {
  const { key, ctrlKey, metaKey, shiftKey } = event;
  if (key === 'Backspace') deleteTokenBackward(event);
  if (!ctrlKey && !metaKey) return;
  if (/^z$/i.test(key)) askForStep(event, shiftKey ? 'redo' : 'undo');
  if (/^y$/i.test(key)) askForStep(event, 'redo');
});
for (const type of ['click', 'touchend']) editor.addEventListener(type, pressClose);
for (const type of ['keyup', 'mouseup', 'touchend']) editor.addEventListener(type, saveSelection);
document.addEventListener('selectionchange', saveSelection);
`;
