/** Whether the back key closes a passing notice first, and only then a page. */
export const BACK_CLOSES_NOTICES = true;
