/*
 * Shows the counting tab bar with three tabs, with long labels and with a single tab. Each Bar
 * keeps its own active index, while all share the same counters.
 */
import { useState } from "react";
import { Counters } from "../../../model/badgeCounters";
import { CounterTabBar } from "../../../ui/kit/CounterTabBar";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import { TabFrame } from "../../../ui/kit/TabFrame";
import { Example } from "../Example";

const NAMES = ["Likes", "Views", "More"];

const counters = Object.assign(new Counters(), { likesTab: 4, viewsTab: 1_500, moreTab: 0 });
/**
 * Keyed by the tab's name rather than its title, so the German titles find their counts too.
 */
const counterMapping = { Likes: "likesTab", Views: "viewsTab", More: "moreTab" } as const;

/**
 * Made outside Bar: a component created while Bar renders would be a new type each time, and React
 * would mount it anew.
 */
const CountingBar = (props: TabBarProps) => (
  <CounterTabBar
    {...props}
    counters={counters}
    counterMapping={counterMapping}
    counterAlwaysShow={["Likes"]}
  />
);

/**
 * Titles get their names by position, so there can be at most three.
 */
function Bar({ titles }: { readonly titles: readonly string[] }) {
  const [index, setIndex] = useState(0);
  return (
    <TabFrame
      top={CountingBar}
      tabs={titles.map((title, tab) => ({ name: NAMES[tab] ?? "", title, params: {} }))}
      index={index}
      onPressTab={(name) => setIndex(NAMES.indexOf(name))}
    >
      {null}
    </TabFrame>
  );
}

export default function TabBarsSection() {
  return (
    <>
      <Example name="Counts; the second one fades while its tab is active">
        <Bar titles={["Likes", "Views", "More"]} />
      </Example>
      <Example name="Long labels">
        <Bar titles={["Gefällt-mir-Angaben", "Profilbesuche", "Benachrichtigungen"]} />
      </Example>
      <Example name="One tab">
        <Bar titles={["Likes"]} />
      </Example>
    </>
  );
}
