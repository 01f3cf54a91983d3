/*
 * Lets members find, enter, leave and open live streams, and act inside them. The rooms of the
 * world hold who streams and who watches; the methods here find the streamer, check that the
 * member may act, and pass the act on. Likes, shares and messages need a member who is already
 * inside the room. Somebody outside gets the answer that the stream has ended, while broken rules
 * end in a refusal.
 */
import { notDone, ok } from "../answers/results";
import { shareRecord, specialStoryRecord } from "../answers/stories";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import type { World } from "../world/World";
import { memberOfStory } from "./explore";

const ROOM_MESSAGE_LETTERS = 300;
const STORIES_LIMIT = 50;

const over = notDone("This live stream has ended.");

/**
 * The client names a stream by the streamer's id when the member streams or shares, and otherwise
 * by its story.
 */
const streamerOf = (world: World, me: Account, identifier: string): Member =>
  /^\d+$/.test(identifier)
    ? world.relations.reach(me, Number(identifier))
    : memberOfStory(world, me, identifier);

/**
 * Builds a method for an act that needs nothing but the stream's identifier. The act runs only for
 * a member inside the room, so the callbacks needn't check that themselves.
 */
const inRoom = (act: (world: World, me: Account, streamer: Member) => void) =>
  method({ identifier: "text" }, ({ world, me, params }) => {
    // "4711" is all digits and is looked up as member 4711, while "s4711" is looked up as a story.
    const streamer = streamerOf(world, me, params.identifier);
    if (!world.rooms.isInside(me, streamer)) {
      return over;
    }
    act(world, me, streamer);
    return ok;
  });

export const liveStreamMethods: Methods = {
  "Explore.getLiveStories": method(
    { amount: "number", withPhotos: "flag?" },
    ({ world, me, params }): Records.Story[] =>
      world.rooms
        .streamers()
        .filter((streamer) => streamer !== me && world.relations.canMeet(me, streamer))
        .slice(0, Math.min(params.amount, STORIES_LIMIT))
        .map((streamer) => specialStoryRecord(world, me, streamer, "live")),
  ),

  "Explore.liveStreamComment": method(
    { identifier: "text", userId: "number", message: "text" },
    ({ world, me, params }): Records.PhotoCommentAttempt => {
      const streamer = memberOfStory(world, me, params.identifier);
      // The story must belong to the member whom the client names, so a comment can't land with
      // somebody else when the two don't match.
      if (streamer === me || streamer.id !== params.userId) {
        refuse(410, "This member has left");
      }
      world.gestures.commentStream(me, streamer, params.message);
      // The story is skipped after the comment, so a comment that fails with an error leaves the
      // story where it was.
      world.stories.skip(me, streamer);
      return { success: true, chatLimitReached: false };
    },
  ),

  "Explore.startViewingLiveStream": method({ identifier: "text" }, ({ world, me, params }) => {
    const streamer = streamerOf(world, me, params.identifier);
    return world.rooms.startViewing(me, streamer) ? ok : over;
  }),

  "Explore.stopViewingLiveStream": method({ identifier: "text" }, ({ world, me, params }) => {
    world.rooms.stopViewing(me, streamerOf(world, me, params.identifier));
    return ok;
  }),

  "Explore.likeLiveStream": inRoom((world, me, streamer) => world.rooms.act(me, streamer, "like")),

  "Explore.sharedLiveStream": inRoom((world, me, streamer) =>
    world.rooms.act(me, streamer, "share"),
  ),

  "Explore.sendLiveStreamMessage": method(
    { identifier: "text", message: "text" },
    ({ world, me, params }) => {
      const streamer = streamerOf(world, me, params.identifier);
      // Blanks go before the cut, so they don't use up the limit: ten spaces and 300 letters keep
      // all 300 letters.
      const text = params.message.trim().slice(0, ROOM_MESSAGE_LETTERS);
      if (text === "") {
        refuse(400, "The message has no text");
      }
      // The text is checked before the room, so a blank message is refused with 400 even when the
      // stream has ended. The timeout comes last and concerns only members inside.
      if (!world.rooms.isInside(me, streamer)) {
        return over;
      }
      if (world.limits.isTimedOut(me)) {
        refuse(608, "Not allowed to write now");
      }
      world.rooms.act(me, streamer, "message", text);
      // The streamer's side is asked to answer only once the message has been passed to the room.
      world.partners.answerInRoom(streamer);
      return ok;
    },
  ),

  "Explore.startLiveStream": method({}, ({ world, me }): Records.ExploreStartLiveStreamResponse => {
    // A member in a timeout is refused before a room exists, so there is nothing to close again.
    if (world.limits.isTimedOut(me)) {
      refuse(608, "Not allowed to stream now");
    }
    world.rooms.open(me);
    return { success: true, ws: world.rooms.address(me, me), ...shareRecord(world, me) };
  }),

  "Explore.stopLiveStream": method({}, ({ world, me }) => {
    world.rooms.closeRoom(me);
    return ok;
  }),

  "Explore.getCameraType": method({}, (): { defaultType: Records.CameraType } => ({
    defaultType: "CAMERATYPE_FRONT",
  })),
};
