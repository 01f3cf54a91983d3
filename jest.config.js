const { availableParallelism, loadavg } = require("node:os");

// How long a test may wait for something on a screen. If it waits in
// vain, it should tell soon, but a busy machine needs many times as long.
const loadPerProcessor = Math.max(1, loadavg()[0] / availableParallelism());
process.env.PATIENCE_MS ??= String(Math.round(5_000 * loadPerProcessor));

// Logic runs in plain Node, where the platform modules resolve to their `*.node.ts` twins.
// Whatever draws runs as Android; only `*.ios.test.*` and `*.web.test.*` run elsewhere.
const transformIgnorePatterns = [
  "/node_modules/(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|@miblanchard))",
  "/node_modules/@react-native/babel-preset/",
];
const ignored = ["/node_modules/", "<rootDir>/e2e/", "<rootDir>/dist/"];

const phone = (platform, testMatch, also = []) => ({
  displayName: platform,
  preset: `jest-expo/${platform}`,
  testMatch,
  testPathIgnorePatterns: [...ignored, ...also],
  transformIgnorePatterns,
  setupFiles: ["react-native-gesture-handler/jestSetup"],
  setupFilesAfterEnv: [
    "<rootDir>/tools/patience.js",
    ...(platform === "web" ? [] : ["<rootDir>/tools/appInFront.js"]),
  ],
});

module.exports = {
  testTimeout: 3 * Number(process.env.PATIENCE_MS),
  projects: [
    {
      displayName: "node",
      testEnvironment: "<rootDir>/tools/nodeEnvironment.js",
      testMatch: ["**/*.test.ts"],
      testPathIgnorePatterns: [...ignored, "\\.(web|ios)\\.test\\.ts$"],
      moduleFileExtensions: ["node.ts", "ts", "tsx", "js", "json"],
      moduleNameMapper: { "^react-native$": "react-native-web" },
      transform: {
        "\\.[jt]sx?$": "babel-jest",
        "\\.png$": "jest-expo/src/preset/assetFileTransformer.js",
      },
      transformIgnorePatterns,
    },
    phone("android", ["**/*.test.tsx"], ["\\.(web|ios)\\.test\\.tsx$"]),
    phone("ios", ["**/*.ios.test.ts", "**/*.ios.test.tsx"]),
    phone("web", ["**/*.web.test.ts", "**/*.web.test.tsx"]),
  ],
};
