// The members of the demo community. All are invented; their portraits are drawn.

export interface PersonSketch {
  /**
   * A first name only. No name occurs twice, within a list or across the two, so a name is enough
   * to tell two sketches apart; a new entry should keep it that way, as there is no id here.
   */
  name: string;
  /**
   * Whole years, written down as a fixed number and not derived from a date of birth, so nobody in
   * the lists grows older as time passes. The ages run from 24 to 51.
   */
  age: number;
  /**
   * Free text and not a key into a list of options. Several jobs occur in both lists, spelt alike:
   * Amira and Ravi are both "Software developer". Keep to one spelling if you add another.
   */
  job: string;
  /**
   * Written in the first person, and often leaning on the job or the age beside it: Lena's night
   * shifts belong to a nurse, and Ruth's grown kids to somebody of 45. Whoever changes one of
   * those fields should read this text again.
   */
  about: string;
}

/**
 * Takes its values by position to keep the long lists below compact. Three of the four parameters
 * are strings, so the compiler notices a misplaced age but not a job and an `about` that have
 * changed places; the order has to be watched by eye.
 */
const sketch = (name: string, age: number, job: string, about: string): PersonSketch => ({
  name,
  age,
  job,
  about,
});

/**
 * There are 32 sketches here and as many in `men`. The sketch itself has no field for gender: the
 * list in which it stands is the only thing that tells, so code that joins the two lists must note
 * it first. Importers share this one array, and sorting or shortening it in place would change it
 * for all of them; work on a copy instead.
 */
export const women: PersonSketch[] = [
  sketch(
    "Mia",
    29,
    "Florist",
    "Sundays are for the flower market and a long breakfast. Bring an appetite.",
  ),
  sketch(
    "Nora",
    31,
    "Architect",
    "I notice staircases. Show me your favourite building and I'll show you mine.",
  ),
  sketch("Lena", 27, "Nurse", "Night shifts made me good at finding the best coffee at odd hours."),
  sketch("Sofia", 34, "Chef", "I cook for a living and still invite people over on my day off."),
  sketch(
    "Ines",
    26,
    "Illustrator",
    "Sketchbook always with me. You may end up in it, kindly drawn.",
  ),
  sketch("Clara", 38, "Teacher", "Eight-year-olds ask the best questions. Ask me one of theirs."),
  sketch(
    "Amira",
    30,
    "Software developer",
    "Board games, bouldering, and a balcony full of tomatoes.",
  ),
  sketch("Hanna", 24, "Student", "Writing my thesis on bees. Yes, I have honey to share."),
  sketch(
    "Julia",
    36,
    "Photographer",
    "I get up for the morning light and go to bed early. Worth it.",
  ),
  sketch("Freya", 33, "Physiotherapist", "Cold water swimmer, warm tea drinker."),
  sketch(
    "Elena",
    41,
    "Bookseller",
    "Tell me the last book that kept you up and I'll find you the next one.",
  ),
  sketch("Zoe", 28, "Barista", "I remember everyone's order. Names take me a little longer."),
  sketch("Maya", 32, "Music teacher", "Piano by day, terrible karaoke by night."),
  sketch("Ida", 25, "Carpenter", "I built my own kitchen table. It seats eight, come and fill it."),
  sketch(
    "Ruth",
    45,
    "Gardener",
    "Two grown kids, one allotment, and finally time for dancing again.",
  ),
  sketch(
    "Emily",
    30,
    "Journalist",
    "I listen for a living. I also tell good stories if you let me.",
  ),
  sketch("Leila", 35, "Dentist", "I promise never to talk about your teeth on a first date."),
  sketch("Greta", 39, "Bike mechanic", "If it has two wheels I can fix it. Weekend tours welcome."),
  sketch("Alma", 27, "Dancer", "Learning to sit still. Museums help, so do long train rides."),
  sketch("Vera", 48, "Translator", "Four languages, and I'm funny in at least two of them."),
  sketch(
    "Nina",
    29,
    "Veterinarian",
    "My dog Pepper decides who may sit on the sofa. She is generous.",
  ),
  sketch("Olivia", 37, "Lawyer", "I argue for work, so at home I'd rather laugh."),
  sketch("Sara", 26, "Game designer", "Looking for a player two for co-op evenings and picnics."),
  sketch("Tessa", 42, "Baker", "Up at four, free by noon. I always bring bread."),
  sketch("Yara", 31, "Marine biologist", "Ask me about octopuses. Or don't, I'll tell you anyway."),
  sketch("Anouk", 33, "Tailor", "I mend things: coats, mostly, and the occasional bad day."),
  sketch("Carmen", 50, "Choir leader", "Life is too short for quiet kitchens. Sing along."),
  sketch("Lucy", 28, "Firefighter", "Calm in a crisis, hopeless at choosing a film."),
  sketch("Paula", 34, "Economist", "Spreadsheets on weekdays, mountain huts on weekends."),
  sketch("Rosa", 40, "Potter", "My cups are a little crooked and so is my sense of humour."),
  sketch("Iris", 25, "Astronomy student", "I know a hill without street lights. Bring a blanket."),
  sketch("Helen", 36, "Pharmacist", "Quiz nights, crosswords and a weakness for cinnamon buns."),
];

