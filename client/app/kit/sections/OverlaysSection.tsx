/*
 * Shows the parts that lie over other content, each in a box of fixed height so that they stay
 * within their own example. The toast and the overlay are driven by state and can be brought back
 * with a button. The tooltips, the list modal and the ripple are always there, and their press
 * handlers do nothing.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { AnchoredMessageTooltip } from "../../../ui/kit/AnchoredMessageTooltip";
import { ListModal } from "../../../ui/kit/ListModal";
import { MessageTooltip } from "../../../ui/kit/MessageTooltip";
import { OverlayModal } from "../../../ui/kit/OverlayModal";
import { RippleEffectAnimation } from "../../../ui/kit/RippleEffectAnimation";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import { Toast } from "../../../ui/kit/Toast";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { Example } from "../Example";

const { color, font, spacing } = DefaultStyle;

export default function OverlaysSection() {
  // Goes from "never" to "shown" by the button and to "gone" when the toast reports its end. The
  // toast is mounted only while the value is "shown", so a press after "gone" mounts a new one. A
  // press while it is still showing sets the same value and changes nothing, so the running toast
  // isn't started over.
  const [toasts, setToasts] = useState<"never" | "shown" | "gone">("never");
  // Open from the start, with the button to close it inside the modal. The "Open" button exists
  // only while this is false, so there is one way to go in either state.
  const [isOpen, setIsOpen] = useState(true);
  // The tooltips take their place from the edges of the 240 high box: two are set from its top and
  // one from its bottom, and one from the left and two from the right. Their texts run from one
  // word to a whole sentence.
  return (
    <>
      <Example name={`Toast: ${toasts}`} ground={color.mercury}>
        <View style={styles.toast}>
          {toasts === "shown" && (
            <Toast message="Deine Nachricht wurde verschickt" onGone={() => setToasts("gone")} />
          )}
        </View>
        <NeutralButton text="Show toast" onPress={() => setToasts("shown")} />
      </Example>
      <Example name="Tooltips: from below and from above, at the sides and in the middle">
        <View style={styles.tooltips}>
          <MessageTooltip top={0} left={40} text="Tippe hier, um deine Besucher zu sehen" />
          <MessageTooltip top={70} right={200} text="Neu" onPress={() => {}} />
          <MessageTooltip
            bottom={0}
            right={60}
            text="Hier findest du alle, die dich mögen, auch wenn ihr euch noch nicht geschrieben habt"
          />
        </View>
      </Example>
      <Example name="Hint that goes with the next press">
        <View style={styles.tooltips}>
          <AnchoredMessageTooltip
            text="Gefällt dir"
            anchor={{ x: 60, y: -56 }}
            onPress={() => {}}
          />
        </View>
      </Example>
      <Example name="List modal">
        <View style={styles.stage}>
          <ListModal
            title="Noch niemand in deiner Nähe"
            description="Erweitere deine Suche, damit wir dir mehr Leute zeigen können."
            buttons={<NeutralButton text="Suche erweitern" onPress={() => {}} />}
          />
        </View>
      </Example>
      <Example name="Overlay modal">
        <View style={styles.stage}>
          <OverlayModal isOpen={isOpen}>
            <View style={styles.content}>
              <Text style={styles.text}>Darunter geht es weiter.</Text>
              <NeutralButton text="Close" onPress={() => setIsOpen(false)} />
            </View>
          </OverlayModal>
          {!isOpen && <NeutralButton text="Open" onPress={() => setIsOpen(true)} />}
        </View>
      </Example>
      <Example name="Ripple" ground={color.body}>
        <RippleEffectAnimation style={styles.ripple}>
          <TouchableOpacity accessibilityLabel="Record" onPress={() => {}} style={styles.round} />
        </RippleEffectAnimation>
      </Example>
    </>
  );
}

/**
 * The height of 50 for the toast is there whether or not one is mounted, so the button below
 * doesn't jump when it comes and goes. The round button has a radius of half its 40 points, which
 * makes it a circle, and is as large as the ripple's own box.
 */
const styles = StyleSheet.create({
  toast: { height: 50, alignItems: "center" },
  tooltips: { height: 240, marginHorizontal: -spacing.x2 },
  stage: { height: 260, justifyContent: "flex-end", marginHorizontal: -spacing.x2 },
  content: { flex: 1, justifyContent: "center", gap: spacing.x2 },
  text: { ...font.subheading, textAlign: "center", color: color.body },
  ripple: { width: 40, height: 40, alignSelf: "center" },
  round: { width: 40, height: 40, borderRadius: 20, backgroundColor: color.brand },
});
