import { memo, useContext, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { ButtonBack } from "../../ui/kit/ButtonBack";
import DefaultStyle from "../../ui/theme";
import { Loaded } from "./Loaded";
import { OpenContext } from "./OpenContext";
import { RouteParams } from "./RouteParams";
import type { RouteEntry, ScreenEntry, TabsEntry } from "./routeEntries";
import { StackHeader } from "./StackHeader";
import { StackNavigator } from "./StackNavigator";
import { type LibraryProps, screenNavigation } from "./screenNavigation";
import { TabNavigator } from "./TabNavigator";

const { color, mixin } = DefaultStyle;

interface HeaderProps {
  readonly title?: string;
  readonly onPressBack: () => void;
}

const BackHeader = ({ title = "", onPressBack }: HeaderProps) => (
  <StackHeader title={title}>
    <ButtonBack colorAndroid={mixin.color(color.black, 0.54)} onPressBack={onPressBack} />
  </StackHeader>
);

function ScreenView({ entry, navigation, route }: LibraryProps & { readonly entry: ScreenEntry }) {
  const open = useContext(OpenContext);
  const { key } = route;
  // The same one for the screen's whole life: effects may depend on it.
  const handle = useMemo(() => screenNavigation(navigation, key, open), [navigation, key, open]);
  const params = RouteParams.of(route);
  const { hasHeader, title } = entry.options;
  const header = <BackHeader title={title?.(params)} onPressBack={handle.goBack} />;
  return (
    <View style={styles.page}>
      {hasHeader && header}
      <Loaded chunk={entry.screen} header={!hasHeader && navigation.canGoBack() && header}>
        {(Screen) => <Screen navigation={handle} route={{ name: route.name, params }} />}
      </Loaded>
    </View>
  );
}

function TabsView({ entry, navigation }: LibraryProps & { readonly entry: TabsEntry }) {
  const header = navigation.canGoBack() && <BackHeader onPressBack={navigation.goBack} />;
  return (
    <View style={styles.page}>
      <Loaded chunk={entry.bars} header={header}>
        {(bars) => <TabNavigator entry={entry} bars={bars} />}
      </Loaded>
    </View>
  );
}

/** Draws what stands in the tree of routes: a screen, or a navigator with more of them. */
export const RouteView = memo(function RouteView({
  entry,
  ...props
}: LibraryProps & { readonly entry: RouteEntry }) {
  switch (entry.kind) {
    case "screen":
      return <ScreenView entry={entry} {...props} />;
    case "stack":
      return <StackNavigator routes={entry.routes} />;
    case "tabs":
      return <TabsView entry={entry} {...props} />;
  }
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
});
