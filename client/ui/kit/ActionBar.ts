import { Dispatcher, type Payload } from "../../core/Dispatcher";
import { EventHandler } from "../../core/EventHandler";
import { Presenter } from "../../core/Presenter";

const DEFAULT_TITLE = "shared.contextualactionbar_default";

/** A selected row: the fields of its item, with its place in the list as `id`. */
export type SelectedEntry = Payload;

interface State {
  readonly show: boolean;
  readonly itemsSelected: number;
  /** Names the list whose rows are selected: events that carry it are meant for that list. */
  readonly __id__: unknown;
  /** The key of the title. Its text may contain the count, as `itemsSelected`. */
  readonly translation: string;
  readonly hasAll: boolean;
}

const NOTHING_SELECTED: State = {
  show: false,
  itemsSelected: 0,
  __id__: null,
  translation: DEFAULT_TITLE,
  hasAll: false,
};

/** The state of the contextual action bar: which rows are selected in the content below it. */
export class ActionBar extends Presenter<State> {
  static readonly STREAM = "ContextualActionBarStream";
  static readonly EVENT_STATE = "state";
  static readonly EVENT_SELECT = "select";
  static readonly EVENT_UNSELECT = "unselect";
  static readonly EVENT_SELECT_ALL = "selectall";
  static readonly EVENT_CONFIRM = "confirm";
  static readonly EVENT_CANCEL = "cancel";
  static readonly EVENT_TOGGLEALL = "toggleall";
  static readonly EVENT_SHOWN = "shown";
  static readonly EVENT_HIDDEN = "hidden";

  private entries: readonly SelectedEntry[] = [];
  /** Whether an action is on its way: a second press meanwhile would delete the same rows again. */
  private isDecided = false;

  constructor() {
    super(NOTHING_SELECTED);
  }

  onConfirm(confirmType: string): void {
    this.decide(ActionBar.EVENT_CONFIRM, { confirmType });
  }

  readonly onCancel = (): void => this.decide(ActionBar.EVENT_CANCEL);

  onToggleAll(): void {
    this.send(ActionBar.EVENT_TOGGLEALL);
  }

  protected override onStart(): void {
    this.untilEnd(Dispatcher.register(ActionBar.STREAM, this.dispatcherCallback));
    this.untilEnd(EventHandler.addBackAndroidListener(this.onHardwareBackPress));
  }

  private readonly onHardwareBackPress = (): boolean => {
    if (this.state.show) {
      this.onCancel();
    }
    return this.state.show;
  };

  private readonly dispatcherCallback = (event: string, payload: Payload): void => {
    const { __id__ = null, ...fields } = payload;
    const { itemsSelected } = this.state;
    switch (event) {
      case ActionBar.EVENT_STATE:
        this.change(payload);
        return;
      case ActionBar.EVENT_SELECT:
        if (hasId(payload)) {
          this.entries = [...this.entries, fields];
        }
        this.showSelection(itemsSelected + 1, __id__);
        return;
      case ActionBar.EVENT_UNSELECT:
        if (hasId(payload)) {
          this.entries = this.entries.filter(({ id }) => id !== fields.id);
          this.change({ hasAll: false });
        }
        this.showSelection(itemsSelected - 1, __id__);
        return;
      case ActionBar.EVENT_SELECT_ALL:
        this.entries = Object.values(fields) as SelectedEntry[];
        this.change({ hasAll: true });
        this.showSelection(this.entries.length, __id__);
        return;
      case ActionBar.EVENT_CANCEL:
      case ActionBar.EVENT_CONFIRM:
        this.isDecided = false;
        this.showSelection(0, __id__);
    }
  };

  private showSelection(itemsSelected: number, __id__: unknown): void {
    if (itemsSelected <= 0) {
      this.reset();
      return;
    }
    const isNew = this.state.itemsSelected === 0;
    this.change({ show: true, itemsSelected, __id__ });
    if (isNew) {
      this.send(ActionBar.EVENT_SHOWN);
    }
  }

  private reset(): void {
    const { show, __id__ } = this.state;
    this.entries = [];
    this.change(NOTHING_SELECTED);
    if (show) {
      Dispatcher.dispatch(ActionBar.STREAM, ActionBar.EVENT_HIDDEN, { __id__, data: [] });
    }
  }

  private decide(event: string, fields?: Payload): void {
    if (!this.isDecided) {
      this.isDecided = true;
      this.send(event, fields);
    }
  }

  private send(event: string, fields: Payload = {}): void {
    const { __id__ } = this.state;
    Dispatcher.dispatch(ActionBar.STREAM, event, { ...fields, __id__, data: this.entries });
  }
}

/** Whether an event says which row it is about. One without any field only changes the count. */
function hasId(payload: Payload): boolean {
  const isKnown = payload.id != null;
  if (!isKnown && Object.keys(payload).length > 0) {
    console.error('Required parameter "id" is missing in payload object');
  }
  return isKnown;
}
