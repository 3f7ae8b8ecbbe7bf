import { getConfig, withDefaults } from '../core/config';
import type {
  AiTextRewriteOptions,
  BatchUploadOptions,
  OverseaNarrationOptions,
  TaskProgressOptions,
  VideoGenOptions,
} from '../core/config.types';
import { Header } from './Header';

// Sections of single pages lie here and not in the core, which is part of every start.

const headerByTitle = (title: string) => <Header title={title} />;
const headerByProps: BatchUploadOptions['renderHeader'] = (props) => <Header {...props} />;

export const getTaskProgressConfig = () =>
  withDefaults<TaskProgressOptions>(getConfig().taskProgress, { homePath: '/', renderHeader: headerByTitle });

export const getBatchUploadConfig = () =>
  withDefaults<BatchUploadOptions>(getConfig().batchUpload, { renderHeader: headerByProps });

export const getAiTextRewriteConfig = () =>
  withDefaults<AiTextRewriteOptions>(getConfig().aiTextRewrite, {
    renderHeader: headerByTitle,
    showTaskId: true,
    styleOptionSelectedVariant: 'image',
    styleOptionSelectedBorderColor: '#1DFF90',
  });

export const getOverseaNarrationConfig = () =>
  withDefaults<OverseaNarrationOptions>(getConfig().overseaNarration, {
    renderHeader: headerByProps,
    preContentLayout: 'scroll',
  });

export const getVideoGenConfig = () =>
  withDefaults<VideoGenOptions>(getConfig().videoGen, {
    switchOnColor: '#2BBAFE',
    switchOffColor: '#4D4D4D',
    pipSwitchOnColor: '#22B5FA',
    pipSwitchOffColor: '#3B3F4A',
    switchScale: 1,
    selectedColor: '#FFFFFF',
    addButtonContentBackgroundColor: '#1D1E22',
  });

export const getCopywritingExtractConfig = () => getConfig().copywritingExtract ?? {};
