/** For a button beside a text field: a press on it doesn't end the typing. Phones do so by themselves. */
export const KEEP_FOCUS: object = {};
