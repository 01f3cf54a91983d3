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
  [
    "Quick question: does pineapple belong on pizza?",
    "Only if somebody else ordered it.",
    "So you would steal a slice?",
    "I would taste it. For science.",
    "I respect a scientist with an appetite.",
  ],
  [
    "My neighbour is learning the violin. Send help.",
    "How bad is it?",
    "The cat has moved to the other side of the flat.",
    "Give it a year. Then you get free concerts.",
    "You are an optimist. I like that.",
    "Earplugs until then, optimism after.",
  ],
  [
    "I see you like climbing. Indoors or real rock?",
    "Real rock, when the weather allows. Do you climb?",
    "I have been twice. I was very good at coming down.",
    "That is the part that matters!",
    "Would you take a beginner along?",
    "Of course. I will bring the rope, you bring sandwiches.",
  ],
  [
    "What was the best thing you ate this week?",
    "A peach. It was so good that I stood still in the street.",
    "That is the loveliest answer I have had to this question.",
    "And yours?",
    "My grandmother's plum cake. I rang her to say thank you.",
  ],
  [
    "Your dog has a better smile than most people here.",
    "She practises. I only hold the camera.",
    "What is her name?",
    "Pickle. She also answers to cheese.",
    "So do I, honestly.",
  ],
  [
    "Be honest, do you read the last page first?",
    "Never! Do you?",
    "Once. The book knew. I could not look it in the eye.",
    "What was it?",
    "A crime story. I had to pretend to be surprised for 300 pages.",
  ],
  [
    "Are you the one who wrote about the night train to Vienna?",
    "Yes! I woke up in the mountains and forgot to be tired.",
    "I have wanted to do that for years.",
    "The upper bunk has the better window. Remember that.",
    "Noted. Upper bunk, mountains, coffee.",
  ],
  [
    "Good morning! Coffee number one or number two?",
    "Number two. Number one does not count, that is medicine.",
    "I have never felt so understood.",
  ],
  [
    "I tried the soup recipe from your profile.",
    "Really? And?",
    "My flatmate asked me to marry him. I said he should do the dishes first.",
    "Wise. Did you add the lemon at the end?",
    "I did. You were right about the lemon.",
    "I am right about lemons and wrong about most other things.",
  ],
  [
    "Which song do you sing when nobody is at home?",
    "Everything from the eighties, with gestures.",
    "Including the drum solo?",
    "On the kitchen table. The neighbours clap sometimes.",
    "I would buy a ticket.",
  ],
  [
    "Hello! Do you know whether the lake is warm enough yet?",
    "Define warm.",
    "Warm enough that nobody hears me scream.",
    "Then wait until July.",
    "I will bring tea and be brave on Sunday. You could watch!",
  ],
  [
    "How did the big presentation go?",
    "The projector died and I drew everything on paper. They loved it!",
    "See? I told you it would be fine.",
    "You did. I owe you a coffee for that.",
    "I accept. There is a place by the canal with very good cinnamon rolls.",
    "Wednesday after work?",
    "Wednesday it is.",
  ],
  [
    "If you could live in any century, which one?",
    "This one. I like dentists.",
    "Practical and charming. What about for a weekend?",
    "The twenties, for the dancing.",
    "I will iron my shirt.",
  ],
  [
    "I got lost on the way to the bakery and found your favourite bookshop.",
    "Was the old man there, with the ladder?",
    "He was on the ladder, reading. I did not dare to buy anything.",
    "He has been on that page since spring.",
  ],
  [
    "Are you a planner or a let's-see person?",
    "I plan to see what happens.",
    "Perfect, I make lists and then lose them.",
    "Together we are one organised person.",
    "Barely. But yes.",
  ],
  [
    "Happy Friday! What is the plan?",
    "A film, a blanket, and popcorn with too much salt.",
    "There is no such thing as too much salt.",
    "We should write that on a cushion.",
  ],
  [
    "I finally fixed the bike that I told you about.",
    "Congratulations! Does it still squeak?",
    "Only uphill. I think it is complaining.",
    "Understandable. I do the same.",
    "Flat route on Sunday, then? Along the river?",
  ],
  [
    "You wrote that you collect small adventures. What was the last one?",
    "I took the first bus that came and stayed on until the end.",
    "Where did it go?",
    "To a village with one church, one goat and excellent apple pie.",
    "Tell me which bus. I am on my way.",
  ],
];

/**
 * Ten first messages, each complete in itself. Unlike the first line of a dialogue, none has a
 * written continuation, so whatever follows has to come from elsewhere. Some speak of photos, a
 * garden or being outside, and take for granted that the profile of the receiver has something of
 * the kind.
 */
