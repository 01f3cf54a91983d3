/** A browser's "back" is for pages: members would wonder why nothing but a notice has gone. */
export const BACK_CLOSES_NOTICES = false;
