// Steps of 8 points, named by the multiple.
const steps = {
  x0: 0,
  x0_25: 2,
  x0_5: 4,
  x1: 8,
  x1_5: 12,
  x2: 16,
  x2_5: 20,
  x3: 24,
  x4: 32,
  x5: 40,
  x6: 48,
  x7: 56,
  x8: 64,
  x9: 72,
};

export const spacing = { ...steps, x3_5: 28, x4_5: 36 };

export const sizes = { ...steps, x10: 80, x11: 88 };

export const border = { radius: 3 };
