export { CodePushSub } from './CodePushSub';
export { defaultEnvOptions, envOptionsTrad } from './environments';
export { PvCodePushStatus, useCodePushStatus, useCodePushStatusText } from './hooks';
export { InAppUpdates } from './InAppUpdates';
export { codePushRestartApp } from './restart';
export { getEnvironment, getVersionLabel } from './stored';
