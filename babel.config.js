const PRESET = "babel-preset-expo";

const forTests = {
  // Jest runs no `import()`, which loads catalogues and screens in the app.
  plugins: ["@babel/plugin-transform-dynamic-import"],
  overrides: [
    {
      test: "./client",
      // Each file of ours runs when something of it is first used, as the bundler has it in the app.
      presets: [[PRESET, { lazyImports: (path) => path.startsWith(".") }]],
    },
  ],
};

module.exports = (api) => {
  const isTest = api.env("test");
  return { presets: [PRESET], ...(isTest && forTests) };
};
