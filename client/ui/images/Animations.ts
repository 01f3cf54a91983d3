const confetti = () => import("../../../resources/images/animations/confetti.json");

/** Each animation is a file of its own, loaded when it is first shown: few members ever see one. */
export const Animations = {
  /** A Lottie animation that loops without a visible seam. */
  confetti: async (): Promise<object> => (await confetti()).default,
};
