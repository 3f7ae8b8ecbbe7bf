import { EDITOR_SCRIPT } from './editorScript';

/** One rem is 100 design units. */
const STYLE = `
html { -webkit-text-size-adjust: 100%; text-size-adjust: 100%; scrollbar-width: none; }
body { margin: 0; background: transparent; color: #fff; font-family: sans-serif; }
#editor {
  box-sizing: border-box;
  min-height: 100vh;
  padding-top: 0.12rem;
  outline: none;
  white-space: pre-wrap;
  overflow-wrap: anywhere;
  caret-color: #7b61ff;
  -webkit-user-select: text;
  user-select: text;
}
#editor:empty::before { content: attr(data-placeholder); color: rgb(128, 130, 137); pointer-events: none; }
.token {
  position: relative;
  display: inline-flex;
  align-items: center;
  box-sizing: border-box;
  max-width: calc(100% - 0.18rem);
  height: 0.36rem;
  margin: 0 0.08rem 0.08rem 0;
  padding: 0.04rem 0.16rem 0.04rem 0.04rem;
  border-radius: 0.08rem;
  background: #00d4ea;
  color: #000;
  font-size: 0.22rem;
  line-height: 0.28rem;
  white-space: nowrap;
  vertical-align: middle;
  -webkit-user-select: all;
  user-select: all;
}
.token-thumbnail { flex: none; width: 0.28rem; height: 0.28rem; margin-right: 0.04rem; border-radius: 0.04rem; object-fit: cover; }
.token-label { overflow: hidden; text-overflow: ellipsis; }
.token-close {
  position: absolute;
  top: -0.1rem;
  right: -0.1rem;
  width: 0.28rem;
  height: 0.28rem;
  border-radius: 50%;
  background: #5e626a;
  color: #fff;
  font-size: 0.22rem;
  font-weight: 600;
  text-align: center;
  -webkit-user-select: none;
  user-select: none;
}
`;

/**
 * A document with one text field, which shows mentions as tokens. `rpx` converts design units to pixels.
 * `preservesWhitespace`: a text of white space is not treated as empty.
 */
export const createCreativeEditorHtml = (
  rpx: (length: number) => number,
  preservesWhitespace = false,
) => `<!doctype html>
<html lang="zh-CN" style="font-size: ${rpx(100)}px">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>${STYLE}</style>
</head>
<body>
<div id="editor" role="textbox" aria-multiline="true" aria-label="创意描述" contenteditable="plaintext-only"
  spellcheck="false" autocorrect="off" autocapitalize="off"
  style="font-size: ${rpx(26)}px; line-height: ${rpx(38)}px"></div>
<script>
(() => {
const preservesWhitespace = ${preservesWhitespace};
${EDITOR_SCRIPT}
post({ type: 'ready' });
})();
</script>
</body>
</html>`;
