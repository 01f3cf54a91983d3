/*
 * Sells and launches message bombs, and tells the client how far the last one has come. Stage and
 * waiting time are read from the world at each call, and nothing is kept here. Sending goes
 * through the text check, then the obstacles, then the payment, so a member who can't send now
 * isn't charged.
 */
import { type Methods, method } from "../api/method";
import { bombTexts } from "../catalogue/talk";
import type * as Records from "../records";
import type { Account } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";

const states = { sent: 23, noPhoto: 25, photoIsChecked: 26, isPending: 27, mustWait: 28 };

/** Why no bomb can be sent now, as the client's number for it. */
function obstacle(world: World, me: Account): number | null {
  // The first obstacle found is the one reported: a member without a profile photo who must also
  // wait gets 25, not 28.
  if (!world.photos.hasProfilePhoto(me)) {
    return states.noPhoto;
  }
  if (world.photos.isAvatarModerated(me)) {
    return states.photoIsChecked;
  }
  if (world.messageBombs.stage(me) === "MODERATING") {
    return states.isPending;
  }
  return world.messageBombs.secondsToWait(me) > 0 ? states.mustWait : null;
}

export const messageBombMethods: Methods = {
  "Messages.getMessageBombStatus": method({}, ({ world, me }): Records.MessageBombStatus => {
    const stage = world.messageBombs.stage(me);
    // Without a stage the field is left out altogether, not sent as null.
    return {
      ...(stage ? { messagebombStatus: stage } : {}),
      messagebombWaitingTimeLeft: world.messageBombs.secondsToWait(me),
    };
  }),

  "Messages.getMessageBombSuggestions": method({}, ({ me }): Records.MessageBombSuggestion[] =>
    me.isAlone ? [] : bombTexts.map((text, index) => ({ value: String(index + 1), text })),
  ),

  "Messages.sendMessageBomb": method(
    {
      trigger: "text",
      message: "text",
      custom: "number",
      checkAvatar: "number?",
      checkBombStatus: "number?",
    },
    ({ world, me, params }): Records.MessageBombBuyAttempt => {
      const { messageBombs, shop } = world;
      const text = messageBombs.check(params.message, params.custom === 1);
      // A function and not a ready answer, because stage and waiting time are read when it is
      // called. After a launch they already describe the new bomb.
      const answer = (state: number): Records.MessageBombBuyAttempt => ({
        state,
        success: state === states.sent,
        status: messageBombs.stage(me) ?? "",
        messageBombTimeLeft: messageBombs.secondsToWait(me),
      });
      const reason = obstacle(world, me);
      if (reason !== null) {
        return answer(reason);
      }
      // The launch is handed to the shop as a callback, which ties it to the charge. If the charge
      // throws, the sent answer is never reached.
      shop.charge(me, productIds.messageBomb, "", () => messageBombs.launch(me, text));
      return answer(states.sent);
    },
  ),
};
