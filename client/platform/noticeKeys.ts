/** Whether the back key closes what the app tells in passing before it closes a page. */
export const BACK_CLOSES_NOTICES = true;
