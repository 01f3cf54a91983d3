/**
 * For a button beside a text field: a press on it leaves the focus in the
 * field, so that the member can type on. Phones do that by themselves.
 */
export const KEEP_FOCUS: object = {};
