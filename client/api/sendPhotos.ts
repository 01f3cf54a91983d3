import { isRefusedWith } from "./refusals";
import { Session } from "./Session";

interface Batch<Photo, Answer> {
  readonly photos: readonly Photo[];
  readonly isForProfile: (photo: Photo) => boolean;
  readonly send: (photo: Photo, setsAvatar: boolean) => Promise<Answer | null>;
  /** Tells the failures after which the rest isn't sent. */
  readonly endsWith: (error: unknown) => boolean;
  /** These tell the screens how far the photos have come. */
  readonly counts: { [Count in "started" | "success" | "failed"]: (count: number) => void };
}

interface Sent<Answer> {
  /** One answer for each photo; null for a photo that failed. */
  readonly answers: readonly (Answer | null)[];
  /** The error of the last photo that failed; null when the server gave no reason. */
  readonly error: unknown;
}

/** Refusals of a photo that the member has chosen badly: they aren't worth a line in the log. */
const isExpected = (error: unknown) =>
  isRefusedWith(
    error,
    "ERROR_UPLOAD_ALREADYUPLOADED",
    "ERROR_UPLOAD_PHOTOBLOCKED",
    "ERROR_UPLOAD_PROFILEPHOTOEXISTS",
  );

/** Sends photos one after another; the first profile photo that the server takes is the avatar. */
export async function sendPhotos<Photo, Answer extends { success: boolean | null }>({
  photos,
  isForProfile,
  send,
  endsWith,
  counts,
}: Batch<Photo, Answer>): Promise<Sent<Answer>> {
  const session = Session.current;
  const answers: (Answer | null)[] = [];
  let lastError: unknown = null;
  let hasAvatar = false;
  counts.started(photos.length);
  for (const photo of photos) {
    let answer: Answer | null = null;
    try {
      // Whoever has signed in meanwhile must not get the photos of this member.
      session.check();
      answer = await send(photo, isForProfile(photo) && !hasAvatar);
    } catch (error) {
      if (!session.isCurrent) {
        throw error;
      }
      if (endsWith(error)) {
        // The photos that are never sent count as failed, or the screens would wait for them.
        counts.failed(photos.length - answers.length);
        throw error;
      }
      if (!isExpected(error)) {
        console.error("Could not send a photo", error);
      }
      lastError = error;
    }
    answers.push(answer);
    if (answer?.success) {
      hasAvatar ||= isForProfile(photo);
    }
    if (session.isCurrent) {
      counts[answer?.success ? "success" : "failed"](1);
    }
  }
  return { answers, error: lastError };
}
