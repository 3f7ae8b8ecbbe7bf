import type { TemplateFileParameter } from '../core/api/templateApi';
import {
  type AIVideoExample,
  getAiVideoGenParamsApi,
  getVideoModelConfigApi,
  type QuickOption,
} from '../video-models/videoModelApi';
import { createVideoForm, isVideoGeneration, type VideoForm } from './videoFields';

/** The options and input fields of a tool. */
export type GenerationConfig = {
  taskType: number;
  promptField: string;
  promptPlaceholder?: string;
  examples: AIVideoExample[];
  /** Prepared prompts, some with images. */
  directions: QuickOption[];
  imageField?: TemplateFileParameter;
  audioField?: TemplateFileParameter;
  /** The default model and settings. */
  video: VideoForm;
};

export async function loadGenerationConfig(taskType: number): Promise<GenerationConfig> {
  const [{ data }, models] = await Promise.all([
    getAiVideoGenParamsApi({ task_type: taskType }),
    isVideoGeneration(taskType) ? getVideoModelConfigApi({ task_type: taskType }) : undefined,
  ]);
  const { task_type, prompt_config, templete_parameters, ai_video_model_config = [] } = data;
  if (!task_type || !prompt_config) throw new Error(`The configuration of tool ${taskType} is incomplete`);

  const { input_parameters = [], file_input_parameters = [] } = templete_parameters ?? {};
  return {
    taskType: task_type,
    promptField: prompt_config.field,
    promptPlaceholder: prompt_config.placeholder,
    examples: data.example_list,
    directions: data.quick_option_list,
    imageField: file_input_parameters.find(({ file_type }) => file_type === 'image'),
    audioField: file_input_parameters.find(({ file_type }) => file_type === 'audio'),
    video: createVideoForm(
      models?.data.video_model_config ?? ai_video_model_config,
      input_parameters.filter(({ field }) => field !== prompt_config.field),
    ),
  };
}
