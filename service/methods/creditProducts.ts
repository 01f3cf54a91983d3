/*
 * Sells what makes a member more visible, and super-likes, and reports what a boost and the
 * spotlight have brought. The purchases end in `world.shop.charge`, which gets the delivery as a
 * callback, so that nothing is delivered before it is paid for; a free super-like skips the
 * charge. The checks come before the charge, as a refusal ends the call at once. The reports only
 * read the world, except that fetching a boost uses up its new viewers.
 */
import { personRecord } from "../answers/people";
import { avatarUrl } from "../answers/photos";
import { type Methods, method } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { Viewer } from "../world/Boosts";
import type { Account, Member } from "../world/members";
import { productIds } from "../world/Shop";
import type { World } from "../world/World";

/** A boost is shown as over for this long. */
const BOOST_REMEMBERED_SECONDS = 86_400;

/** How an attempt to buy ended; each product has numbers of its own for it. */
interface States {
  bought: number;
  toConfirm: number;
  noPhoto: number;
  photoIsChecked: number;
}

const states: Record<number, States> = {
  [productIds.boost]: { bought: 11, toConfirm: 12, noPhoto: 19, photoIsChecked: 20 },
  [productIds.spotlight]: { bought: 3, toConfirm: 4, noPhoto: 1, photoIsChecked: 2 },
  [productIds.firstInSearch]: { bought: 6, toConfirm: 7, noPhoto: 17, photoIsChecked: 18 },
  [productIds.pickMe]: { bought: 14, toConfirm: 15, noPhoto: 21, photoIsChecked: 22 },
};

/** Sells one of the products that make a member more visible. */
const buy = (productId: number) =>
  method(
    { trigger: "text?", confirm: "number", checkAvatar: "number?", announcement: "number?" },
    ({ world, me, params }): Records.BoostBuyAttempt => {
      // The cast hides a missing entry from the compiler: a product sold through `buy` without a
      // row in `states` would fail here when it is called.
      const { bought, toConfirm, noPhoto, photoIsChecked } = states[productId] as States;
      const refused = (state: number) => ({ state, success: false });
      // The photo is checked before the price is confirmed, so a member who can't buy yet isn't
      // asked to agree to a price.
      if (!world.photos.hasProfilePhoto(me)) {
        return refused(noPhoto);
      }
      if (world.photos.isAvatarModerated(me)) {
        return refused(photoIsChecked);
      }
      const isFirst = world.discovery.firstPlace(me).until > world.clock.now();
      if (productId === productIds.firstInSearch && isFirst) {
        refuse(530, "Already the first in search");
      }
      if (params.confirm !== 1) {
        return refused(toConfirm);
      }
      // The product starts inside the callback. If credits are missing, `charge` refuses and the
      // lines below aren't reached, but the purchase can still be completed on the paywall.
      world.shop.charge(me, productId, "", () => world.shop.start(me, productId));
      const upsell = world.shop.upsell(me, productId);
      return { state: bought, success: true, ...(upsell ? { upsell } : {}) };
    },
  );

const viewerRecord = (world: World, { member }: Viewer): Records.BoostUser => ({
  userId: member.id,
  avatar: avatarUrl(world, member),
});

/** Visits, likes and messages since the boost began, the latest first. */
function boostActivity(world: World, me: Account, since: number) {
  const { relations, threads } = world;
  const found = (type: string, user: Member, at: number) => ({ type, user, at });
  // The relation is read from the other member towards `me`. The other direction would list the
  // member's own visits and likes.
  const visits = relations
    .from(me, ({ visitedAt }) => visitedAt >= since)
    .map((from) => found("VISITOR", from, relations.of(from, me).visitedAt));
  const likes = relations
    .from(me, ({ vote, votedAt }) => vote === "YES" && votedAt >= since)
    .map((from) => found("LIKE", from, relations.of(from, me).votedAt));
  // Each conversation gives at most one entry, its latest message from the other. Three messages
  // since the start count once, and threads in which only `me` wrote drop out.
  const messages = threads.inbox(me).flatMap((from) =>
    threads
      .messages(me, from)
      .filter((message) => message.from === from && message.at >= since)
      .slice(-1)
      .map(({ at }) => found("MESSAGE", from, at)),
  );
  return [...visits, ...likes, ...messages]
    .filter(({ user }) => relations.canMeet(me, user))
    .sort((a, b) => b.at - a.at || b.user.id - a.user.id);
}

/** Uses the free super-like if there is one, else credits. */
function payForSuperLike(
  world: World,
  me: Account,
  productId: number,
  itemId: number,
  deliver: () => void,
  more: () => Record<string, unknown>,
): void {
  // A free super-like is delivered at once, and `more` isn't called. It is needed only for the
  // details that go with a refusal.
  if (me.freeSuperLikes > 0) {
    me.freeSuperLikes--;
    deliver();
  } else {
    world.shop.charge(me, productId, String(itemId), deliver, more);
  }
}

