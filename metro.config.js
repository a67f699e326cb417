// Lets this file load the TypeScript file below.
require('tsx/cjs');
const { getDefaultConfig } = require('expo/metro-config');
const { checkReleaseSettings } = require('./scripts/releaseSettings');
const settings = require('./settings.json');

const config = getDefaultConfig(__dirname);
// SQLite runs as WebAssembly in the browser.
config.resolver.assetExts.push('wasm');

config.transformer.getTransformOptions = async (_entries, { dev, platform }) => {
  // Who builds for trying out says so; every other build for phones may end up in a member's hands.
  if (platform === 'android' && !dev && !process.env.TAVELIN_TRIAL_BUILD) {
    checkReleaseSettings({
      ...settings,
      apiUrl: process.env.EXPO_PUBLIC_API_URL ?? settings.apiUrl,
    });
  }
  // A module runs when it is first used, so that the start pays only for the first screen.
  return { transform: { inlineRequires: true } };
};

module.exports = config;
