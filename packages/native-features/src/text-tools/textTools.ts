import { TASK_TYPES } from '../core/tools';
import { NarrationPanel, TitlePanel } from './DramaNamePanels';
import { DubbingPanel } from './DubbingPanel';
import { NovelRewritingPanel, RewritingPanel } from './RewritingPanels';
import type { TextTool } from './TextForm';

const rewritingTexts = { title: '文案改写', submitText: '一键智能改写', emptyText: '请输入文案' };

export const NOVEL_REWRITING: TextTool = {
  ...rewritingTexts,
  taskType: TASK_TYPES.NOVEL_REWRITING,
  Panel: NovelRewritingPanel,
};

/** For the narration of a video about a drama. */
export const REWRITING: TextTool = { ...rewritingTexts, taskType: TASK_TYPES.REWRITING, Panel: RewritingPanel };

export const DUBBING: TextTool = {
  taskType: TASK_TYPES.DUBBING,
  title: '智能配音',
  submitText: '一键智能配音',
  emptyText: '请输入文案',
  Panel: DubbingPanel,
};

export const NARRATION: TextTool = {
  taskType: TASK_TYPES.NARRATION_COPYWRITING,
  title: '真人解说文案',
  submitText: '一键生成真人解说文案',
  emptyText: '请输入标题',
  Panel: NarrationPanel,
};

export const TITLES: TextTool = {
  taskType: TASK_TYPES.TITLES,
  title: '智能标题',
  submitText: '一键生成智能标题',
  emptyText: '请输入标题',
  Panel: TitlePanel,
};