const superLikeData = method(
  {},
  ({ me }): Records.SuperLikeData => ({
    hasFree: me.freeSuperLikes > 0,
  }),
);

export const creditProductMethods: Methods = {
  "boost.add": buy(productIds.boost),
  "spotlight.add": buy(productIds.spotlight),
  "Payment.addFirstInSearch": buy(productIds.firstInSearch),
  "game.pickMe": buy(productIds.pickMe),

  "boost.getBoostAssignments": method({}, ({ world, me }): Records.BoostAssignments => {
    const viewers = world.boosts.viewers(me);
    const isBoost = world.boosts.isRunning(me);
    // With a boost that ended at 1,000, this holds until 87,399 and fails from 87,400 on. A boost
    // that still runs counts as recent too, so `endTime` is also sent while it lasts.
    const isRecent = me.boostUntil > world.clock.now() - BOOST_REMEMBERED_SECONDS;
    return {
      isEnabled: true,
      isBoost,
      wasBoost: !isBoost && isRecent,
      seenYouCounter: viewers.length,
      ...(isRecent ? { endTime: String(me.boostUntil) } : {}),
      users: viewers.map((viewer) => viewerRecord(world, viewer)),
    };
  }),

  "boost.fetch": method({}, ({ world, me }): Records.BoostFetchResponse => {
    const count = world.boosts.viewers(me).length;
    // Taking uses the new viewers up, so the next poll brings others. The total above still counts
    // everybody.
    const fresh = world.boosts.takeNewViewers(me);
    return {
      isBoost: world.boosts.isRunning(me),
      seeingMeTotalCounter: count,
      seeingMeStartCounter: count,
      seeingMeUsersStartCounter: fresh.length,
      seeingMeUsers: fresh.map((viewer) => viewerRecord(world, viewer)),
    };
  }),

  "boost.getActivity": method({}, ({ world, me }): Records.BoostActivityResponse[] => {
    const since = world.boosts.since(me);
    // Null means that there is no boost to report on, so there is no time from which to count.
    if (since === null) {
      return [];
    }
    return boostActivity(world, me, since).map(({ type, user, at }) => ({
      activityid: `${type.toLowerCase()}-${user.id}-${at}`,
      type,
      dateadd: String(at),
      user: personRecord(world, me, user),
    }));
  }),

  "superLike.getData": superLikeData,
  "superLike.getPhotoData": superLikeData,

  "superLike.superLike": method(
    { userid: "number", referrer: "text?" },
    ({ world, me, params }): Records.SuperLikePersonBuyAttempt => {
      const { relations } = world;
      const other = relations.reach(me, params.userid);
      if (other === me || other.isHelpdesk) {
        refuse(411, "This member can't be liked");
      }
      // A function and not a value, because the tokens have to be read after the like. In the
      // refusal `hasLiked` is evaluated first, so `relation` already includes the new vote.
      const relation = () => relations.tokens(me, other);
      // Someone who is super-liked already costs nothing again, neither credits nor a free
      // super-like.
      if (!relations.of(me, other).isSuperLike) {
        const deliver = () => relations.superLike(me, other);
        // Without credits it is at least a like.
        payForSuperLike(world, me, productIds.superLike, other.id, deliver, () => ({
          hasLiked: relations.like(me, other),
          relation: relation(),
        }));
      }
      return { success: true, hasLiked: true, relation: relation() };
    },
  ),

  "photo.superlike": method(
    { photoid: "number", referrer: "text?" },
    ({ world, me, params }): Records.SuperLikePhotoBuyAttempt => {
      const { owner, photo } = world.photos.visible(me, params.photoid);
      if (owner === me) {
        refuse(610, "No such photo");
      }
      // `vote` keeps the value from before the super-like, for the comparison at the end.
      const { superLikedPhotos, vote } = world.relations.of(me, owner);
      if (!superLikedPhotos.has(photo.id)) {
        const deliver = () => world.gestures.superLikePhoto(me, owner, photo);
        payForSuperLike(world, me, productIds.photoSuperLike, photo.id, deliver, () => ({}));
      }
      // True only if this call turned the vote into a yes. If it was "YES" before, the result is
      // false, and it is also false if it still isn't "YES" now.
      const hasProfileLiked = vote !== "YES" && world.relations.of(me, owner).vote === "YES";
      return { success: true, hasSuperLiked: true, hasLiked: true, hasProfileLiked };
    },
  ),

  "Spotlight.get": method({}, ({ world, me }): Records.SpotlightItem[] => {
    const places = world.shop.spotlightPlaces().flatMap(({ id, memberId }) => {
      const member = world.member(memberId);
      // Places of members who no longer exist or can't be met are left out. The member's own place
      // is always shown, whatever `canMeet` says about oneself.
      const isShown = member && (member === me || world.relations.canMeet(me, member));
      return isShown ? [{ spotlightId: id, user: personRecord(world, me, member) }] : [];
    });
    // An empty list is never sent: if no place is left after the filter, the call is refused with
    // 650.
    return places.length > 0 ? places : refuse(650, "Nobody is in the spotlight");
  }),
};
