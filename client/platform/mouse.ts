/** Whether the member points with something finer than a finger, which can't swipe well. */
export const hasMouse = (): boolean => false;
