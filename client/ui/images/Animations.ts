export const Animations = {
  /** A Lottie animation that loops without a visible seam. */
  confetti: (): object => require("../../../resources/images/animations/confetti.json"),
};
