/*
 * Maps the names of photo calls to handlers that check the parameters, look up the photo for the
 * calling member and pass the change on to the world. Calls that change one's own photos go
 * through photos.find, while liking and commenting go through photos.visible, which also yields
 * the owner. Bad input ends a handler through refuse or refuseByName, so the lines after a check
 * can rely on it. Uploads answer with the record of the new photo, and calls with nothing to
 * report answer with the shared ok.
 */
import { photoRecord } from "../answers/photos";
import { ok } from "../answers/results";
import { type Methods, method, uploadMethod } from "../api/method";
import { isMap } from "../api/parameters";
import { refuse, refuseByName } from "../api/refusal";
import type * as Records from "../records";
import type { Account, Photo, PhotoType } from "../world/members";
import type { World } from "../world/World";

const DESCRIPTION_LETTERS = 500;
/**
 * The wide string type lets includes take any text, while satisfies still makes the compiler
 * reject an entry that isn't a PhotoType.
 */
const photoTypes: readonly string[] = ["PROFILE", "PUBLIC", "PRIVATE"] satisfies PhotoType[];

const isPhotoType = (type: string): type is PhotoType => photoTypes.includes(type);

/**
 * The match is exact, so "PUBLIC" passes and "public" is refused with 400.
 */
const typeOf = (text: string): PhotoType =>
  isPhotoType(text) ? text : refuse(400, "No such type of photo");

/**
 * The uploader fills both member places of photoRecord, because a fresh upload is their own photo.
 */
const stored = (world: World, me: Account, photo: Photo): Records.PhotoUploadAttempt => ({
  success: true,
  photo: photoRecord(world, me, me, photo),
});

export const photoMethods: Methods = {
  "photo.upload": uploadMethod(
    { type: "text", source: "text?", setavatar: "number?", isverified: "number?" },
    ({ world, me, params, file }) => {
      // Only the number 1 makes the upload the avatar; a missing value or 0 leaves the avatar as
      // it is.
      const setsAvatar = params.setavatar === 1;
      return stored(world, me, world.photos.upload(me, file, typeOf(params.type), setsAvatar));
    },
  ),

  "photo.uploadRawPhoto": uploadMethod({}, ({ world, me, file }) =>
    stored(world, me, world.photos.upload(me, file, "PUBLIC", false)),
  ),

  "photo.move": method({ photoid: "number", type: "text" }, ({ world, me, params }) => {
    // The arguments are worked out before move runs, so an unknown type is refused while the photo
    // is still where it was.
    world.photos.move(me, world.photos.find(me, params.photoid), typeOf(params.type));
    return ok;
  }),

  "photo.delete": method({ photoid: "number" }, ({ world, me, params }) => {
    world.photos.delete(me, world.photos.find(me, params.photoid));
    return ok;
  }),

  "photo.setAsAvatar": method({ photoid: "number" }, ({ world, me, params }) => {
    world.photos.setAvatar(me, world.photos.find(me, params.photoid));
    return ok;
  }),

  "Photo.updatedescription": method(
    { photoid: "number", description: "text?" },
    ({ world, me, params }) => {
      const photo = world.photos.find(me, params.photoid);
      // A missing description clears the old one. Trimming comes before the cut, so spaces at the
      // start don't use up any of the 500 places.
      photo.description = (params.description ?? "").trim().slice(0, DESCRIPTION_LETTERS);
      return ok;
    },
  ),

  "photo.like": method({ photoid: "number" }, ({ world, me, params }): Records.PhotoLikeAttempt => {
    const { owner, photo } = world.photos.visible(me, params.photoid);
    // The test for one's own photo comes first, because likePhoto does the liking itself and must
    // not run for it. When likePhoto returns false, the same refusal follows.
    if (owner === me || !world.gestures.likePhoto(me, owner, photo)) {
      refuseByName("ERROR_PHOTOLIKE_NOT_ALLOWED", "This photo can't be liked now");
    }
    return { success: true, likedUser: true, relation: world.relations.tokens(me, owner) };
  }),

  "photo.comment": method(
    { userid: "number", photoid: "number", message: "text" },
    ({ world, me, params }): Records.PhotoCommentAttempt => {
      const { owner, photo } = world.photos.visible(me, params.photoid);
      // The client names both the owner and the photo, and the two must agree: a photo of member 3
      // sent with userid 4 gets 610, as does a comment on one's own photo.
      if (owner === me || owner.id !== params.userid) {
        refuse(610, "No such photo");
      }
      world.gestures.commentPhoto(me, owner, photo, params.message);
      return { success: true, chatLimitReached: false };
    },
  ),

  "photo.requestprivateaccess": method({ userid: "number" }, ({ world, me, params }) => {
    world.gestures.askForPrivatePhotos(me, world.relations.reach(me, params.userid));
    return ok;
  }),

  "Photo.requestUploadProfilePhoto": method({ userid: "number" }, ({ world, me, params }) => {
    world.gestures.askFor(me, world.relations.reach(me, params.userid), "photo");
    return ok;
  }),

  "user.importPhotos": method(
    {
      importer: "text",
      accessToken: "text",
      type: "text",
      photos: "list",
      setFirstAsAvatar: "number?",
      immediate: "number?",
    },
    ({ world, me, params }) => {
      // Entries without a text fullUrl are dropped silently: of three entries with one lacking it,
      // two are imported. The call is refused only when none is left or the importer is unknown.
      const addresses = params.photos.flatMap((photo) =>
        isMap(photo) && typeof photo.fullUrl === "string" ? [photo.fullUrl] : [],
      );
      if (!["FACEBOOK", "INSTAGRAM"].includes(params.importer) || addresses.length === 0) {
        refuse(400, "Nothing to import");
      }
      const setsFirstAsAvatar = params.setFirstAsAvatar === 1;
      world.photos.import(me, addresses, typeOf(params.type), setsFirstAsAvatar);
      // The chat notice is left out only when immediate is 1; a missing value counts as not
      // immediate.
      if (params.immediate !== 1) {
        world.chat.tell(me, "PHOTOIMPORT_COMPLETE");
      }
      return ok;
    },
  ),
};
