module.exports = (api) => {
  api.cache(true);
  return {
    presets: ["babel-preset-expo"],
    // Jest runs no `import()`, which loads catalogues and screens in the app.
    env: { test: { plugins: ["@babel/plugin-transform-dynamic-import"] } },
  };
};
