/*
 * Lets a developer pick a file and a number of runs, then upload it with both methods for a
 * comparison, or with one of them alone. The uploads happen in `useUploadComparison`, which also
 * tells which method is running and how far it is. The screen itself keeps the file's URI, the run
 * count and the last report. A comparison that resolves with a report replaces the one shown, and
 * picking another file removes it.
 */
import { Stack } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FramedButton } from '../components/FramedButton';
import { LinearButton } from '../components/LinearButton';
import { SegmentSwitch } from '../components/SegmentSwitch';
import { Text } from '../components/Text';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { showToast } from '../core/toast';
import { systemPicker } from '../media/systemPicker';
import { getFileName } from '../transfer/objectKey';
import {
  type ComparisonReport,
  exportReportAsJson,
  formatFileSize,
  formatSpeed,
  formatTime,
  type UploadMetrics,
} from './uploadReport';
import { useUploadComparison } from './useUploadComparison';

/**
 * The ids are numbers, so the selected segment goes straight into `runs` and on to `runComparison`
 * without parsing.
 */
const RUN_COUNTS = [1, 2, 3, 4, 5].map((count) => ({ id: count, name: String(count) }));

/** 上传方式对比测试: shows which of the app's two upload methods is faster. */
export function UploadComparisonScreen() {
  const { bottom } = useSafeAreaInsets();
  const { currentMethod, progress, test, runComparison } = useUploadComparison();
  const [uri, setUri] = useState('');
  const [runs, setRuns] = useState(1);
  // Undefined until a comparison has finished. The two single-method buttons do not set it, so the
  // result card does not appear for them.
  const [report, setReport] = useState<ComparisonReport>();
  // An empty `uri` means that no file was picked yet. The pick button does not use this flag,
  // because it must work without a file; it is blocked just during a run, so that the file can't
  // change under a test.
  const isDisabled = !uri || currentMethod !== null;

  async function pick() {
    try {
      // A pick without a file gives an empty list. The function then returns before both setters,
      // so the former file and its report stay on the screen.
      const [file] = await systemPicker.pick({ kind: 'any' });
      if (!file) return;
      setUri(file.uri);
      // The old figures were measured with another file and would be misread as belonging to the
      // new one.
      setReport(undefined);
    } catch {
      showToast('文件读取失败，请重试');
    }
  }
  async function compare() {
    // The count is passed as a plain number, so choosing another segment during a run affects the
    // next comparison, not the current one.
    const next = await runComparison(uri, runs);
    // If the comparison resolves with nothing, an earlier report of the same file stays visible.
    if (next) setReport(next);
  }
  // The progress line, the label of the main button and the disabled states all follow
  // `currentMethod`, so they change together when a run starts or ends.
  return (
    <ScrollView style={styles.page} contentContainerStyle={[styles.content, { paddingBottom: bottom + rpx(40) }]}>
      <Stack.Screen options={{ title: '上传方式对比测试' }} />
      <Text style={styles.note}>量化对比 JS封装上传 vs OSS SDK上传</Text>
      <Card title="1. 选择测试文件">
        <FramedButton text="选择视频/图片" disabled={currentMethod !== null} onPress={pick} />
        {uri ? (
          <Text numberOfLines={1} style={styles.note}>
            已选择: {getFileName(uri)}
          </Text>
        ) : null}
      </Card>
      <Card title="2. 测试配置">
        <Text style={styles.note}>测试次数:</Text>
        <SegmentSwitch segments={RUN_COUNTS} selectedId={runs} onSelect={setRuns} />
      </Card>
      <Card title="3. 运行测试">
        {currentMethod ? (
          <Text style={styles.note}>
            正在测试 {currentMethod === 'js-upload' ? 'JS 上传' : 'OSS SDK 上传'}... {progress}%
          </Text>
        ) : null}
        <LinearButton
          text={currentMethod ? '测试中...' : '开始对比测试'}
          width="100%"
          disabled={isDisabled}
          onPress={compare}
        />
        <View style={styles.row}>
          <FramedButton
            text="仅测试 JS"
            disabled={isDisabled}
            style={styles.half}
            onPress={() => test('js-upload', uri)}
          />
          <FramedButton
            text="仅测试 OSS"
            disabled={isDisabled}
            style={styles.half}
            onPress={() => test('oss-sdk', uri)}
          />
        </View>
      </Card>
      {report ? <Report {...report} /> : null}
      <Card title="测试说明">
        <Text style={styles.note}>
          {
            '1. 选择一个视频或图片文件进行测试\n2. 系统会依次测试两种上传方式\n3. 测试完成后会生成对比报告\n4. 建议使用不同大小的文件进行多次测试'
          }
        </Text>
      </Card>
    </ScrollView>
  );
}

