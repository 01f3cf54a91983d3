const confetti = () => import("../../../resources/images/animations/confetti.json");

/** Each is a file of its own, which hardly anybody needs. */
export const Animations = {
  /** A Lottie animation that loops without a visible seam. */
  confetti: async (): Promise<object> => (await confetti()).default,
};
