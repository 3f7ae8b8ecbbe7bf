import type { ComponentProps, ComponentType } from 'react';
import { createTaskApi } from '../core/api/taskApi';
import { showToast } from '../core/toast';
import { replaceAfterAiVideoTaskSubmit } from '../creation/afterSubmit';
import { useCreation } from '../creation/useCreation';
import { ToolPage } from '../creation-settings/ToolPage';

/** A tool that makes something of a text. */
export type TextTool = {
  taskType: number;
  title: string;
  submitText: string;
  /** Says that there is nothing to send yet. */
  emptyText: string;
  /** Holds the text and what else can be chosen. */
  Panel: ComponentType<PanelProps>;
};

export type PanelProps = {
  tool: TextTool;
  /** What the text starts with. */
  start: string;
};

type TextFormProps = Pick<ComponentProps<typeof ToolPage>, 'header' | 'source' | 'children'> & {
  tool: TextTool;
  text: string;
  /** The text and all else that the tool works with, as its task takes them. */
  options: object;
  /** Rejects a text of which nothing may be made. */
  check?: () => Promise<unknown>;
};

/** The frame of a panel: it sends what the panel holds, which stays until there is a task. */
export function TextForm({ tool, text, options, check, ...page }: TextFormProps) {
  const { taskType: task_type, title, submitText, emptyText } = tool;
  const { start } = useCreation({ busyText: '正在提交任务' });

  function hasText() {
    if (!text) showToast(emptyText);
    return text !== '';
  }
  function create() {
    const request = { task_type, ...options, extra: JSON.stringify({ texts: text }) };
    start({
      async submit() {
        await check?.();
        return createTaskApi(request);
      },
      follow: (answer) => replaceAfterAiVideoTaskSubmit(answer, { taskType: task_type, from: 'text' }),
    });
  }
  return (
    <ToolPage
      {...page}
      title={title}
      submitText={submitText}
      taskType={task_type}
      onBeforeSubmit={hasText}
      onHandleNext={create}
    />
  );
}