const Card = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

/**
 * The report is spread into the props, so the props object is itself the whole report and can be
 * exported as it is. A new field of `ComparisonReport` reaches the export without a change here.
 */
function Report(report: ComparisonReport) {
  const { jsUploadMetrics, ossSdkMetrics, recommended, summary, speedImprovement, timeSaved, timeSavedPercent } =
    report;
  // A card is highlighted when `recommended` equals its method id. With a value that equals
  // neither id, both cards stay plain.
  return (
    <Card title="4. 测试结果">
      <View style={styles.row}>
        <MetricsCard
          title="JS 上传 (useFileUpload)"
          metrics={jsUploadMetrics}
          isRecommended={recommended === 'js-upload'}
        />
        <MetricsCard
          title="OSS SDK 上传 (useOSSUpload)"
          metrics={ossSdkMetrics}
          isRecommended={recommended === 'oss-sdk'}
        />
      </View>
      <Text style={styles.title}>对比结果</Text>
      <View style={styles.row}>
        <Improvement label="速度提升" value={speedImprovement} format={formatPercent} />
        <Improvement label="节省时间" value={timeSaved} format={formatTime} />
        <Improvement label="节省比例" value={timeSavedPercent} format={formatPercent} />
      </View>
      <Text style={styles.title}>总结</Text>
      <Text style={styles.note}>{summary}</Text>
      <FramedButton text="导出报告到控制台" onPress={() => console.log(exportReportAsJson(report))} />
    </Card>
  );
}

/**
 * `metrics` is null if there are no figures for the method; the card then says so instead of
 * showing rows.
 */
type MetricsCardProps = { title: string; metrics: UploadMetrics | null; isRecommended: boolean };

/**
 * The highlight needs figures as well as the recommendation. Otherwise the style expression is
 * false or null, which React Native ignores in a style list.
 */
const MetricsCard = ({ title, metrics, isRecommended }: MetricsCardProps) => (
  <View style={[styles.metrics, isRecommended && metrics && styles.recommended]}>
    <Text style={styles.method}>{title}</Text>
    {metrics ? (
      <>
        <Metric label="文件大小" value={formatFileSize(metrics.fileSize)} />
        <Metric label="总耗时" value={formatTime(metrics.totalTime)} />
        <Metric label="初始化" value={formatTime(metrics.initTime)} />
        <Metric label="上传时间" value={formatTime(metrics.uploadTime)} />
        <Metric label="上传速度" value={formatSpeed(metrics.uploadSpeed)} />
        {isRecommended ? <Text style={styles.good}>推荐</Text> : null}
      </>
    ) : (
      <Text style={styles.note}>无数据</Text>
    )}
  </View>
);

const Metric = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.metric}>
    <Text style={styles.note}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

/**
 * Negative numbers bring their own sign, so just the plus is added: 12.34 gives '+12.3%', -5 gives
 * '-5.0%' and 0 gives '0.0%'. The sign is chosen before rounding, so 0.04 gives '+0.0%'.
 */
const formatPercent = (percent: number) => `${percent > 0 ? '+' : ''}${percent.toFixed(1)}%`;

type ImprovementProps = { label: string; value?: number; format: (value: number) => string };

/**
 * Positive values are drawn as good; zero, negative and undefined ones take the other style. The
 * explicit check for undefined keeps a real 0 from being shown as '-'.
 */
const Improvement = ({ label, value, format }: ImprovementProps) => (
  <View style={styles.half}>
    <Text style={styles.note}>{label}</Text>
    <Text style={value && value > 0 ? styles.good : styles.bad}>{value === undefined ? '-' : format(value)}</Text>
  </View>
);

/**
 * `metrics` has a transparent border of the same width as the highlighted one, so `recommended`
 * changes a colour and the content does not shift. `half` lets the items of a row share its width
 * equally.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#0D0E12' },
  content: { gap: rpx(24), padding: rpx(24) },
  card: { gap: rpx(20), padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  title: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.label), fontWeight: 'bold' },
  note: { color: COLORS.quietText, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
  row: { flexDirection: 'row', gap: rpx(16) },
  half: { flex: 1 },
  metrics: {
    flex: 1,
    gap: rpx(8),
    padding: rpx(16),
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: rpx(RADII.tile),
    backgroundColor: COLORS.raised,
  },
  recommended: { borderColor: COLORS.good },
  method: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34), fontWeight: 'bold' },
  metric: { flexDirection: 'row', justifyContent: 'space-between' },
  value: { color: COLORS.text, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(36) },
  good: { color: COLORS.good, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold' },
  bad: { color: COLORS.danger, fontSize: rpx(TEXT_SIZES.body), fontWeight: 'bold' },
});
