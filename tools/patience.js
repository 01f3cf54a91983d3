// Without this, a test waits only one second for something on a screen.
const { configure } = require("@testing-library/react-native");

configure({ asyncUtilTimeout: Number(process.env.PATIENCE_MS) });
