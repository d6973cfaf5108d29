import { reloadAppAsync, requireOptionalNativeModule } from 'expo';
import * as LaunchPicture from 'expo-splash-screen';
import * as Updates from 'expo-updates';
import { addUpdatesStateChangeListener } from 'expo-updates/build/UpdatesEmitter';
import { noteLinks } from '../links';
import type { FoundUpdate } from './types';

/** Covers the screen with a text while the application starts again; not every build has it. */
interface RestartCover {
  setBackground(text: string): void;
  clearBackground(): void;
}
const cover = requireOptionalNativeModule<RestartCover>('BackgroundUpdate');

/** What whoever publishes an update says of it. */
interface Metadata {
  label?: string;
  /** Some services may give it as a text. */
  mandatory?: boolean | string;
}
const metadataOf = (manifest: object): Metadata => ('metadata' in manifest && manifest.metadata) || {};

/** The label of the update that runs; none where the application runs as it came from the store. */
export const getRunningLabel = () =>
  Updates.isEmbeddedLaunch ? undefined : (metadataOf(Updates.manifest).label ?? Updates.updateId ?? undefined);

/** Looks for an update in a deployment, at first the build's own. The phone goes on following that deployment. */
export const findUpdate = async (deploymentKey?: string): Promise<FoundUpdate | undefined> => {
  if (!Updates.isEnabled) return undefined;
  Updates.setUpdateRequestHeadersOverride(deploymentKey ? { 'expo-channel-name': deploymentKey } : null);
  const { isAvailable, isRollBackToEmbedded, manifest } = await Updates.checkForUpdateAsync();
  // An update was withdrawn: the code that came from the store is "downloaded" in its place.
  if (isRollBackToEmbedded && !Updates.isEmbeddedLaunch) return { isMandatory: false };
  // That code runs already: this only keeps the withdrawn one from the next start.
  if (isRollBackToEmbedded) await Updates.fetchUpdateAsync();
  return isAvailable ? { isMandatory: String(metadataOf(manifest ?? {}).mandatory) === 'true' } : undefined;
};

/** Downloads the update that was found. It runs from the next start on. */
export const downloadUpdate = async (onProgress: (fraction: number) => void) => {
  const progress = addUpdatesStateChangeListener(({ context }) => {
    if (context.isDownloading) onProgress(context.downloadProgress);
  });
  try {
    await Updates.fetchUpdateAsync();
  } finally {
    progress.remove();
  }
};

/** Starts the application again, with the newest update that was downloaded. */
export const restartApplication = async (text: string) => {
  cover?.setBackground(text);
  await noteLinks().catch(() => undefined); // the restart matters more
  if (Updates.isEnabled) await Updates.reloadAsync({ reloadScreenOptions: { spinner: { enabled: true } } });
  else await reloadAppAsync();
};

/** Else the phone takes its launch picture away as soon as anything is drawn, be it an empty page. */
export const keepLaunchPicture = () => void LaunchPicture.preventAutoHideAsync();

/** To be called whenever the application shows a first screen. */
export const uncoverApplication = () => {
  LaunchPicture.hide();
  cover?.clearBackground();
};
