/*
 * Remembers the name of the shown tab and derives from it the index that bars and pages follow. A
 * press on a bar and a swipe both end in `setShown`, so they work on the same state.
 */
import { type ReactNode, useState } from "react";
import { Utils } from "../../core/Utils";
import { PageLayer, PageLayers } from "../../platform/PageLayer";
import { PartOfPage } from "./PartOfPage";
import { SwipedPages } from "./SwipedPages";
import { type TabBars, TabFrame } from "./TabFrame";

interface Tab {
  readonly name: string;
  readonly title: string;
  readonly page: ReactNode;
}

interface Props extends TabBars {
  readonly tabs: readonly Tab[];
}

/**
 * One object for all tabs, so `params` stays identical from render to render.
 */
const NO_PARAMS = {};

/**
 * Tabs within one screen. All pages are built at the start, and the first one is shown. On iOS a
 * swipe changes the page, too.
 */
export function Tabs({ tabs, ...bars }: Props) {
  const [shown, setShown] = useState(tabs[0]?.name);
  // Looking the name up each time keeps the same page shown when tabs are added or moved. If its
  // tab is gone, -1 becomes 0 and the first page shows.
  const index = Math.max(
    0,
    tabs.findIndex(({ name }) => name === shown),
  );
  // The key is set here because the layers below read it back as `page.key`.
  const pages = tabs.map(({ name, page }, place) => (
    <PartOfPage key={name} isShown={place === index}>
      {page}
    </PartOfPage>
  ));
  return (
    <TabFrame
      {...bars}
      tabs={tabs.map(({ name, title }) => ({ name, title, params: NO_PARAMS }))}
      index={index}
      onPressTab={setShown}
    >
      {Utils.isIos() ? (
        <SwipedPages pages={pages} index={index} onSwipe={(place) => setShown(tabs[place]?.name)} />
      ) : (
        <PageLayers>
          {pages.map((page, place) => (
            <PageLayer key={page.key} isShown={place === index}>
              {page}
            </PageLayer>
          ))}
        </PageLayers>
      )}
    </TabFrame>
  );
}
