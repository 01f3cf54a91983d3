/** Tells devices and installations apart; no secret, so the ordinary random source will do. */
export function randomId(): string {
  const digits = () =>
    Math.floor(Math.random() * 2 ** 32)
      .toString(16)
      .padStart(8, "0");
  return digits() + digits() + digits() + digits();
}
