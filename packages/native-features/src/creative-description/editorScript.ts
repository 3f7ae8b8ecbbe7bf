/**
 * The script of the editor's document. It is a string, as the app's JavaScript engine can't return the source of
 * functions. It must run in old web views.
 */
export const EDITOR_SCRIPT = String.raw`
const editor = document.getElementById('editor');
const selection = document.getSelection();
/** The last selection in the editor, for insertions. The browser updates it when the text changes. */
let savedRange = null;
/** The number of the text that the app has set last. The app ignores changes of earlier texts. */
let revision = 0;
/** Attachment id → URI. */
const thumbnails = new Map();

function post(message) {
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify(message));
}

// ---- The text

const isText = (node) => node !== null && node.nodeType === Node.TEXT_NODE;
const isTokenNode = (node) => node instanceof Element && node.classList.contains('token');
/** Follows each token, so that the caret can be placed after it. */
const isSpacer = (node) => isText(node) && node.data === '\u00a0';
const getTokens = () => Array.from(editor.querySelectorAll('.token'));
const isBlank = () =>
  getTokens().length === 0 && (preservesWhitespace ? readText() === '' : !/[^\s\u200b]/.test(editor.textContent));

function readNode(node) {
  if (isSpacer(node)) return '';
  if (isText(node)) {
    const text = preservesWhitespace ? node.data : node.data.replace(/\u200b/g, '').replace(/\u00a0/g, ' ');
    return isTokenNode(node.previousSibling) ? text.replace(/^[ \u00a0]/, '') : text;
  }
  if (isTokenNode(node)) return node.dataset.label;
  if (node.nodeName === 'BR') return '\n';
  return Array.from(node.childNodes, readNode).join('');
}

/** Browsers show an empty last line only with an additional line break, which is not part of the text. */
const readText = () => readNode(editor).replace(/\n$/, '');
const readPlainText = () => (isBlank() ? '' : readText());

/** The edit: 'typed', 'deleted', 'other', or 'composing' while an input method has not finished the word. */
function emitChange(edit) {
  saveSelection();
  const mentionedIds = getTokens().map((token) => token.dataset.attachmentId);
  post({ type: 'change', text: readPlainText(), mentionedIds, edit, revision });
}

function readEdit({ inputType, isComposing }) {
  if (isComposing) return 'composing';
  if (/^insert(Text|CompositionText|LineBreak|Paragraph)$/.test(inputType)) return 'typed';
  return /^deleteContent/.test(inputType) ? 'deleted' : 'other';
}

/** Browsers leave elements in an emptied editor, which would hide the placeholder. */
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

/** Works only right after setPlainText, while all text nodes are direct children of the editor. */
function createCaretRange(offset) {
  const range = document.createRange();
  range.selectNodeContents(editor);
  let remaining = offset;
  for (const node of editor.childNodes) {
    const { length } = readNode(node);
    if (isText(node) && remaining <= length) {
      range.setStart(node, isSpacer(node) ? 1 : remaining);
      range.collapse(true);
      return range;
    }
    remaining -= length;
  }
  range.collapse(false);
  return range;
}

/** The text node with the caret if the caret follows the character. */
function findTextNodeBeforeCaret(character) {
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  return isCollapsed && isText(anchorNode) && anchorNode.data[anchorOffset - 1] === character ? anchorNode : null;
}

/**
 * The last node must be a text node: the caret moves to its end. The browser's command "insertText" takes seconds for a
 * long text, and loses its line breaks.
 */
function insertAtCaret(...nodes) {
  const fragment = document.createDocumentFragment();
  fragment.append(...nodes);
  const range = selection.getRangeAt(0);
  range.deleteContents();
  range.insertNode(fragment);
  const last = nodes[nodes.length - 1];
  selection.collapse(last, last.length);
}

// ---- Tokens

function createElement(name, className, text) {
  const element = document.createElement(name);
  element.className = className;
  element.textContent = text;
  return element;
}

function createToken({ attachmentId, label }) {
  const token = createElement('span', 'token', '');
  token.contentEditable = 'false';
  Object.assign(token.dataset, { attachmentId, label });
  const thumbnail = createElement('img', 'token-thumbnail', '');
  // An undefined URI would show as a broken image.
  if (thumbnails.has(attachmentId)) thumbnail.src = thumbnails.get(attachmentId);
  token.append(thumbnail, createElement('span', 'token-label', label), createElement('span', 'token-close', '×'));
  return token;
}

function removeToken(token) {
  const caret = document.createRange();
  caret.setStartBefore(token);
  caret.collapse(true);
  // Text typed after the spacer is in the same node, where the spacer would remain as a space.
  if (isText(token.nextSibling)) token.nextSibling.data = token.nextSibling.data.replace(/^\u00a0/, '');
  token.remove();
  select(caret);
  emitChange('other');
}

/** The token that Backspace would delete. Browsers would delete only a part of it. */
function findTokenBeforeCaret() {
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  if (!isCollapsed || anchorNode === null) return null;
  const isAfterSpacer = isSpacer(anchorNode) && anchorOffset === 1;
  const before = isAfterSpacer ? anchorNode : isText(anchorNode) ? null : anchorNode.childNodes[anchorOffset - 1];
  const token = before && isSpacer(before) ? before.previousSibling : before;
  return isTokenNode(token) ? token : null;
}

function deleteTokenBackward(event) {
  const token = findTokenBeforeCaret();
  // Deletions by an input method can't be prevented.
  if (!token || !event.cancelable) return;
  event.preventDefault();
  removeToken(token);
}

function handleClosePress(event) {
  if (!event.target.classList.contains('token-close')) return;
  event.preventDefault();
  event.stopPropagation();
  removeToken(event.target.closest('.token'));
}

/** The app has its own undo history, as the browser's does not include the insertions of the app. */
function requestUndoOrRedo(event, type) {
  event.preventDefault();
  post({ type });
}

/** Returns a function that undoes the browser's scrolling after an insertion, which can come with a delay. */
function saveScrollPosition() {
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

// ---- Methods for the app

window.__creativeEditor = {
  setPlaceholder(text) {
    editor.dataset.placeholder = text;
  },
  setPlainText(text, mentions, newRevision) {
    let copiedEnd = 0;
    revision = newRevision;
    editor.textContent = '';
    for (const { start, end, assetId } of mentions) {
      const token = createToken({ attachmentId: assetId, label: text.slice(start, end) });
      editor.append(text.slice(copiedEnd, start), token, '\u00a0');
      copiedEnd = end;
    }
    editor.append(text.slice(copiedEnd) + (text.endsWith('\n') ? '\n' : ''));
    // The caret moves to the end, but only if the editor has the focus: a selection would open the keyboard.
    savedRange = null;
    if (document.activeElement === editor) restoreSelection();
    else selection.removeAllRanges();
  },
  insertText(text) {
    restoreSelection();
    insertAtCaret(document.createTextNode(text));
    emitChange('other');
  },
  setCaret(offset) {
    savedRange = createCaretRange(offset);
    const { top, bottom } = savedRange.getBoundingClientRect();
    if (top < 0 || bottom > innerHeight) scrollBy(0, (top + bottom - innerHeight) / 2);
    if (document.activeElement === editor) select(savedRange);
  },
  insertToken(token) {
    const restoreScrollPosition = saveScrollPosition();
    restoreSelection();
    const typedNode = findTextNodeBeforeCaret('@');
    if (typedNode) selection.extend(typedNode, selection.anchorOffset - 1);
    insertAtCaret(createToken(token), document.createTextNode('\u00a0'));
    emitChange('other');
    restoreScrollPosition();
  },
  setTokenThumbnail(attachmentId, uri) {
    thumbnails.set(attachmentId, uri);
    for (const token of getTokens())
      if (token.dataset.attachmentId === attachmentId) token.querySelector('.token-thumbnail').src = uri;
  },
  blur: () => editor.blur(),
};

// ---- Events

editor.addEventListener('input', (event) => {
  // An input method needs the node that it writes to.
  if (!event.isComposing) cleanupEmptyEditorAnchors();
  const isMentionRequested = findTextNodeBeforeCaret('@') !== null;
  emitChange(readEdit(event));
  if (isMentionRequested) post({ type: 'triggerMention' });
});
editor.addEventListener('compositionend', () => {
  cleanupEmptyEditorAnchors();
  emitChange('typed');
});
editor.addEventListener('beforeinput', (event) => {
  const { inputType } = event;
  if (inputType === 'deleteContentBackward') deleteTokenBackward(event);
  if (inputType === 'historyUndo') requestUndoOrRedo(event, 'undo');
  if (inputType === 'historyRedo') requestUndoOrRedo(event, 'redo');
});
editor.addEventListener('keydown', (event) => {
  const { key, ctrlKey, metaKey, shiftKey } = event;
  if (key === 'Backspace') deleteTokenBackward(event);
  if (!ctrlKey && !metaKey) return;
  if (/^z$/i.test(key)) requestUndoOrRedo(event, shiftKey ? 'redo' : 'undo');
  if (/^y$/i.test(key)) requestUndoOrRedo(event, 'redo');
});
for (const type of ['click', 'touchend']) editor.addEventListener(type, handleClosePress);
for (const type of ['keyup', 'mouseup', 'touchend']) editor.addEventListener(type, saveSelection);
document.addEventListener('selectionchange', saveSelection);
`;
