/*
 * Lays out the screen headers and their smaller parts in variants that strain them: long titles,
 * an icon on the right, no arrow, counters of different lengths. Nearly all of it is static, with
 * press handlers that do nothing. The tabbed header alone has state, kept in a component of its
 * own so that a change of tab redraws that example and not the whole section.
 */
import { useState } from "react";
import { Text, View } from "react-native";
import { IconsResources } from "../../../ui/images/IconsResources";
import { ButtonBack } from "../../../ui/kit/ButtonBack";
import { CounterInCircle } from "../../../ui/kit/CounterInCircle";
import { HeaderWithLabel } from "../../../ui/kit/HeaderWithLabel";
import { HeaderWithTabs } from "../../../ui/kit/HeaderWithTabs";
import { HeaderWithTabsItem } from "../../../ui/kit/HeaderWithTabsItem";
import { MainNavigationHeader } from "../../../ui/kit/MainNavigationHeader";
import { NavigationHeader } from "../../../ui/kit/NavigationHeader";
import { ShadowBorder } from "../../../ui/kit/ShadowBorder";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

/**
 * A single word of 30 letters without a space, so it can't wrap between words. Both header kinds
 * get it together with an icon on the right, where the title has the least room.
 */
const LONG_TITLE = "Benachrichtigungseinstellungen";
/**
 * Stands in wherever a header wants a press handler. The "Activity" header passes null instead,
 * together with showBackButton set to false, and the second HeaderWithLabel leaves the handler
 * out.
 */
const doNothing = () => {};
/**
 * Without "as const" the values "row" and "center" would widen to string, which the style type of
 * View doesn't accept.
 */
const row = { flexDirection: "row", alignItems: "center", gap: spacing.x1 } as const;

/**
 * The tab given as selected stays "likes" on each redraw; what onChange reports goes into the text
 * of the first page alone, not back into the header. The counters cover a usual number, zero and
 * one of four digits. Each routeKey names its page, and selectedTab has to match one of them.
 */
function Tabs() {
  // The setter is passed as onChange directly, so the header has to report a number. Until the
  // first change the text shows 0.
  const [selected, setSelected] = useState(0);
  return (
    <View style={{ height: 120 }}>
      <HeaderWithTabs selectedTab="likes" onChange={setSelected} animationEnabled>
        <HeaderWithTabsItem routeKey="likes" label="Likes" counter={12}>
          <Text style={font.body}>Page of the likes, pressed {selected}</Text>
        </HeaderWithTabsItem>
        <HeaderWithTabsItem routeKey="visitors" label="Visitors" counter={0}>
          <Text style={font.body}>Page of the visitors</Text>
        </HeaderWithTabsItem>
        <HeaderWithTabsItem routeKey="matches" label="Matches" counter={1200}>
          <Text style={font.body}>Page of the matches</Text>
        </HeaderWithTabsItem>
      </HeaderWithTabs>
    </View>
  );
}

/**
 * The counters 9, 10, 999 and 1000 lie on both sides of a step in length, from one digit to two
 * and from three to four. Each also serves as its own React key, so a number can't be listed
 * twice.
 */
export default function HeadersSection() {
  return (
    <>
      <Example name="MainNavigationHeader: plain, long with an icon, without the arrow">
        <MainNavigationHeader title="Settings" onBackPress={doNothing} />
        <MainNavigationHeader
          title={LONG_TITLE}
          onBackPress={doNothing}
          rightIcon={<CounterInCircle counter={3} />}
        />
        <MainNavigationHeader title="Activity" onBackPress={null} showBackButton={false} />
      </Example>
      <Example name="NavigationHeader: plain, long with an icon">
        <NavigationHeader label="Gifts" onPressBack={doNothing} />
        <NavigationHeader
          label={LONG_TITLE}
          onPressBack={doNothing}
          iconResource={IconsResources.images.search()}
          iconLabel="Search"
          showBorder={false}
        />
      </Example>
      <Example name="HeaderWithLabel: with and without arrow">
        <HeaderWithLabel headerText="Questions" onPressBack={doNothing} />
        <View style={{ height: spacing.x2 }} />
        <HeaderWithLabel headerText="Questions" shadow={false} />
      </Example>
      <Example name="ButtonBack">
        <View style={{ flexDirection: "row", height: 48 }}>
          <View>
            <ButtonBack onPressBack={doNothing} />
          </View>
          <View>
            <ButtonBack onPressBack={doNothing} colorAndroid={color.brand} />
          </View>
        </View>
      </Example>
      <Example name="HeaderWithTabs">
        <Tabs />
      </Example>
      <Example name="CounterInCircle: 9, 10, 999, 1000">
        <View style={row}>
          {[9, 10, 999, 1000].map((counter) => (
            <CounterInCircle key={counter} counter={counter} />
          ))}
        </View>
      </Example>
      <Example name="ShadowBorder: top and bottom">
        <View style={{ height: 40, marginBottom: spacing.x3, backgroundColor: color.white }}>
          <ShadowBorder position="top" borderOpacity={1} />
          <ShadowBorder position="bottom" borderOpacity={1} />
        </View>
      </Example>
    </>
  );
}
