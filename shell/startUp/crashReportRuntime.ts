import { getCommonParams } from 'native-features/src/core/reports/commonParams';
import { setRuntimeContext } from 'native-features/src/core/reports/crashReports';
import { codeUpdates } from 'platform/src/codeUpdates/codeUpdates';
import { crashReports } from 'platform/src/crashReports/crashReports';
import { device } from 'platform/src/device/device';

async function setRuntimeDetails() {
  const { brand, model, osVersion, osName, appVersionName, appChannel, applicationId } = await device.getAllConfig();
  const params = getCommonParams();
  const appVer = appVersionName || params.appVerName;
  const updateHash = codeUpdates.currentHash;

  setRuntimeContext({
    brand,
    model,
    osVersion,
    osName,
    appVer,
    updateHash,
    channel: appChannel || params.channel,
    uuid: params.uuid,
    packageName: applicationId || params.packageName,
    os: params.os,
  });
  if (appVer) crashReports.setTag('release', updateHash ? `${appVer}+${updateHash}` : appVer);
}

/** Adds the device and the version of the code to crash reports. */
export function updateCrashReportRuntime() {
  // Crash reports are sent without these details, too.
  setRuntimeDetails().catch(() => {});
}
