/*
 * Checks how findFans ranks members by likes and messages. Members are written as digits, so that
 * a whole list fits into a short string and its order can be read off directly.
 */
import { Person } from "../../../model/members";
import { findFans } from "./findFans";
import type { ChatLine } from "./RoomLog";

const OWN_ID = 9;

/** Each digit is a member. */
const people = (ids: string) =>
  [...ids].map((id) => Object.assign(new Person(), { userid: Number(id) }));
const linesOf = (ids: string, isJoin = false): ChatLine[] =>
  people(ids).map((person, id) => ({ id, person, isJoin, message: "", isStreamer: false }));
/**
 * "324" stands for member 3, then 2, then 4.
 */
const read = (found: readonly Person[]) => found.map(({ userid }) => userid).join("");

// In the second row, member 3 has two likes and a message, 3 points. Members 2 and 4 have 2 each,
// so the lower id goes first, and 1 is left with a single point.
test.each<[string, viewers: string, likes: string, written: string, fans: string, others: string]>([
  ["nobody came", "", "", "", "", ""],
  ["who has liked and written most", "1234", "3314", "3224", "324", "1"],
  ["equals stand by their ids", "4321", "", "", "123", "4"],
  ["who never joined counts, too", "", "5", "66", "65", ""],
  ["the streamer's own words make no fan", "1", "", "999", "1", ""],
])("%s", (_name, viewers, likes, written, fans, others) => {
  const summary = findFans({
    ownId: OWN_ID,
    viewers: people(viewers),
    likes: people(likes),
    lines: [...linesOf(written), ...linesOf("77", true)],
  });
  expect([read(summary.fans), read(summary.others)]).toEqual([fans, others]);
  expect([summary.amountViewers, summary.amountLikers]).toEqual([viewers.length, likes.length]);
});
