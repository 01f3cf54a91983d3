import { useEffect, useRef, useState } from "react";
import { Animated } from "react-native";
import { Counters } from "../../../model/badgeCounters";
import { CounterTabBar } from "../../../ui/kit/CounterTabBar";
import { Example } from "../Example";

const counters = Object.assign(new Counters(), { likesTab: 4, viewsTab: 1_500, moreTab: 0 });
const counterMapping = { Likes: "likesTab", Views: "viewsTab", More: "moreTab" } as const;

function Bar({ titles }: { readonly titles: readonly string[] }) {
  const [index, setIndex] = useState(0);
  const position = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.timing(position, { toValue: index, duration: 200, useNativeDriver: false }).start();
  }, [index, position]);
  const names = ["Likes", "Views", "More"];
  return (
    <CounterTabBar
      tabs={titles.map((title, tab) => ({ name: names[tab] ?? "", title, params: {} }))}
      index={index}
      position={position}
      onPressTab={(name) => setIndex(names.indexOf(name))}
      counters={counters}
      counterMapping={counterMapping}
      counterAlwaysShow={["Likes"]}
    />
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
