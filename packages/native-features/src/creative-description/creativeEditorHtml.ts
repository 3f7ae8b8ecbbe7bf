import { EDITOR_SCRIPT } from './editorScript';

const STYLE = `
html { -webkit-text-size-adjust: 100%; text-size-adjust: 100%; scrollbar-width: none; }
body { margin: 0; background: transparent; color: #fff; font-family: sans-serif; }
#editor {
  box-sizing: border-box;
  min-height: 100vh;
  padding-top: 6px;
  outline: none;
  font-size: 13px !important;
  line-height: 19px !important;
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
  max-width: calc(100% - 9px);
  height: 18px;
  margin: 0 4px 4px 0;
  padding: 2px 8px 2px 2px;
  border-radius: 4px;
  background: #00d4ea;
  color: #000;
  font-size: 11px;
  line-height: 14px;
  white-space: nowrap;
  vertical-align: middle;
  -webkit-user-select: all;
  user-select: all;
}
.token-picture { flex: none; width: 14px; height: 14px; margin-right: 2px; border-radius: 2px; object-fit: cover; }
.token-label { overflow: hidden; text-overflow: ellipsis; }
.token-close {
  position: absolute;
  top: -5px;
  right: -5px;
  width: 14px;
  height: 14px;
  border-radius: 50%;
  background: #5e626a;
  color: #fff;
  font-size: 11px;
  font-weight: 600;
  text-align: center;
  -webkit-user-select: none;
  user-select: none;
}
`;

/** A document with one text surface in which attachments stand as tokens. */
export const CREATIVE_EDITOR_HTML = `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>${STYLE}</style>
</head>
<body>
<div id="editor" role="textbox" aria-multiline="true" aria-label="创意描述" contenteditable="plaintext-only"
  spellcheck="false" autocorrect="off" autocapitalize="off"></div>
<script>
(() => {
${EDITOR_SCRIPT}
post({ type: 'ready' });
})();
</script>
</body>
</html>`;
