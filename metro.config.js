const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);
const { getTransformOptions } = config.transformer;

// Each file runs when something of it is first used, not when it is
// imported: the start of the app needs only a small part of them.
config.transformer.getTransformOptions = async (...values) => {
  const options = await getTransformOptions?.(...values);
  return { ...options, transform: { ...options?.transform, inlineRequires: true } };
};

module.exports = config;
