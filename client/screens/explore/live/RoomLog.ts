import { Presenter } from "../../../core/Presenter";
import type { Person } from "../../../model/members";

const SHOWN_LINES = 4;
const SHOWN_LIKES = 10;
const FRAME_MS = 16;

export interface ChatLine {
  readonly id: number;
  readonly message: string;
  readonly person: Person;
  readonly isStreamer: boolean;
}

/** The part of a live room that is shown. The newest messages and likes come last. */
export interface RoomScene {
  readonly lines: readonly ChatLine[];
  /** One entry for each like. */
  readonly likes: readonly Person[];
  readonly viewers: number;
  readonly shares: number;
}

const EMPTY: RoomScene = { lines: [], likes: [], viewers: 0, shares: 0 };

/**
 * The latest messages and likes in a live room. However many come at once, they are drawn together,
 * once a frame.
 */
export class RoomLog extends Presenter<RoomScene> {
  private next: RoomScene;
  private frame: ReturnType<typeof setTimeout> | null = null;

  constructor(
    private readonly streamerId: number | null,
    start: Partial<RoomScene> = {},
  ) {
    super({ ...EMPTY, ...start });
    this.next = this.state;
  }

  /** `isJoin`: the message says that somebody has come, and isn't their own. */
  say(message: string, person: Person, isJoin = false): void {
    // Messages that arrive in the same millisecond need different ids.
    const { lines } = this.next;
    const id = Math.max(Date.now(), (lines.at(-1)?.id ?? 0) + 1);
    const isStreamer = !isJoin && person.userid === this.streamerId;
    this.update({ lines: [...lines, { id, message, person, isStreamer }].slice(-SHOWN_LINES) });
  }

  like(person: Person): void {
    this.update({ likes: [...this.next.likes, person].slice(-SHOWN_LIKES) });
  }

  share(): void {
    this.update({ shares: this.next.shares + 1 });
  }

  count(viewers: number): void {
    this.update({ viewers });
  }

  /** Forgets messages and likes: whoever comes back sees only newer ones. */
  close(): void {
    clearTimeout(this.frame ?? undefined);
    this.frame = null;
    this.next = { ...this.next, lines: [], likes: [] };
    this.change(this.next);
  }

  private update(part: Partial<RoomScene>): void {
    this.next = { ...this.next, ...part };
    this.frame ??= setTimeout(() => {
      this.frame = null;
      this.change(this.next);
    }, FRAME_MS);
  }
}
