// The past of two old friends: long enough to page through, with every kind of notice in its place.

export type TalkNotice =
  | "askedForPhoto"
  | "askedForPrivatePhotos"
  | "askedForProfile"
  | "askedToVerify"
  | "birthday"
  | "gift"
  | "hiReply"
  | "match"
  | "messageBomb"
  | "photo"
  | "photoComment"
  | "photoLike"
  | "photoSuperLike"
  | "photoUploaded"
  | "question"
  | "sticker"
  | "thanksReply"
  | "unlockGranted"
  | "video";

/**
 * One entry of a conversation, from one of its two sides. The long talk below and the list in
 * `everyItem` are both made of these, so a change here reaches both.
 */
export interface TalkLine {
  by: "me" | "other";
  /**
   * Empty for the notices that the service words itself, as `act` makes them; other notices bring
   * their own text, such as the comment on a photo.
   */
  text: string;
  notice?: TalkNotice;
}

/**
 * Leaves `notice` out altogether when there is none instead of setting it to undefined. The two
 * differ for code that lists the keys or spreads a line over another object, where an undefined
 * value would overwrite what was there.
 */
const other = (text: string, notice?: TalkNotice): TalkLine =>
  notice ? { by: "other", text, notice } : { by: "other", text };
/**
 * The same for the opposite side. `act` needs no counterpart: the notices without text in this
 * talk all come from `other`.
 */
const me = (text: string, notice?: TalkNotice): TalkLine =>
  notice ? { by: "me", text, notice } : { by: "me", text };
/** A notice that the service tells in words of its own. */
const act = (notice: TalkNotice): TalkLine => ({ by: "other", text: "", notice });

/**
 * The lines carry no time, so their place in the array is all that orders them, oldest first. Many
 * answer what stands just before: the thanks follow the `photoLike`, and `photoUploaded` follows
 * the promise to take a photo, so a line moved or put in between can break the sense. `gift`
 * appears twice, once from each side. Unlike the record in `everyItem`, nothing here makes the
 * compiler ask for a new kind of notice; it has to be worked into the talk by hand.
 */
export const longTalk: TalkLine[] = [
  other("Hi!"),
  me("Hi! I am on the road today and will write properly tonight.", "hiReply"),
  act("photoLike"),
  me("Thank you for the like! Tell me which photo is your best.", "thanksReply"),
  other("Where is that? The light is beautiful.", "photoComment"),
  me("On the dyke behind my parents' house. I was supposed to help with the fence."),
  other("The fence can wait. The light can't."),
  me("That is exactly what I told my father."),
  act("match"),
  other("Look at that. We like each other, officially."),
  me("Should we sign something?"),
  other("A sticker", "sticker"),
  me("Is that you in the morning?"),
  other("In the morning I look more like the sloth."),
  act("askedForProfile"),
  me("There. Three whole sentences about myself."),
  other("I read them twice. You collect lost gloves?"),
  me("Only single ones. Somebody has to."),
  other("How many do you have?"),
  me("Forty-one. The left ones are winning."),
  other("I have so many questions. Let me begin with one of yours."),
  other("I thought about this one for an hour. An hour!", "question"),
  me("I knew there was something about you."),
  act("askedForPrivatePhotos"),
  me("Ask me again after the second coffee."),
  other("You can see my private photos now.", "unlockGranted"),
  me("The one with the accordion! May I ask something?"),
  other("One thing."),
  me("Does it bite?"),
  other("Only in B flat."),
  act("askedForPhoto"),
  me("I will take one with a glove."),
  act("photoUploaded"),
  me("You dyed your hair for the concert?"),
  other("It was the lighting. I wish I were that brave."),
  other("For the bravest glove collector I know", "gift"),
  me("He sits on the windowsill now and judges the neighbours."),
  other("As he should."),
  other("Who is up for a coffee in the sun this weekend?", "messageBomb"),
  me("Did you just ask the whole city for coffee?"),
  other("I hoped that you would answer first."),
  me("Then yes. Saturday, three o'clock, the place with the crooked chairs?"),
  other("I will bring a glove so that you recognise me."),
  other("I am here! I took the table by the window.", "photo"),
  me("I see you. You really brought a glove."),
  other("That was the shortest four hours of my life."),
  me("They had to put the chairs on the tables to make us leave."),
  other("And this was my way home.", "video"),
  me("That sunset is showing off."),
  act("photoSuperLike"),
  me("Now you are showing off, too."),
  act("askedToVerify"),
  me("I promise that I am real. Ask my father about the fence."),
  other("How is the fence?"),
  me("Finished! It leans a little. We call it character."),
  act("birthday"),
  me("Happy birthday! Cake or candles?"),
  me("Both, of course", "gift"),
  other("You remembered! This is the best cake that I can't eat."),
  me("There is a real one in my kitchen. It leans a little."),
  other("Character. I am putting on my shoes."),
  me("Bring the accordion."),
  other("You will regret that. See you in twenty minutes!"),
];
