const PRESET = "babel-preset-expo";

const forTests = {
  // Jest can't run `import()`, by which the app loads catalogues and screens.
  plugins: ["@babel/plugin-transform-dynamic-import"],
  overrides: [
    {
      test: "./client",
      // Each of our files runs when something of it is first used, as in the bundled app.
      presets: [[PRESET, { lazyImports: (path) => path.startsWith(".") }]],
    },
  ],
};

module.exports = (api) => {
  const isTest = api.env("test");
  return { presets: [PRESET], ...(isTest && forTests) };
};
