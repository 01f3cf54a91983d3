import type { ScreenOptions } from "../../core/ScreenOptions";
import { Utils } from "../../core/Utils";
import {
  type NavigatorProps,
  withMappedNavigationPropsWithStatusBar,
} from "../../core/withMappedNavigationPropsWithStatusBar";
import type { TabBarProps } from "../../ui/kit/TabBarProps";
import { Chunk, type Load } from "./Chunk";

export interface ScreenEntry {
  readonly kind: "screen";
  readonly screen: Chunk<NavigatorProps>;
  readonly options: ScreenOptions;
}

export interface TabsEntry {
  readonly kind: "tabs";
  readonly routes: Routes;
  readonly top: Chunk<TabBarProps> | undefined;
  readonly bottom: Chunk<TabBarProps> | undefined;
  readonly mountsAll: boolean;
  /** Only the title counts, where the tabs are a tab themselves. */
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
  load: Load<Props>,
  options: ScreenOptions = {},
): ScreenEntry {
  const mapped = new Chunk<NavigatorProps>(() => {
    const loaded = load();
    return Utils.isPromise(loaded)
      ? loaded.then((Screen) => withMappedNavigationPropsWithStatusBar(Screen))
      : withMappedNavigationPropsWithStatusBar(loaded);
  });
  return { kind: "screen", screen: mapped, options };
}

interface TabsOptions {
  readonly top?: Load<TabBarProps>;
  readonly bottom?: Load<TabBarProps>;
  /** Whether all pages are there from the start; otherwise each comes when it is first shown. */
  readonly mountsAll?: boolean;
  readonly title?: () => string;
}

export function tabs(routes: Routes, options: TabsOptions = {}): TabsEntry {
  const { top, bottom, mountsAll = false, title } = options;
  return {
    kind: "tabs",
    routes,
    top: top && new Chunk(top),
    bottom: bottom && new Chunk(bottom),
    mountsAll,
    options: { title },
  };
}

export const stack = (routes: Routes): StackEntry => ({ kind: "stack", routes });

/** Starts loading what the entry shows first, so that it is there when the member arrives. */
export function preload(entry: RouteEntry): void {
  if (entry.kind === "screen") {
    entry.screen.get();
    return;
  }
  if (entry.kind === "tabs") {
    entry.top?.get();
    entry.bottom?.get();
  }
  const [first] = Object.values(entry.routes);
  if (first) {
    preload(first);
  }
}
