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

/** What is seen of a live room: the newest come last. */
export interface RoomScene {
  readonly lines: readonly ChatLine[];
  /** One for each like. */
  readonly likes: readonly Person[];
  readonly viewers: number;
  readonly shares: number;
}

const EMPTY: RoomScene = { lines: [], likes: [], viewers: 0, shares: 0 };

/** The last that has happened in a live room. However much comes at once, it is shown once a frame. */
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

  /** `isJoin`: it tells that somebody has come; nobody has written it. */
  say(message: string, person: Person, isJoin = false): void {
    // Lines that arrive together need names of their own.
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

  /** Whoever comes back later finds what is said then. */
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
