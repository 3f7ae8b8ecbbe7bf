import { useCallback, useState } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { overridable } from '../../components/overrides';
import { Text } from '../../components/Text';
import type { HomeToolItem } from '../../core/api/systemApi';
import { bang } from '../../core/reports/bang';
import { chunkIntoRows } from '../../core/theme/chunkIntoRows';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { useResponsiveStyles } from '../../core/theme/responsive';
import { resolveToolIcon } from '../toolIcons';
import { navigateToToolDirect } from '../toolNavigation';
import { ToolSlider } from './ToolSlider';
import { ToolTile } from './ToolTile';
import { useReportEach } from './toolEvents';

const TOOLS_PER_ROW = 4;

type GeneralToolsProps = {
  tools?: HomeToolItem[];
  titleStyle?: StyleProp<TextStyle>;
  isActive?: boolean;
  pageName?: string;
  /** `slider`: a collapsible panel that shows one row of tools at a time. */
  layout?: 'grid' | 'slider';
  isExpanded?: boolean;
  onToggle?: () => void;
};

const postTool = (actionID: 'show' | 'click', taskType: number, pageName: string) =>
  bang({ actionID, type: 'tool', column1: String(taskType), column2: pageName });

/** The tools that all tabs have in common. */
export default overridable('GeneralTools', GeneralTools);

function GeneralTools({ tools = [], layout = 'grid', ...props }: GeneralToolsProps) {
  const { titleStyle, isActive, pageName = '', isExpanded = false, onToggle } = props;
  const styles = useStyles();
  const isSlider = layout === 'slider';
  const [currentRow, setCurrentRow] = useState(0);

  const first = currentRow * TOOLS_PER_ROW;
  const visibleTools = isSlider ? tools.slice(first, first + TOOLS_PER_ROW) : tools;
  const report = useCallback((taskType: number) => postTool('show', taskType, pageName), [pageName]);
  useReportEach(isActive && pageName ? visibleTools.map(({ clip_type }) => clip_type) : [], report);

  function press(tool: HomeToolItem) {
    const { clip_type, tool_name, return_type: returnType, return_url: returnUrl } = tool;
    if (pageName) postTool('click', clip_type, pageName);
    navigateToToolDirect(clip_type, tool_name, { returnType, returnUrl });
  }
  const renderTiles = (list: HomeToolItem[]) =>
    list.map((tool, index) => (
      <ToolTile
        // biome-ignore lint/suspicious/noArrayIndexKey: names can repeat
        key={`${tool.tool_name}-${index}`}
        icon={resolveToolIcon(tool)}
        name={tool.tool_name}
        style={[styles.tile, !isSlider && styles.gridTile]}
        onPress={() => press(tool)}
      />
    ));

  if (tools.length === 0) return null;
  if (isSlider)
    return (
      <ToolSlider
        title="通用工具"
        titleStyle={[styles.title, titleStyle]}
        pages={chunkIntoRows(tools, TOOLS_PER_ROW).map(renderTiles)}
        currentPage={currentRow}
        onPageChange={setCurrentRow}
        isExpanded={isExpanded}
        onToggle={onToggle}
      />
    );
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[styles.title, titleStyle]}>
        通用工具
      </Text>
      <View style={styles.grid}>{renderTiles(tools)}</View>
    </View>
  );
}

const useStyles = () =>
  useResponsiveStyles(({ rpxLocked: rpx }) => ({
    section: { gap: rpx(24) },
    title: { fontSize: rpx(TEXT_SIZES.heading), lineHeight: rpx(45), fontWeight: 'bold', color: COLORS.text },
    grid: { flexDirection: 'row', flexWrap: 'wrap' },
    tile: { width: '25%' },
    gridTile: { marginBottom: rpx(24) },
  }));
