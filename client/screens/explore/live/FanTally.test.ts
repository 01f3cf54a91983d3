/*
 * Checks how the summary of a stream ranks members, with short strings of digits in place of
 * people. Each digit among the likes or messages is one event by that member, so a repeated digit
 * means more points.
 */
import { Person } from "../../../model/members";
import { FanTally } from "./FanTally";

const OWN_ID = 9;

/** Each digit is a member. */
const people = (ids: string) =>
  [...ids].map((id) => Object.assign(new Person(), { userid: Number(id) }));
const read = (found: readonly Person[]) => found.map(({ userid }) => userid).join("");

// In the second row member 3 has two likes and a message, 2 has two messages, 4 has one of each
// and 1 has one like. That makes 3, 2, 2 and 1 points, and the tie goes to the lower id: "324",
// then "1".
test.each<[string, viewers: string, likes: string, written: string, fans: string, others: string]>([
  ["a stream without viewers has no fans", "", "", "", "", ""],
  [
    "the fans are the three members who have liked and written most",
    "1234",
    "3314",
    "3224",
    "324",
    "1",
  ],
  ["equal fans stand in the order of their ids", "4321", "", "", "123", "4"],
  ["members count as fans even if their arrival was missed", "", "5", "66", "65", ""],
  ["the streamer's own messages don't count", "1", "", "999", "1", ""],
])("%s", (_name, viewers, likes, written, fans, others) => {
  const tally = new FanTally(OWN_ID);
  people(likes).forEach(tally.onLike);
  people(written).forEach(tally.onMessage);
  const summary = tally.summarize(people(viewers));
  expect([read(summary.fans), read(summary.others)]).toEqual([fans, others]);
  expect([summary.amountViewers, summary.amountLikers]).toEqual([viewers.length, likes.length]);
});
