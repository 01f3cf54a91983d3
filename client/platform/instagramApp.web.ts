/**
 * Reports Instagram's app as absent, and rejects both calls that would need it.
 */
const refuse = () => Promise.reject(new Error("A browser can't hand pictures to Instagram's app"));

export const hasInstagram = async (): Promise<boolean> => false;
export const squareForInstagram: (path: string) => Promise<string> = refuse;
export const openInstagram: (picture: string) => Promise<void> = refuse;
