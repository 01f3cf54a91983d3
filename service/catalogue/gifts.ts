interface Gift {
  id: number;
  /** Names the picture in the picture store. */
  picture: string;
  /** The words in the inbox for a gift that came without a message. */
  text: string;
}

const drawings: [string, string][] = [
  ["rose", "A rose for you"],
  ["bouquet", "A bunch of flowers for you"],
  ["sunflower", "A sunflower for you"],
  ["teddy-bear", "A teddy bear for you"],
  ["chocolate-bar", "A bar of chocolate for you"],
  ["birthday-cake", "A birthday cake for you"],
  ["cupcake", "A cupcake for you"],
  ["hot-beverage", "A cup of coffee for you"],
  ["clinking-glasses", "A toast to you"],
  ["love-letter", "A letter for you"],
  ["balloon", "A balloon for you"],
  ["four-leaf-clover", "A little luck for you"],
];

export const gifts: Gift[] = drawings.map(([drawing, text], index) => ({
  id: index + 1,
  picture: `gift-${drawing}.png`,
  text,
}));