export const openers = [
  "Hi! How is your week going?",
  "Hello! Your photos are lovely. Where was the second one taken?",
  "Nice to meet you. Tea or coffee?",
  "Hey! I see we both like being outside.",
  "Good morning! Any plans for the weekend?",
  "I had to say hello. What are you reading right now?",
  "Your smile made my morning. Hello!",
  "Hello! I am new here. What should I see in this city first?",
  "Is that your own garden in the picture? It looks wonderful.",
  "Hi there! If you had a free afternoon, what would you do with it?",
];

/** The answers of a friendly member. The first entry counts whose `to` fits the message. */
const answers: { to: RegExp; lines: string[] }[] = [
  {
    to: /\b(bye|good night|see you|talk later|sleep well)\b/i,
    lines: ["Good night! Write to me tomorrow?", "See you soon!", "Take care. This was fun."],
  },
  {
    to: /\b(thanks|thank you|cheers)\b/i,
    lines: ["You are very welcome.", "Any time!", "My pleasure. So, what are you up to today?"],
  },
  {
    to: /\b(coffee|tea|drink|dinner|lunch|meet|walk|date)\b/i,
    lines: [
      "I would love that. When are you free?",
      "Yes, please! I know a nice place by the water.",
      "Saturday afternoon would be perfect for me.",
      "That sounds lovely. Shall we say around four?",
    ],
  },
  {
    to: /^\W*(hi|hello|hey|good (morning|afternoon|evening))\b/i,
    lines: [
      "Hi! How nice of you to write. How is your day?",
      "Hello! I was just thinking about having a coffee. Perfect timing.",
      "Hey you! What have you been up to?",
    ],
  },
  {
    to: /\?/,
    lines: [
      "Good question. Let me think about it over a coffee.",
      "Honestly? Yes. And I'm not even sorry.",
      "Only on Sundays. How about you?",
      "I could tell you, but it is a long story. Do you have time?",
      "More than I would admit to my mother.",
      "I used to say no. Lately I am not so sure!",
    ],
  },
  {
    to: /(?:)/,
    lines: [
      "Ha, that made me laugh. Tell me more!",
      "Really? Same here!",
      "That sounds like a story for a long walk.",
      "You are fun to talk to.",
      "I had not thought of it that way. I like it.",
      "Now I am curious. How did that happen?",
      "Deal!",
    ],
  },
];

/** The reply to a text; `turn` keeps somebody from saying the same thing twice in a row. */
export function replyTo(text: string, turn: number): string {
  // The order of `answers` decides, as several patterns can fit one text. "Hi, coffee?" gets a
  // line about meeting, because that entry stands before the greetings and the question mark;
  // "Hello, how are you?" gets a greeting. Words count only when whole, so "teacher" is no "tea",
  // and a greeting only at the start of the text. The last pattern is empty and matches every
  // string, even an empty one. That is why `find` cannot miss and the cast holds; moved further
  // up, that entry would hide all those behind it.
  const { lines } = answers.find(({ to }) => to.test(text)) as (typeof answers)[number];
  // The remainder walks round the lines of the entry: with three greetings, turns 0, 1, 2 and 3
  // give the first, second, third and again the first. At turn 4 a question, with six lines, gets
  // the fifth, and a thank-you, with three, the second. Nothing is remembered here, so the variety
  // depends on the caller raising `turn` by one for each reply; a step of three would repeat the
  // same greeting. `turn` must be a whole number from 0 up, since a negative one can leave a
  // negative remainder, which finds no line.
  return lines[turn % lines.length] as string;
}

/**
 * Said by somebody who has been given something, whereas the lines under "thanks" in `answers`
 * reply to a member who says thank you. None of the three names what was given, so they suit one
 * present as well as another; keep new lines as general.
 */
export const thanks = [
  "Oh, how sweet of you! Thank you.",
  "You made my day. Thank you!",
  "That is lovely. I am smiling at my phone now.",
];

/**
 * The order matters to the reader: the first line greets a new message, the second says "again"
 * and so presumes an earlier one, and the third reports that the matter has been passed on. Taken
 * in sequence they read as one conversation; begun with the second, they would welcome back
 * somebody who had never written.
 */
export const helpdeskReplies = [
  "Thanks for writing to us! We have read your message and will look into it today.",
  "Good to hear from you again. Everything that you tell us here stays between us.",
  "We have passed this on to the team. You will get a message as soon as there is news.",
];

/** Texts that a member can send to many others at once. */
export const bombTexts = [
  "Who is up for a coffee in the sun this weekend?",
  "I have two tickets for a concert and only one pair of ears. Who comes along?",
  "Tell me the best thing that happened to you this week!",
  "New in town: where do I find the best breakfast?",
];

/**
 * Replies to the texts above, but not paired with them: there are three answers and four texts, so
 * the index of a text cannot serve as the index of its answer without being wrapped round. "Me!
 * Where shall we meet?" takes up the two texts that ask who will come along, while the other two
 * lines speak only of the way in which the question was put.
 */
export const bombAnswers = [
  "Me! Where shall we meet?",
  "I like how you ask. Hello!",
  "Finally somebody with a good question. Tell me about yourself!",
];
