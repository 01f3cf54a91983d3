import { Turns } from "../core/Turns";
import { isSameText } from "../core/texts/isSameText";
import type { ErrorCode } from "../model/ErrorCode";
import { listOf } from "../model/fieldTypes";
import type { User } from "../model/members";
import {
  type ChosenPhoto,
  type ImporterName,
  Photo,
  PhotoCommentAttempt,
  PhotoLikeAttempt,
  PhotoMultiUploadAttempt,
  type PhotoType,
  PhotoUploadAttempt,
} from "../model/photos";
import { photosIn } from "../model/photosIn";
import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { dropThreads } from "./cache/dropThreads";
import { PersonCache } from "./cache/PersonCache";
import { RuleCache } from "./cache/RuleCache";
import { noteDecision } from "./members/decisions";
import { orWhenTaken } from "./orWhenTaken";
import { perSession } from "./perSession";
import { isRefusedWith, orWhenRefused, orWhenUsedUp } from "./refusals";
import { Session } from "./Session";
import { sendPhotos } from "./sendPhotos";
import { photoCounts } from "./store/slices";
import { UserModule } from "./UserModule";

interface Importer {
  readonly name: ImporterName;
  readonly accessToken: string;
}

const UPLOADS = {
  started: photoCounts.uploadStarted,
  success: photoCounts.uploadSuccess,
  failed: photoCounts.uploadFailed,
};
const IMPORTS = {
  started: photoCounts.importStarted,
  success: photoCounts.importSuccess,
  failed: photoCounts.importFailed,
};

/** The refusals of a photo that the member has already. */
const ALREADY_THERE = [
  "ERROR_UPLOAD_ALREADYUPLOADED",
  "ERROR_UPLOAD_PROFILEPHOTOEXISTS",
] as const satisfies ErrorCode[];

/**
 * Uploads of which no answer has told whether they were stored: by the path of the photo, with the
 * ids of the photos that the member had before.
 */
const unansweredUploads = perSession(() => new Map<string, readonly (string | null)[]>());

const ownPhotos = async (anew = false) => photosIn((await UserModule.getSelf(anew))?.photos);

const newestBut = (older: readonly (string | null)[], photos: readonly Photo[]) =>
  photos
    .filter(({ photoId }) => !older.includes(photoId))
    .sort((a, b) => Number(a.dateAdded) - Number(b.dateAdded))
    .at(-1);

const avatarChoices = perSession((session) => ({ session, turns: new Turns() }));

/** What the member may do depends on their photos. */
async function reloadAfterChange(): Promise<void> {
  await RuleCache.deleteOwnAndPersons();
  await UserModule.getSelf(true);
}

/**
 * If the server has the photo already, an earlier answer may have been lost: the app doesn't show
 * that photo yet, and has to load it.
 */
async function reloadIfStored<Answer>(upload: Promise<Answer>): Promise<Answer> {
  try {
    return await upload;
  } catch (error) {
    if (isRefusedWith(error, ...ALREADY_THERE)) {
      await reloadAfterChange().catch((failure) =>
        console.error("Could not read the member's photos", failure),
      );
    }
    throw error;
  }
}

/** Finds out from the member's photos whether the server has done a change of one of them. */
const hasBecome =
  (photoid: number, isAsWanted: (photo: Photo | undefined, user: User) => boolean) =>
  async (): Promise<boolean> => {
    const user = await UserModule.getSelf(true);
    const photo = photosIn(user?.photos).find(({ photoId }) => Number(photoId) === photoid);
    return user !== null && isAsWanted(photo, user);
  };

/** Notes in a stored profile what the member has asked for: it isn't offered to them again. */
async function markAsked(
  userid: number,
  mark: "hasAskedPrivateAccess" | "hasAskedUploadProfilePhoto",
): Promise<void> {
  const person = await PersonCache.of(userid).update(({ photos }) => {
    if (photos) {
      photos[mark] = true;
    }
  });
  if (!person?.photos) {
    await PersonCache.of(userid).delete();
  }
}

export class PhotoModule extends BaseApiModule {
  // The member's own photos

