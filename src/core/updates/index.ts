export { CodePushSub } from './CodePushSub';
export { defaultEnvOptions, envOptionsTrad } from './environments';
export { PvCodePushStatus, useCodePushStatus, useCodePushStatusText } from './hooks';
export { InAppUpdates } from './InAppUpdates';
export { codePushRestartApp } from './restart';
export type { UpdateFlags } from './state';
export { getEnvironment, getVersionLabel } from './stored';
