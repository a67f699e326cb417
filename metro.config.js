const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// SQLite runs as WebAssembly in the browser.
config.resolver.assetExts.push('wasm');
// A module runs when it is first used, so that the start pays only for the first screen.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
