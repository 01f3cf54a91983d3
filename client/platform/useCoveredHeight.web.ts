/** Browsers scroll by themselves to what the keyboard covers. */
export const useCoveredHeight = () => ({ height: 0, onLayout: undefined });
