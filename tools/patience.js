// Otherwise what a test waits for on a screen has to come within the toolkit's one second.
const { configure } = require("@testing-library/react-native");

configure({ asyncUtilTimeout: Number(process.env.PATIENCE_MS) });
