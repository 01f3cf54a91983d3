/*
 * Turns one entry of the route tree into what is drawn for it. A stack entry becomes a nested
 * navigator, while a tabs or screen entry becomes a page with its own navigation handle and, if
 * its options ask for one, a header. The page hands the handle to everything inside it through
 * `PageContext`, then draws its loaded chunk: the tab bars, or the screen with the unwrapped
 * parameters.
 */
import { memo, useContext, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { PageContext, useNavigation } from "../../core/PageContext";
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

interface PageProps extends LibraryProps {
  readonly entry: ScreenEntry | TabsEntry;
}

function Page({ entry, navigation, route }: PageProps) {
  const open = useContext(OpenContext);
  // Read before this page provides its own handle below, so it can't be that one.
  const parent = useNavigation();
  const { key, name } = route;
  // Stays the same for the page's whole life, since effects depend on it.
  const handle = useMemo(
    () => screenNavigation(navigation, key, { open, parent }),
    [navigation, key, open, parent],
  );
  const params = RouteParams.of(route);
  const { hasHeader = false, title } = entry.options;
  // Asked anew on each render and not kept in the handle. With nothing to go back to, `Loaded`
  // gets null in place of a way back.
  const onBack = navigation.canGoBack() ? handle.goBack : null;
  return (
    <PageContext.Provider value={handle}>
      <View style={styles.page}>
        {hasHeader && (
          <StackHeader title={title?.(params) ?? ""}>
            <View>
              <ButtonBack
                colorAndroid={mixin.color(color.black, 0.54)}
                onPressBack={handle.goBack}
              />
            </View>
          </StackHeader>
        )}
        {entry.kind === "tabs" ? (
          <Loaded chunk={entry.bars} onBack={onBack}>
            {(bars) => <TabNavigator entry={entry} bars={bars} />}
          </Loaded>
        ) : (
          <Loaded chunk={entry.screen} onBack={onBack}>
            {(Screen) => <Screen navigation={handle} route={{ name, params }} />}
          </Loaded>
        )}
      </View>
    </PageContext.Provider>
  );
}

/** Draws what stands in the tree of routes: a page, or a navigator with more of them. */
export const RouteView = memo(function RouteView({
  entry,
  ...props
}: LibraryProps & { readonly entry: RouteEntry }) {
  // A stack gets neither `navigation` nor `route` and provides no handle, so its pages find the
  // one from further up as their parent.
  return entry.kind === "stack" ? (
    <StackNavigator routes={entry.routes} />
  ) : (
    <Page entry={entry} {...props} />
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
});
