// The bundles for iOS and Android, and the two native projects, with the settings of a released build unless others
// are given.
import { install, run } from './prepare.mjs';

const settings = { EXPO_PUBLIC_BUILD: process.env.EXPO_PUBLIC_BUILD || 'released', CI: '1' };
await install();
run('expo', ['export', '-p', 'ios', '-p', 'android', '--source-maps', '--output-dir', 'dist/phones'], settings);
run('expo', ['prebuild', '--no-install', '--clean'], settings);
