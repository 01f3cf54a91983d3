import { UnsentTexts } from "../../../api/cache/UnsentTexts";
import { isRefusedWith } from "../../../api/refusals";
import type { Navigation } from "../../../core/Navigation";
import { record } from "../../../model/BaseModel";
import { tell } from "../../common/tell";
import { type SavedTogether, SavedWhenLeft } from "../SavedWhenLeft";

interface Reply {
  /** Null when the server doesn't tell. */
  readonly enabled: boolean | null;
  readonly message: string | null;
}

export interface ReplyKind extends SavedTogether<Reply> {
  /** How it is called in the keys of its texts. */
  readonly name: "hireply" | "likereply" | "notinterestedreply";
  readonly explanation: string;
  /** The key of the text that says that an empty reply can't be switched on. */
  readonly emptyText: string;
}

const nameOf = ({ name }: ReplyKind): string => `settings_${name}`;

/**
 * A reply that is kept on the device until the server has it. The switch is kept as well, or the
 * reply would come back switched off. `enabled` is null if the member hasn't touched the switch.
 */
class BegunReply extends record("BegunReply", () => ({ enabled: Boolean, message: String })) {}

const changesOf = ({ enabled, message }: BegunReply): Partial<Reply> =>
  enabled === null ? { message } : { enabled, message };

/** An automatic reply. What the member has written is kept until the server has it. */
export class ReplyPresenter extends SavedWhenLeft<Reply> {
  private readonly texts: UnsentTexts;
  /**
   * Whether there is something to save. A tap on the text alone turns the
   * switch, but saves nothing.
   */
  private isTouched: boolean;

  constructor(
    navigation: Navigation,
    private readonly kind: ReplyKind,
  ) {
    const texts = new UnsentTexts();
    const begun = texts.getRecord(nameOf(kind), BegunReply);
    super(navigation, kind, begun ? changesOf(begun) : {});
    this.texts = texts;
    this.isTouched = begun !== null;
  }

  protected override get isChanged(): boolean {
    return this.isTouched && super.isChanged;
  }

  readonly turn = (enabled: boolean): void => {
    this.isTouched = true;
    this.set({ enabled });
    this.keep();
  };

  readonly write = (message: string): void => {
    this.isTouched = true;
    this.set({ message });
    this.keep();
  };

  private get begun(): BegunReply | null {
    return this.texts.getRecord(nameOf(this.kind), BegunReply);
  }

  private set begun(begun: BegunReply | null) {
    this.texts.setRecord(nameOf(this.kind), BegunReply, begun);
  }

  /** Adds to what is kept already: that may be on its way to the server just now, and fail. */
  private keep(): void {
    const begun = Object.assign(this.begun ?? new BegunReply(), this.state.changes);
    this.begun = begun.message ? begun : null;
  }

  /** Turns the switch on: a member who is about to write a reply wants it sent. */
  readonly beginToWrite = ({ enabled }: Reply): void => {
    if (enabled === false) {
      this.set({ enabled: true });
    }
  };

  protected override tell(error: unknown): void {
    if (isRefusedWith(error, "ERROR_SETTINGS_EMPTY_MESSAGE")) {
      tell(this.kind.emptyText);
    } else {
      super.tell(error);
    }
  }

  protected override onSaved({ message }: Reply): void {
    this.isTouched = super.isChanged;
    if (this.begun?.message === message) {
      this.begun = null;
    }
  }
}
