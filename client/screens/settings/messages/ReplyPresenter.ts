import { UnsentText } from "../../../api/cache/UnsentText";
import { isRefusedWith } from "../../../api/refusals";
import type { Navigation } from "../../../core/Navigation";
import { tell } from "../../common/tell";
import { type SavedTogether, SavedWhenLeft } from "../SavedWhenLeft";

export interface Reply {
  /** Null when the server doesn't tell. */
  readonly enabled: boolean | null;
  readonly message: string | null;
}

export interface ReplyKind extends SavedTogether<Reply> {
  /** Its part in the names of the texts. */
  readonly name: "hireply" | "likereply" | "notinterestedreply";
  readonly explanation: string;
  /** Tells that a reply that is on needs a text. */
  readonly emptyText: string;
}

/** An automatic reply. Its text is kept until the server has it. */
export class ReplyPresenter extends SavedWhenLeft<Reply> {
  private readonly unsent: UnsentText;
  /** Only what the member does themselves is saved, not what follows from a tap on the text. */
  private isTouched: boolean;

  constructor(
    navigation: Navigation,
    private readonly kind: ReplyKind,
  ) {
    const unsent = new UnsentText(`settings_${kind.name}`);
    const { text } = unsent;
    super(navigation, kind, text ? { message: text } : {});
    this.unsent = unsent;
    this.isTouched = text !== "";
  }

  protected override get isChanged(): boolean {
    return this.isTouched && super.isChanged;
  }

  readonly turn = (enabled: boolean): void => {
    this.isTouched = true;
    this.set({ enabled });
  };

  readonly write = (message: string): void => {
    this.isTouched = true;
    this.unsent.text = message;
    this.set({ message });
  };

  /** Who is about to write a reply wants it sent. */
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
    if (this.unsent.text === message) {
      this.unsent.text = "";
    }
  }
}
