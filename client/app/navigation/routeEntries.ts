import type { ComponentType } from "react";
import type { ScreenOptions } from "../../core/ScreenOptions";
import {
  type NavigatorProps,
  withMappedNavigationPropsWithStatusBar,
} from "../../core/withMappedNavigationPropsWithStatusBar";
import type { TabBars } from "../../ui/kit/TabFrame";
import { Chunk, type Load, onceLoaded } from "./Chunk";

export interface ScreenEntry {
  readonly kind: "screen";
  readonly screen: Chunk<ComponentType<NavigatorProps>>;
  readonly options: ScreenOptions;
}

export interface TabsEntry {
  readonly kind: "tabs";
  readonly routes: Routes;
  readonly bars: Chunk<TabBars>;
  readonly mountsAll: boolean;
  /** If the tabs are themselves a tab of others, only the title counts. */
  readonly options: ScreenOptions;
}

/** Screens on top of each other; the first is always there. */
interface StackEntry {
  readonly kind: "stack";
  readonly routes: Routes;
}

export type RouteEntry = ScreenEntry | TabsEntry | StackEntry;

export interface Routes {
  readonly [name: string]: RouteEntry;
}

export function screen<Props extends object>(
  load: Load<ComponentType<Props>>,
  options: ScreenOptions = {},
): ScreenEntry {
  const mapped = () =>
    onceLoaded(load(), (Screen) => withMappedNavigationPropsWithStatusBar(Screen));
  return { kind: "screen", screen: new Chunk(mapped), options };
}

interface TabsOptions {
  readonly bars: Load<TabBars>;
  /** Whether all pages are there from the start; otherwise each comes when it is first shown. */
  readonly mountsAll?: boolean;
  readonly title?: () => string;
}

export function tabs(routes: Routes, options: TabsOptions): TabsEntry {
  const { bars, mountsAll = false, title } = options;
  return { kind: "tabs", routes, bars: new Chunk(bars), mountsAll, options: { title } };
}

export const stack = (routes: Routes): StackEntry => ({ kind: "stack", routes });
