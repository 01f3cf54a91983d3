/**
 * Answers each check with false, whatever has happened since the first call.
 */
export const noteWriting = () => () => false;
