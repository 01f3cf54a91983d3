import type { MovingValue } from "../../platform/movement";

/** One page of a tab navigator. */
interface Tab {
  /** The name of its route. */
  readonly name: string;
  readonly title: string;
  readonly params: Readonly<Record<string, unknown>>;
}

/** What a tab navigator hands to its bar. */
export interface TabBarProps {
  readonly tabs: readonly Tab[];
  /** The active tab's place in `tabs`. */
  readonly index: number;
  /** The same number, running from one tab to the next while they change. */
  readonly position: MovingValue;
  readonly onPressTab: (name: string) => void;
}
