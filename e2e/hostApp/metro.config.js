const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The packages lie outside this app.
config.watchFolders = [`${__dirname}/../..`];

module.exports = config;
