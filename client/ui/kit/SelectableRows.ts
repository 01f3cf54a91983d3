import { DispatcherComponent } from "../../core/DispatcherComponent";
import { Presenter } from "../../core/Presenter";
import { ActionBar, type SelectedEntry } from "./ActionBar";

export type SelectableRow<Item> = Item & { readonly checked: boolean };

export interface SelectionOwner {
  readonly onConfirm?: (entries: SelectedEntry[]) => void;
  readonly onCancel?: (entries: SelectedEntry[]) => void;
  /** The key of the bar's title, which is told the count as `itemsSelected`. */
  readonly actionBarTitle?: string;
}

interface State<Item> {
  readonly rows: readonly SelectableRow<Item>[];
}

/** Which rows of a list are selected. It tells the contextual action bar, wherever that is. */
export class SelectableRows<Item extends object> extends Presenter<State<Item>> {
  /** What it says to the bar and hears from it. */
  readonly line = new DispatcherComponent();

  constructor(
    private items: readonly Item[],
    private readonly owner: () => SelectionOwner,
  ) {
    super({ rows: items.map((item) => ({ ...item, checked: false })) });
  }

  readonly onToggle = (index: number, checked: boolean): void => {
    const { actionBarTitle } = this.owner();
    const { rows } = this.state;
    this.updateItems(rows.map((row, place) => (place === index ? { ...row, checked } : row)));
    if (actionBarTitle) {
      this.line.dispatch(ActionBar.STREAM, ActionBar.EVENT_STATE, { translation: actionBarTitle });
    }
    this.tell(index, checked);
  };

  /** The rows as they would be; `updateItems` shows them. */
  selectAll(): SelectableRow<Item>[] {
    return this.state.rows.map((row) => ({ ...row, checked: true }));
  }

  selectNone(): SelectableRow<Item>[] {
    return this.state.rows.map((row) => ({ ...row, checked: false }));
  }

  updateItems(rows: readonly SelectableRow<Item>[]): void {
    this.change({ rows });
  }

  /** Rows that stay where they were stay selected; what has moved or gone must not be acted on. */
  takeItems(items: readonly Item[]): void {
    const { items: before } = this;
    const { rows } = this.state;
    if (items === before) {
      return;
    }
    this.items = items;
    const isKept = (index: number) =>
      rows[index]?.checked === true && items[index] === before[index];
    this.updateItems(items.map((item, index) => ({ ...item, checked: isKept(index) })));
    for (const [index, { checked }] of rows.entries()) {
      if (checked && !isKept(index)) {
        this.tell(index, false);
      }
    }
  }

  protected override onStart(): void {
    this.untilEnd(
      this.line.register(ActionBar.STREAM, (event, { data }) => {
        const entries = data as SelectedEntry[];
        if (event === ActionBar.EVENT_CONFIRM) {
          this.owner().onConfirm?.(entries);
        } else if (event === ActionBar.EVENT_CANCEL) {
          this.updateItems(this.selectNone());
          this.owner().onCancel?.(entries);
        }
      }),
    );
  }

  private tell(index: number, checked: boolean): void {
    const event = checked ? ActionBar.EVENT_SELECT : ActionBar.EVENT_UNSELECT;
    this.line.dispatch(ActionBar.STREAM, event, { ...this.state.rows[index], checked, id: index });
  }
}
