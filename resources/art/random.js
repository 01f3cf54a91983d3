/** Numbers between 0 and 1, the same ones for the same seed: drawing again changes no file. */
export function randomFrom(seed) {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}

/** For seeds that follow each other: as they are, their first numbers would hardly differ. */
export const randomFromNumber = (number) => randomFrom(number * 7919 + 11);
