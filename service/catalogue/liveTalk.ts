/** What streamers answer in their live stream. */
export const liveAnswers = [
  "Hello and welcome!",
  "Good question. I'll show you in a minute.",
  "Ha, I knew somebody would ask!",
  "Thank you, that is kind.",
  "Where are you watching from?",
];
