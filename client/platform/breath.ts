/** How long `BreathingView` takes to shrink and grow, and how far it shrinks. */
export const BREATH_MS = 2400;
export const LEAST_SCALE = 0.95;