  static async upload(path: string, type: PhotoType, source: string) {
    const { answers } = await sendPhotos({
      photos: [path],
      isForProfile: () => false,
      send: () => this.uploadFile(path, type, source, false),
      endsWith: () => true,
      counts: UPLOADS,
    });
    return answers[0] ?? null;
  }

  /** Ends early, with the server's refusal, at a photo that the member has already. */
  static async uploadMultiple(photos: readonly ChosenPhoto[]) {
    const { answers, error } = await sendPhotos({
      photos,
      isForProfile: ({ type }) => type === "PROFILE",
      send: ({ path, type, source }, setsAvatar) => this.uploadFile(path, type, source, setsAvatar),
      endsWith: (failure) => isRefusedWith(failure, "ERROR_UPLOAD_ALREADYUPLOADED"),
      counts: UPLOADS,
    });
    const stored = answers.filter((attempt) => attempt?.success);
    return Object.assign(new PhotoMultiUploadAttempt(), {
      success: stored.length > 0,
      photos: stored.flatMap((attempt) => attempt?.photo ?? []),
      error,
    });
  }

  private static async uploadFile(
    path: string,
    type: PhotoType,
    source: string,
    setsAvatar: boolean,
  ): Promise<PhotoUploadAttempt | null> {
    const unanswered = unansweredUploads();
    // If the photos can't be read, the upload goes on without them. But if the member has signed
    // out meanwhile, it fails: the next one must not get the photo.
    const known = await Session.during(() => ownPhotos().catch(() => []));
    const older = unanswered.get(path) ?? known.map(({ photoId }) => photoId);
    const send = () =>
      this._api({
        method: "photo.upload",
        returns: PhotoUploadAttempt,
        types: { type: String, source: String, setavatar: Number, isverified: Number },
        params: { type, source, setavatar: setsAvatar ? 1 : 0, isverified: 0 },
        file: { name: "upload.jpg", path },
        onSuccess: reloadAfterChange,
      });
    const hasCome = async () => {
      unanswered.set(path, older);
      return newestBut(older, await ownPhotos(true)) !== undefined;
    };
    let attempt: PhotoUploadAttempt | null;
    try {
      // A new photo at the server may be another one. So this one is sent again, and refused if the
      // server has it.
      attempt = await reloadIfStored(orWhenTaken(send(), hasCome, send));
    } catch (error) {
      if (!unanswered.has(path) || !isRefusedWith(error, ...ALREADY_THERE)) {
        throw error;
      }
      const photo = newestBut(older, await ownPhotos()) ?? null;
      attempt = Object.assign(new PhotoUploadAttempt(), { success: true, photo });
    }
    unanswered.delete(path);
    return attempt;
  }

  static rawUpload(path: string) {
    return this._api({
      method: "photo.uploadRawPhoto",
      returns: PhotoUploadAttempt,
      file: { name: "upload.jpg", path },
    });
  }

  /** Leaves it to the server to fetch the photos, which takes its time. */
  static import(importer: Importer, type: PhotoType, photos: Photo[], setFirstAsAvatar = false) {
    return this.importFrom(importer, type, photos, { setFirstAsAvatar, immediate: false });
  }

  /** Waits for each photo. */
  static async importOneByOne(importer: Importer, type: PhotoType, photos: readonly Photo[]) {
    const { answers, error } = await sendPhotos({
      photos,
      isForProfile: () => type === "PROFILE",
      send: (photo, setFirstAsAvatar) =>
        this.importFrom(importer, type, [photo], { setFirstAsAvatar, immediate: true }),
      endsWith: () => false,
      counts: IMPORTS,
    });
    const success = answers.some((answer) => answer?.success);
    return Object.assign(new GenericApiSuccessResponse(), { success, error });
  }

  private static importFrom(
    { name: importer, accessToken }: Importer,
    type: PhotoType,
    photos: Photo[],
    { setFirstAsAvatar, immediate }: { setFirstAsAvatar: boolean; immediate: boolean },
  ) {
    const send = () =>
      reloadIfStored(
        this._api({
          method: "user.importPhotos",
          returns: GenericApiSuccessResponse,
          types: {
            importer: String,
            accessToken: String,
            type: String,
            photos: listOf(Photo),
            setFirstAsAvatar: Number,
            immediate: Number,
          },
          params: {
            importer,
            accessToken,
            type,
            photos,
            setFirstAsAvatar: setFirstAsAvatar ? 1 : 0,
            immediate: immediate ? 1 : 0,
          },
          onSuccess: reloadAfterChange,
        }),
      );
    const sendAgain = () =>
      orWhenRefused(send(), [...ALREADY_THERE], () =>
        Object.assign(new GenericApiSuccessResponse(), { success: true }),
      );
    // Sent again only if the server fetches it at once. Otherwise the server wouldn't know it yet,
    // and might fetch it twice.
    return orWhenTaken(send(), async () => immediate, sendAgain);
  }

