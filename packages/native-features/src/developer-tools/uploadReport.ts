export type UploadMethod = 'js-upload' | 'oss-sdk';

/** A successful upload, or the average of several. Times are in milliseconds. */
export type UploadMetrics = {
  method: UploadMethod;
  fileName: string;
  /** Bytes. */
  fileSize: number;
  totalTime: number;
  /** Before the transfer. */
  initTime: number;
  uploadTime: number;
  /** Bytes per millisecond. */
  uploadSpeed: number;
  cdnUrl: string;
  startTime: number;
  endTime: number;
};

export type ComparisonReport = {
  /** Null: no upload has succeeded. */
  jsUploadMetrics: UploadMetrics | null;
  ossSdkMetrics: UploadMetrics | null;
  recommended: UploadMethod;
  summary: string;
  /** How much faster the storage SDK is than signed URLs, in percent. Undefined if a speed is unknown. */
  speedImprovement?: number;
  timeSaved?: number;
  /** Percent. */
  timeSavedPercent?: number;
};

/** Smaller differences don't count. */
const MIN_DIFFERENCE_PERCENT = 10;

function getAverage(uploads: readonly UploadMetrics[]): UploadMetrics | null {
  const [first] = uploads;
  if (!first) return null;
  const getAverageOf = (field: 'totalTime' | 'initTime' | 'uploadTime' | 'uploadSpeed') =>
    uploads.reduce((sum, upload) => sum + upload[field], 0) / uploads.length;
  return {
    ...first,
    totalTime: getAverageOf('totalTime'),
    initTime: getAverageOf('initTime'),
    uploadTime: getAverageOf('uploadTime'),
    uploadSpeed: getAverageOf('uploadSpeed'),
    endTime: uploads.at(-1)?.endTime ?? first.endTime,
  };
}

type Improvement = Pick<ComparisonReport, 'speedImprovement' | 'timeSaved' | 'timeSavedPercent'>;

function getImprovement(js: UploadMetrics, oss: UploadMetrics): Improvement {
  const timeSaved = js.totalTime - oss.totalTime;
  return {
    ...(js.uploadSpeed > 0 &&
      oss.uploadSpeed > 0 && { speedImprovement: (oss.uploadSpeed / js.uploadSpeed - 1) * 100 }),
    timeSaved,
    ...(js.totalTime > 0 && { timeSavedPercent: (timeSaved / js.totalTime) * 100 }),
  };
}

function getSummary({ speedImprovement = 0, timeSaved = 0, timeSavedPercent = 0 }: Improvement) {
  const percent = Math.abs(speedImprovement).toFixed(1);
  if (speedImprovement > MIN_DIFFERENCE_PERCENT)
    return `OSS SDK 上传速度提升 ${percent}%，节省时间 ${formatTime(timeSaved)} (${timeSavedPercent.toFixed(1)}%)`;
  return speedImprovement < -MIN_DIFFERENCE_PERCENT ? `JS 上传速度更快 ${percent}%` : '两种上传方式性能相近';
}

/** Compares the two methods by their successful uploads. */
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
  const improvement = getImprovement(jsUploadMetrics, ossSdkMetrics);
  const isSlower = (improvement.speedImprovement ?? 0) < -MIN_DIFFERENCE_PERCENT;
  return {
    ...metrics,
    ...improvement,
    recommended: isSlower ? 'js-upload' : 'oss-sdk',
    summary: getSummary(improvement),
  };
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
