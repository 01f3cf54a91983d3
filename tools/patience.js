// What a test waits for on a screen may take longer than the toolkit's one second.
const { configure } = require("@testing-library/react-native");

configure({ asyncUtilTimeout: 60_000 });