  static move(photoid: number, type: PhotoType) {
    return this._api({
      method: "photo.move",
      returns: GenericApiSuccessResponse,
      types: { photoid: Number, type: String },
      params: { photoid, type },
      isTaken: hasBecome(photoid, (photo) => photo?.type === type),
      onSuccess: reloadAfterChange,
    });
  }

  static setDescription(photoid: number, description: string) {
    return this._api({
      method: "Photo.updatedescription",
      returns: GenericApiSuccessResponse,
      types: { photoid: Number, description: String },
      params: { photoid, description },
      isTaken: hasBecome(photoid, (photo) => isSameText(photo?.photoDescription, description)),
      onSuccess: () => UserModule.getSelf(true),
    });
  }

  static delete(photoid: number) {
    return this._api({
      method: "photo.delete",
      returns: GenericApiSuccessResponse,
      types: { photoid: Number },
      params: { photoid },
      isTaken: hasBecome(photoid, (photo) => photo === undefined),
      onSuccess: reloadAfterChange,
    });
  }

  static async hasAvatar(): Promise<boolean> {
    return Boolean((await UserModule.getSelf())?.avatar);
  }

  /** Sends one choice after the other, so that the last one stays. */
  static setAvatar(photoid: number) {
    const { session, turns } = avatarChoices();
    return turns.take("avatar", async () => {
      session.check();
      return this._api({
        method: "photo.setAsAvatar",
        returns: GenericApiSuccessResponse,
        types: { photoid: Number },
        params: { photoid },
        isTaken: hasBecome(photoid, (_, { avatar }) => Number(avatar?.photoId) === photoid),
        onSuccess: reloadAfterChange,
      });
    });
  }

  // Photos of others

  static async like(userid: number, photoid: number) {
    const call = this._api({
      method: "photo.like",
      returns: PhotoLikeAttempt,
      types: { photoid: Number },
      params: { photoid },
    });
    const attempt = await Session.during(() =>
      orWhenRefused(call, "ERROR_PHOTOLIKE_NOT_ALLOWED", async () => {
        await RuleCache.persons.of(userid).delete();
        return PhotoLikeAttempt.fromJson({ success: false });
      }),
    );
    if (attempt?.likedUser) {
      await noteDecision(userid, "LIKE", attempt.relation);
    } else if (attempt?.success) {
      await PersonCache.of(userid).delete();
    }
    return attempt;
  }

  static comment(userid: number, photoid: number, message: string) {
    const attempt = this._api({
      method: "photo.comment",
      returns: PhotoCommentAttempt,
      types: { userid: Number, photoid: Number, message: String },
      params: { userid, photoid, message },
      // The comment stands in the conversation of the two, and may begin it.
      onSuccess: async () => {
        await dropThreads([userid]);
        await PersonCache.of(userid).delete();
      },
    });
    return orWhenUsedUp(
      attempt,
      "ERROR_MESSAGE_DAILYLIMIT",
      PhotoCommentAttempt.fromJson({ success: false, chatLimitReached: true }),
    );
  }

  static requestPrivateAccess(userid: number) {
    return this._api({
      method: "photo.requestprivateaccess",
      returns: GenericApiSuccessResponse,
      types: { userid: Number },
      params: { userid },
      onSuccess: () => markAsked(userid, "hasAskedPrivateAccess"),
    });
  }

  static askToUploadProfilePhoto(userid: number) {
    return this._api({
      method: "Photo.requestUploadProfilePhoto",
      returns: GenericApiSuccessResponse,
      types: { userid: Number },
      params: { userid },
      onSuccess: () => markAsked(userid, "hasAskedUploadProfilePhoto"),
    });
  }
}
