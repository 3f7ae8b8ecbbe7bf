export type UploadMethod = 'js-upload' | 'oss-sdk';

/** One upload that went well, or the average of several. Times are milliseconds. */
export type UploadMetrics = {
  method: UploadMethod;
  fileName: string;
  /** Bytes. */
  fileSize: number;
  totalTime: number;
  /** Until the transfer began. */
  initTime: number;
  uploadTime: number;
  /** Bytes in a millisecond. */
  uploadSpeed: number;
  cdnUrl: string;
  startTime: number;
  endTime: number;
};

export type ComparisonReport = {
  /** Null: not one upload went well. */
  jsUploadMetrics: UploadMetrics | null;
  ossSdkMetrics: UploadMetrics | null;
  recommended: UploadMethod;
  summary: string;
  /** What the storage SDK gains over the signed addresses. Percent; absent when a speed is unknown. */
  speedImprovement?: number;
  timeSaved?: number;
  /** Percent. */
  timeSavedPercent?: number;
};

/** Percent. Less counts as no difference. */
const CLEAR_GAIN = 10;

function getAverage(uploads: readonly UploadMetrics[]): UploadMetrics | null {
  const [first] = uploads;
  if (!first) return null;
  const mean = (field: 'totalTime' | 'initTime' | 'uploadTime' | 'uploadSpeed') =>
    uploads.reduce((sum, upload) => sum + upload[field], 0) / uploads.length;
  return {
    ...first,
    totalTime: mean('totalTime'),
    initTime: mean('initTime'),
    uploadTime: mean('uploadTime'),
    uploadSpeed: mean('uploadSpeed'),
    endTime: uploads.at(-1)?.endTime ?? first.endTime,
  };
}

type Gain = Pick<ComparisonReport, 'speedImprovement' | 'timeSaved' | 'timeSavedPercent'>;

function getGain(js: UploadMetrics, oss: UploadMetrics): Gain {
  const timeSaved = js.totalTime - oss.totalTime;
  return {
    ...(js.uploadSpeed > 0 &&
      oss.uploadSpeed > 0 && { speedImprovement: (oss.uploadSpeed / js.uploadSpeed - 1) * 100 }),
    timeSaved,
    ...(js.totalTime > 0 && { timeSavedPercent: (timeSaved / js.totalTime) * 100 }),
  };
}

function judge({ speedImprovement = 0, timeSaved = 0, timeSavedPercent = 0 }: Gain) {
  const percent = Math.abs(speedImprovement).toFixed(1);
  if (speedImprovement > CLEAR_GAIN)
    return `OSS SDK 上传速度提升 ${percent}%，节省时间 ${formatTime(timeSaved)} (${timeSavedPercent.toFixed(1)}%)`;
  return speedImprovement < -CLEAR_GAIN ? `JS 上传速度更快 ${percent}%` : '两种上传方式性能相近';
}

/** Compares the two ways by the uploads that went well. */
export function getReport(uploads: readonly UploadMetrics[]): ComparisonReport {
  const jsUploadMetrics = getAverage(uploads.filter(({ method }) => method === 'js-upload'));
  const ossSdkMetrics = getAverage(uploads.filter(({ method }) => method === 'oss-sdk'));
  const metrics = { jsUploadMetrics, ossSdkMetrics };
  if (!jsUploadMetrics || !ossSdkMetrics) {
    if (jsUploadMetrics) return { ...metrics, recommended: 'js-upload', summary: '仅 JS 上传成功' };
    return {
      ...metrics,
      recommended: 'oss-sdk',
      summary: ossSdkMetrics ? '仅 OSS SDK 上传成功' : '两种上传方式均失败',
    };
  }
  const gain = getGain(jsUploadMetrics, ossSdkMetrics);
  const isSlower = (gain.speedImprovement ?? 0) < -CLEAR_GAIN;
  return { ...metrics, ...gain, recommended: isSlower ? 'js-upload' : 'oss-sdk', summary: judge(gain) };
}

export function exportReportAsJson(report: ComparisonReport) {
  const { jsUploadMetrics, ossSdkMetrics, recommended, summary, ...comparison } = report;
  const recommendation = { method: recommended, summary };
  return JSON.stringify(
    {
      timestamp: new Date().toISOString(),
      jsUpload: jsUploadMetrics,
      ossSdk: ossSdkMetrics,
      comparison,
      recommendation,
    },
    null,
    2,
  );
}

const KIB = 1024;

export function formatFileSize(bytes: number) {
  if (bytes < KIB) return `${bytes} B`;
  if (bytes < KIB ** 2) return `${(bytes / KIB).toFixed(2)} KB`;
  return bytes < KIB ** 3 ? `${(bytes / KIB ** 2).toFixed(2)} MB` : `${(bytes / KIB ** 3).toFixed(2)} GB`;
}

export function formatTime(ms: number) {
  if (ms < 1000) return `${Math.round(ms)} ms`;
  return ms < 60_000 ? `${(ms / 1000).toFixed(2)} s` : `${(ms / 60_000).toFixed(2)} min`;
}

export function formatSpeed(bytesPerMs: number) {
  const kibPerSecond = (bytesPerMs * 1000) / KIB;
  return kibPerSecond < KIB ? `${kibPerSecond.toFixed(2)} KB/s` : `${(kibPerSecond / KIB).toFixed(2)} MB/s`;
}
