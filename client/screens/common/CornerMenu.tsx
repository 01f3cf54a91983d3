import { useEffect, useState } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useBackKey } from "../../core/useBackKey";
import type { Look } from "../../platform/Look";
import { ModalLayer } from "../../platform/ModalLayer";
import { MovingView } from "../../platform/MovingView";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import type { Picture } from "../../ui/images/Picture";
import { TouchableOpacity, TouchableWithoutFeedback } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const OPENING_MS = 250;

/** The menu slides in from the side where its button is, and stops a little off the edge. */
const LOOK: Look = {
  at: [0, 1],
  opacity: [0, 1],
  translateX: Utils.isRtl() ? [-100, 8] : [100, -8],
};

const DIMMING: Look = { at: [0, 1], opacity: [0, 1] };

export interface MenuEntry {
  readonly text: string;
  readonly icon: Picture;
  readonly run: () => unknown;
  /** Whether the page closes after it. Until then the menu stays open, with a spinner here. */
  readonly closesPage?: boolean;
  /** Shown, but it can't be chosen now. */
  readonly isDisabled?: boolean;
}

interface Props {
  readonly entries: readonly MenuEntry[];
  /** Whether it dims what lies below. */
  readonly isDimming?: boolean;
  /** Called when the menu has moved out of sight. */
  readonly onClosed: () => void;
}

/** What can be done about the member on the page, in the corner above it. */
export function CornerMenu({ entries: offered, isDimming = false, onClosed }: Props) {
  // The menu keeps its entries: a choice may change them while it is still moving out of sight.
  const [entries] = useState(offered);
  const openness = useMovingValue(0);
  const [isOpen, setIsOpen] = useState(true);
  const [running, setRunning] = useState<MenuEntry | null>(null);

  useEffect(() => {
    run(openness, { to: isOpen ? 1 : 0, ms: OPENING_MS }, isOpen ? undefined : onClosed);
  }, [openness, isOpen, onClosed]);

  const close = () => setIsOpen(false);
  useBackKey(close);

  const press = async (entry: MenuEntry) => {
    if (running) {
      return;
    }
    if (!entry.closesPage) {
      close();
      entry.run();
      return;
    }
    setRunning(entry);
    await entry.run();
    setRunning(null);
  };

  const cancel = Translation.get("socialprofile.actionsheet_cancel");
  return (
    <ModalLayer
      name={Translation.get("liveme.more")}
      contentsId={0}
      onEscape={close}
      style={StyleSheet.absoluteFill}
    >
      <TouchableWithoutFeedback accessibilityLabel={cancel} onPress={close}>
        <View style={StyleSheet.absoluteFill}>
          {isDimming && (
            <MovingView
              follows={openness}
              look={DIMMING}
              style={[StyleSheet.absoluteFill, styles.dimming]}
            />
          )}
        </View>
      </TouchableWithoutFeedback>
      <MovingView follows={openness} look={LOOK} style={styles.card}>
        {entries.map((entry) => (
          <TouchableOpacity
            key={entry.text}
            aria-busy={entry === running}
            disabled={entry.isDisabled}
            onPress={() => press(entry)}
            style={[styles.entry, entry.isDisabled && styles.disabled]}
          >
            {entry === running ? (
              <ActivityIndicator size="small" color={color.brand} style={styles.icon} />
            ) : (
              <Image source={entry.icon} style={styles.icon} />
            )}
            <Text style={styles.text}>{entry.text}</Text>
          </TouchableOpacity>
        ))}
      </MovingView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  dimming: { backgroundColor: mixin.color(color.black, 0.38) },
  card: {
    position: "absolute",
    top: spacing.x1 + Utils.getHeaderPadding(),
    end: spacing.x1,
    maxWidth: 280,
    borderRadius: 4,
    backgroundColor: color.white,
    boxShadow: `0px 2px 8px ${mixin.color(color.black, 0.24)}`,
  },
  entry: {
    minWidth: 216,
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2,
    gap: spacing.x2,
  },
  disabled: { opacity: 0.3 },
  icon: { width: 24, height: 24 },
  text: { ...font.subheading, flexShrink: 1, color: color.body },
});
