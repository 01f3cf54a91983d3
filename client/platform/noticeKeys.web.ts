/** A browser's back is for pages: while a notice passes, members would press it in vain. */
export const BACK_CLOSES_NOTICES = false;