/**
 * As long as `women`, with 32 entries. Nothing in the types ties the two lengths together, so code
 * that walks both lists with one index relies on them being kept equal by hand.
 */
export const men: PersonSketch[] = [
  sketch(
    "Noah",
    30,
    "Product designer",
    "I make lists of good benches. Best one so far looks over the harbour.",
  ),
  sketch("Liam", 28, "Chef", "I'll trade you a lasagne for a good playlist."),
  sketch("Jonas", 33, "Teacher", "History by day, five-a-side football on Thursdays."),
  sketch("Adam", 36, "Sound engineer", "I hear the fridge in every flat. Sorry in advance."),
  sketch("Emil", 27, "Train driver", "I love my job: every day ends somewhere else."),
  sketch("Samir", 31, "Doctor", "Off duty I bake. My sourdough is called Gloria."),
  sketch(
    "Oscar",
    40,
    "Boat builder",
    "Half my weekends smell of varnish. The other half are free.",
  ),
  sketch("Felix", 25, "Student", "Third year of physics and still impressed by magnets."),
  sketch("David", 38, "Gardener", "Dad of one, keeper of forty tulips, reader of maps."),
  sketch("Lucas", 29, "Cycling coach", "I know every hill around here. There are two."),
  sketch("Theo", 34, "Bookbinder", "Slow mornings, old paper, strong coffee."),
  sketch(
    "Ravi",
    32,
    "Software developer",
    "I fix bugs, then I cook my mother's dal. Both take patience.",
  ),
  sketch(
    "Hugo",
    43,
    "Wine merchant",
    "I know my way round a cellar and, lately, round a playground.",
  ),
  sketch("Milan", 26, "Nurse", "Good listener, bad singer, always early."),
  sketch("Arthur", 47, "Journalist", "Cured of deadlines, not of curiosity."),
  sketch("Ben", 35, "Carpenter", "I whistle while I work. My neighbours have learned to like it."),
  sketch("Karim", 30, "Photographer", "Street corners, late light, and a camera older than me."),
  sketch("Simon", 39, "Biologist", "Birds first, breakfast second."),
  sketch("Victor", 28, "Actor", "Currently playing a tree. A very good tree."),
  sketch("Gabriel", 33, "Firefighter", "I make the station's best soup. Competition is low."),
  sketch(
    "Leo",
    24,
    "Animator",
    "I draw cats that walk funny. Looking for someone to walk funny with.",
  ),
  sketch(
    "Marco",
    42,
    "Piano tuner",
    "I'm in a different living room every day. Ask me about the parrots.",
  ),
  sketch("Niels", 37, "Engineer", "Bridges are my thing. Between people too."),
  sketch("Omar", 29, "Barista", "Latte art: I can do a swan. On a good day."),
  sketch("Peter", 51, "Sailor", "Back on land for good, still can't walk past a harbour."),
  sketch(
    "Quinn",
    31,
    "Climbing instructor",
    "I'll hold the rope. That's a promise and a job description.",
  ),
  sketch("Rafael", 34, "Dancer", "Salsa on Fridays, no experience needed."),
  sketch("Stefan", 45, "Baker", "My alarm rings at three. I make up for it with croissants."),
  sketch("Tom", 27, "Forester", "I can name every tree on the way to the cinema."),
  sketch("Wim", 49, "Museum guide", "I get paid to tell stories about paintings. Lucky me."),
  sketch("Yusuf", 32, "Architect", "Model maker, tea drinker, collector of small keys."),
  sketch("Aaron", 36, "Veterinarian", "Two cats, both smarter than me."),
];
