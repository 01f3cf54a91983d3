/*
 * Feeds made-up insets to the root through the native provider's event, then reads the margins,
 * edges and strips that come out. Nothing inside the root is drawn until insets arrive, so each
 * test renders first, tells the insets, and only then looks at the result.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { StatusBar, StyleSheet, Text } from "react-native";
import type { EdgeInsets } from "react-native-safe-area-context";
import type { ReactTestInstance } from "react-test-renderer";
import { AboveSystemBar } from "./AboveSystemBar";
import { CoveredView } from "./CoveredView";
import { GestureRoot } from "./GestureRoot";
import { clearLowerEdge, paintLowerEdge } from "./lowerEdge";
import { ModalLayer } from "./ModalLayer";

/**
 * Only native views have a string as their type, so this finds them by their native name and
 * passes over the components around them. The result is undefined if there is none.
 */
const find = (root: ReactTestInstance, name: string) =>
  root.findAll(({ type }) => String(type) === name)[0];

/** How far the system's bars reach into the app. */
const tellInsets = (root: ReactTestInstance, insets: EdgeInsets) =>
  fireEvent(find(root, "RNCSafeAreaProvider") ?? root, "insetsChange", { nativeEvent: { insets } });

test("draws the app only when the height of the system's bars is known, and above the lower one", () => {
  const { root } = render(
    <GestureRoot>
      <Text>Explore</Text>
    </GestureRoot>,
  );
  expect(screen.queryByText("Explore")).toBeNull();
  tellInsets(root, { top: 24, right: 0, bottom: 48, left: 0 });
  const area = find(root, "RNCSafeAreaView");
  // Only the lower inset is added by the native view. The top is off because the root sets
  // `marginTop` itself, and both together would count the status bar twice.
  expect(area?.props.edges).toEqual({ top: "off", right: "off", bottom: "additive", left: "off" });
  expect(area?.findAllByType(Text)).toHaveLength(1);
});

test("headers stay below a status bar that has grown since the start in the lower half of a split screen", () => {
  const top = StatusBar.currentHeight ?? 0;
  const { root } = render(
    <GestureRoot>
      <Text>Explore</Text>
    </GestureRoot>,
  );
  const marginAt = (height: number) => {
    tellInsets(root, { top: height, right: 0, bottom: 0, left: 0 });
    return StyleSheet.flatten(find(root, "RNCSafeAreaView")?.props.style).marginTop;
  };
  // The margin is what the inset exceeds the starting height by: `top + 24` leaves 24. An inset of
  // 0 would give a negative margin if it weren't held at 0.
  expect([top, top + 24, 0].map(marginAt)).toEqual([0, 24, 0]);
});

test("toasts and dialogs, which lie over the whole screen, end above the lower bar, too", () => {
  const { root } = render(
    <GestureRoot>
      <AboveSystemBar>
        <Text>Saved</Text>
      </AboveSystemBar>
    </GestureRoot>,
  );
  tellInsets(root, { top: 24, right: 0, bottom: 48, left: 0 });
  const layer = screen.getByText("Saved").parent?.parent;
  // The padding of the view around it doesn't move an absolutely positioned layer, so the inset of
  // 48 has to appear in its own `bottom`.
  expect(StyleSheet.flatten(layer?.props.style)).toMatchObject({
    position: "absolute",
    bottom: 48,
  });
});

test("a dialog hides nothing in another root, which the host has mounted above", () => {
  const insets = { top: 24, right: 0, bottom: 48, left: 0 };
  const dialog = (
    <ModalLayer name="Dialog" contentsId={0} onEscape={() => {}}>
      <Text>Dialog</Text>
    </ModalLayer>
  );
  // This root stays mounted with its dialog open while the second one is rendered. Each root makes
  // its own list for `ViewsAround`, and the layer opens only within that of its own root.
  tellInsets(render(<GestureRoot>{dialog}</GestureRoot>).root, insets);
  const paywall = (
    <CoveredView>
      <Text>Paywall</Text>
    </CoveredView>
  );
  tellInsets(render(<GestureRoot>{paywall}</GestureRoot>).root, insets);
  // This is the assertion: the query throws if the text is hidden. `screen` stands for the latest
  // render, the paywall.
  screen.getByText("Paywall", { includeHiddenElements: false });
});

test("the colour of a dark page goes on behind the lower bar, until the page is covered or closed", () => {
  const { root } = render(
    <GestureRoot>
      <Text>Photo</Text>
    </GestureRoot>,
  );
  tellInsets(root, { top: 24, right: 0, bottom: 48, left: 0 });
  const strips = () =>
    root
      .findAll(({ type }) => String(type) === "View")
      .map(({ props }) => StyleSheet.flatten(props.style))
      .filter((style) => style?.backgroundColor);
  // Empty objects are enough, since a page is told from another by identity.
  const [photo, camera] = [{}, {}];
  act(() => paintLowerEdge(photo, "black"));
  expect(strips()).toMatchObject([{ bottom: 0, height: 48, backgroundColor: "black" }]);
  // The next page appears before the one below it is told that it is covered.
  act(() => paintLowerEdge(camera, "brown"));
  act(() => clearLowerEdge(photo));
  expect(strips()).toMatchObject([{ backgroundColor: "brown" }]);
  act(() => clearLowerEdge(camera));
  expect(strips()).toEqual([]);
});
