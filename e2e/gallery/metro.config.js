const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { transformer, transformerPath, cacheVersion } = require('../../metro.config.js');

const config = getDefaultConfig(__dirname);
config.watchFolders = [join(__dirname, '..', '..')];
config.transformer.getTransformOptions = transformer.getTransformOptions;
Object.assign(config, { transformerPath, cacheVersion });
module.exports = config;
