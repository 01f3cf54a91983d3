// What the demo community says. In a dialogue the first line is the other member's.

export const dialogues: string[][] = [
  [
    "Hi! Your profile made me smile.",
    "Thank you! Which part?",
    "The bit about breakfast. I take breakfast seriously.",
    "Then we will get along. Pancakes or bread?",
    "Bread on weekdays, pancakes when there is something to celebrate.",
    "There is always something to celebrate.",
  ],
  [
    "Did you really cycle the whole coast?",
    "Most of it. The last part I cheated with a train.",
    "A train along the sea is not cheating, that is style.",
    "I will quote you on that.",
    "When is the next trip?",
  ],
  [
    "Hello neighbour! I think we shop at the same market.",
    "The one with the loud fish man?",
    "Exactly that one. He calls everybody captain.",
    "He does! I have been captain since 2019.",
    "See you there on Saturday, captain?",
  ],
  [
    "Good evening! How was your day?",
    "Long, but it ended with soup. Yours?",
    "I repotted eleven plants. My hands are still green.",
    "Eleven! Do they have names?",
    "Only the difficult ones.",
    "Tell me about the difficult ones.",
    "Next time. One of them needs water right now.",
  ],
  [
    "You look like someone who knows good music.",
    "Dangerous compliment. What are you listening to?",
    "An old record of my aunt's. Mostly trumpet.",
    "That is a good start. I will send you three songs.",
    "Three is the perfect number.",
  ],
  ["Hey, how are you?", "Very well, thanks! And you?", "Better now that the sun is out."],
  [
    "I have to ask: who took that photo with the boat?",
    "My brother. He fell into the water a second later.",
    "Now I need to see the next photo!",
    "He made me promise not to show it.",
    "Then I will ask him when I meet him.",
  ],
  [
    "Museum or cinema on a rainy day?",
    "Museum, and then cake.",
    "Right answer. There is a new exhibition about maps.",
    "I love maps. I get lost with them all the time.",
  ],
];

export const openers = [
  "Hi! How is your week going?",
  "Hello! Your photos are lovely. Where was the second one taken?",
  "Nice to meet you. Tea or coffee?",
  "Hey! I see we both like being outside.",
  "Good morning! Any plans for the weekend?",
  "I had to say hello. What are you reading right now?",
];

export const replies = [
  "Ha, that made me laugh. Tell me more!",
  "Good question. Let me think about it over a coffee.",
  "I would love that. When are you free?",
  "Really? Same here!",
  "That sounds like a story for a long walk.",
  "You are fun to talk to.",
  "Let me finish work and I will write you properly tonight.",
  "Deal!",
];
