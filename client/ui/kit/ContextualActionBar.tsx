import { type ReactNode, useLayoutEffect, useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { useStateOf } from "../../core/usePresenter";
import { MessagesResources } from "../images/MessagesResources";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { ActionBar } from "./ActionBar";
import { ButtonBack } from "./ButtonBack";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, mixin } = DefaultStyle;
const HEIGHT = 56;
const ICON = 24;

const toggleAllOff = require("../../../resources/images/contextualactionbar/icons/ic__select_all_off_24.png");
const toggleAllOn = require("../../../resources/images/contextualactionbar/icons/ic__select_all_on_24.png");

type ActionName = "archive" | "delete" | "confirm" | "toggleAll";

interface Action {
  readonly name: ActionName;
  readonly icon: Picture;
  /** The key of its name, for screen readers. */
  readonly label: string;
}

const ACTIONS: readonly Action[] = [
  {
    name: "archive",
    icon: MessagesResources.images.archive(),
    label: "messages.conversation_moreoption_archive",
  },
  {
    name: "delete",
    icon: require("../../../resources/images/contextualactionbar/icons/bin.png"),
    label: "notificationcenter.delete",
  },
  {
    name: "confirm",
    icon: require("../../../resources/images/contextualactionbar/icons/headerBarCheck.png"),
    label: "shared.all_ok",
  },
  { name: "toggleAll", icon: toggleAllOff, label: "socialprofile.screen_importphoto_selectall" },
];

interface Props {
  /** Drawn in the order of `ACTIONS`, whatever their order here. */
  readonly actions?: readonly ActionName[];
  readonly showBack?: boolean;
  /** What the bar lies over. */
  readonly children?: ReactNode;
}

/**
 * Lies over the top of its content while rows are selected there, and acts on them. The content
 * talks to it over the stream of `ActionBar`, as `SelectableList` does.
 */
export function ContextualActionBar(props: Props) {
  const { actions = ["confirm"], showBack = true, children } = props;
  const [bar] = useState(() => new ActionBar());
  const { show, itemsSelected, translation, hasAll } = useStateOf(bar);
  // A layout effect, so that the bar listens before its content does: an error in a listener keeps
  // the event from those after it, and the bar would stay open.
  useLayoutEffect(bar.start, [bar]);
  return (
    <View style={styles.fill}>
      <View style={styles.fill}>{children}</View>
      {show && (
        <View style={styles.bar}>
          {showBack && (
            <View>
              <ButtonBack colorAndroid={color.white} onPressBack={bar.onCancel} />
            </View>
          )}
          <View style={[styles.titleArea, !showBack && styles.withoutBack]}>
            <Translation
              get={translation}
              assigns={{ itemsSelected }}
              numberOfLines={1}
              style={{ default: styles.title }}
            />
          </View>
          <View style={styles.actions}>
            {ACTIONS.filter(({ name }) => actions.includes(name)).map(({ name, icon, label }) => {
              const isToggle = name === "toggleAll";
              return (
                <TouchableOpacity
                  key={name}
                  accessibilityLabel={Translation.get(label)}
                  aria-selected={isToggle ? hasAll : undefined}
                  onPress={() => (isToggle ? bar.onToggleAll() : bar.onConfirm(name))}
                  style={styles.action}
                >
                  <Image source={isToggle && hasAll ? toggleAllOn : icon} style={styles.icon} />
                </TouchableOpacity>
              );
            })}
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    flexDirection: "row",
    height: HEIGHT,
    backgroundColor: color.brand,
    boxShadow: `0px 4px 4px ${mixin.color(color.black, 0.24)}`,
  },
  titleArea: { flex: 1, justifyContent: "center" },
  withoutBack: { paddingLeft: 15 },
  title: { color: color.white, fontSize: 20 },
  actions: { flexDirection: "row", marginHorizontal: 4 },
  action: { justifyContent: "center", paddingHorizontal: 12 },
  icon: { width: ICON, height: ICON, tintColor: color.white },
});
