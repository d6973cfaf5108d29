// Runs when the native projects are written, never in the application.
import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

const scan = 'android.permission.BLUETOOTH_SCAN';

/**
 * Lets Android's Bluetooth scans find beacons. It hides them from whoever promises to learn no location from a scan, and the
 * Bluetooth package's own manifest promises so for the whole application.
 */
export const withBeacons: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = AndroidConfig.Manifest.ensureToolsAvailable(project.modResults);
    const others = manifest['uses-permission']?.filter(({ $ }) => $['android:name'] !== scan) ?? [];
    const own = { 'android:name': scan, 'tools:remove': 'android:usesPermissionFlags' };
    manifest['uses-permission'] = [...others, { $: own }];
    return project;
  });
