import { sharedQuestionRecord } from "../answers/questions";
import { refuse } from "../api/refusal";
import type { Question } from "../catalogue/questions";
import type { Account, Member, Photo } from "./members";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const COMMENT_LETTERS = 500;

/** The things for which a member can ask another one. */
const requests = {
  photo: {
    fact: "hasAskedProfilePhoto",
    kind: "askphoto",
    notice: noticeKinds.askedForPhoto,
  },
  profile: {
    fact: "hasAskedInformation",
    kind: "askprofile",
    notice: noticeKinds.askedForProfile,
  },
} as const;

/**
 * Small acts towards another member: each leaves a notice in the thread and a line in the activity.
 */
export class Gestures {
  constructor(private readonly world: World) {}

  /** Likes a photo, and its owner with it; false when the likes of the day are used up. */
  likePhoto(me: Account, owner: Member, photo: Photo): boolean {
    const { relations, limits, threads, activity } = this.world;
    if (relations.of(me, owner).likedPhotos.has(photo.id)) {
      return true;
    }
    if (!limits.canLike(me) || !relations.like(me, owner)) {
      return false;
    }
    const { likedPhotos } = relations.of(me, owner);
    relations.record(me, owner, { likedPhotos: new Set([...likedPhotos, photo.id]) });
    activity.add(owner, { kind: "photolike", from: me, photoId: photo.id });
    threads.send(me, owner, {
      notice: noticeKinds.photoLike,
      options: this.photoOptions(photo),
    });
    return true;
  }

  /** Super-likes a photo: its owner gets to know at once. */
  superLikePhoto(me: Account, owner: Member, photo: Photo): void {
    const { relations, threads, activity } = this.world;
    const { likedPhotos, superLikedPhotos } = relations.of(me, owner);
    relations.record(me, owner, {
      likedPhotos: new Set([...likedPhotos, photo.id]),
      superLikedPhotos: new Set([...superLikedPhotos, photo.id]),
    });
    if (relations.of(me, owner).vote !== "YES") {
      relations.like(me, owner);
    }
    activity.add(owner, { kind: "photosuperlike", from: me, photoId: photo.id });
    threads.send(me, owner, {
      notice: noticeKinds.photoSuperLike,
      options: this.photoOptions(photo),
    });
    this.world.partners.receive(me, owner);
  }

  /** Comments on an answer, which goes along so that the two can be compared. */
  commentAnswer(me: Account, other: Member, question: Question, comment: string): void {
    const text = this.takeComment(me, other, comment);
    this.world.activity.add(other, { kind: "question", from: me, questionId: question.id });
    this.world.threads.send(me, other, {
      text,
      notice: noticeKinds.question,
      options: { question: sharedQuestionRecord(me, other, question, other), message: text },
    });
    this.world.partners.receive(me, other);
  }

  /** Comments on a photo, or refuses; a comment counts as a message of the day. */
  commentPhoto(me: Account, owner: Member, photo: Photo, comment: string): void {
    const text = this.takeComment(me, owner, comment);
    this.world.activity.add(owner, { kind: "photocomment", from: me, photoId: photo.id });
    this.world.threads.send(me, owner, {
      text,
      notice: noticeKinds.photoComment,
      options: { message: text, ...this.photoOptions(photo), isDeleted: false },
    });
    this.world.partners.receive(me, owner);
  }

  /** Writes to somebody about their live stream. */
  commentStream(me: Account, streamer: Member, comment: string): void {
    this.world.threads.send(me, streamer, { text: this.takeComment(me, streamer, comment) });
    this.world.partners.receive(me, streamer);
  }

  /** Asks once; asking again changes nothing. */
  askFor(me: Account, other: Member, wish: keyof typeof requests): void {
    const { fact, kind, notice } = requests[wish];
    if (this.world.relations.of(me, other)[fact]) {
      return;
    }
    this.world.relations.record(me, other, { [fact]: true });
    this.world.activity.add(other, { kind, from: me });
    this.world.threads.send(me, other, { notice });
  }

  askForPrivatePhotos(me: Account, owner: Member): void {
    if (this.world.relations.of(me, owner).hasAskedPrivateAccess) {
      return;
    }
    this.world.relations.record(me, owner, { hasAskedPrivateAccess: true });
    this.world.activity.add(owner, { kind: "askprivate", from: me });
    this.world.partners.considerRequest(me, owner);
  }

  /** Lets somebody see the private photos. */
  showPrivatePhotos(me: Member, to: Member): void {
    this.world.relations.record(me, to, { givesPrivateAccess: true });
    this.world.relations.record(to, me, { hasAskedPrivateAccess: false });
    this.world.activity.add(to, { kind: "givesprivate", from: me });
  }

  private takeComment(me: Account, to: Member, comment: string): string {
    const text = comment.trim().slice(0, COMMENT_LETTERS);
    if (text === "") {
      refuse(400, "The comment has no text");
    }
    if (!this.world.relations.canMeet(me, to)) {
      refuse(603, "This member can't be contacted");
    }
    if (this.world.limits.isTimedOut(me)) {
      refuse(608, "Not allowed to write now");
    }
    if (!this.world.limits.useMessage(me)) {
      refuse(604, "No messages left today");
    }
    return text;
  }

  private photoOptions({ id, picture }: Photo): Record<string, unknown> {
    return {
      photoID: String(id),
      photoUrlMedium: this.world.pictures.smallerUrl("small", picture),
    };
  }
}
