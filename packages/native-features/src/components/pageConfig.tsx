import { getConfig, withDefaults } from '../core/config';
import type {
  AiTextRewriteOptions,
  BatchUploadOptions,
  OverseaNarrationOptions,
  TaskProgressOptions,
  VideoGenOptions,
} from '../core/config.types';
import { ACCENTS, COLORS } from '../core/theme/designTokens';
import { Header } from './Header';

// The configuration of single pages. Not in the core, which loads at every start of the app.

const renderTitledHeader = (title: string) => <Header title={title} />;
const renderDefaultHeader: BatchUploadOptions['renderHeader'] = (props) => <Header {...props} />;

export const getTaskProgressConfig = () =>
  withDefaults<TaskProgressOptions>(getConfig().taskProgress, { homePath: '/', renderHeader: renderTitledHeader });

export const getBatchUploadConfig = () =>
  withDefaults<BatchUploadOptions>(getConfig().batchUpload, { renderHeader: renderDefaultHeader });

export const getAiTextRewriteConfig = () =>
  withDefaults<AiTextRewriteOptions>(getConfig().aiTextRewrite, {
    renderHeader: renderTitledHeader,
    showTaskId: true,
    styleOptionSelectedVariant: 'image',
    styleOptionSelectedBorderColor: ACCENTS.writing,
  });

export const getOverseaNarrationConfig = () =>
  withDefaults<OverseaNarrationOptions>(getConfig().overseaNarration, {
    renderHeader: renderDefaultHeader,
    preContentLayout: 'scroll',
  });

export const getVideoGenConfig = () =>
  withDefaults<VideoGenOptions>(getConfig().videoGen, {
    switchOnColor: ACCENTS.on,
    switchOffColor: COLORS.off,
    pipSwitchOnColor: ACCENTS.insetOn,
    pipSwitchOffColor: '#3B3F4A',
    switchScale: 1,
    selectedColor: COLORS.text,
    addButtonContentBackgroundColor: COLORS.panel,
  });

export const getCopywritingExtractConfig = () => getConfig().copywritingExtract ?? {};
