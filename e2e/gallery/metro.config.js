const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { transformer, transformerPath, cacheVersion } = require('../../metro.config.js');

const config = getDefaultConfig(__dirname);
// One root for both pages: what Metro has compiled for the application's serves this one, too.
config.projectRoot = join(__dirname, '..', '..');
config.watchFolders = [config.projectRoot];
config.transformer.getTransformOptions = transformer.getTransformOptions;
Object.assign(config, { transformerPath, cacheVersion });
module.exports = config;
