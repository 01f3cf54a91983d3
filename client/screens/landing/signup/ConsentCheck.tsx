import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Gender } from "../../../model/profiles";
import type { MarketingConsentResponse } from "../../../model/registrations";
import { Checkbox } from "../../../ui/kit/Checkbox";
import { consentStyles } from "./consentStyles";

interface Props {
  /** Some languages speak of the member by it, and as of a man until it is known. */
  readonly gender: string | null;
  /** Null until it is known how to ask. */
  readonly settings: MarketingConsentResponse | null;
  readonly isTicked: boolean;
  readonly onToggle: () => void;
}

/** Asks for offers by e-mail, or lets the member refuse them, as the server wishes. */
export function ConsentCheck({ gender, settings, isTicked, onToggle }: Props) {
  if (settings && !settings.visible) {
    return null;
  }
  const text = Translation.get(
    !settings || settings.version === "optin" ? "landing.gdpr_opt_in" : "landing.gdpr_opt_out",
    // Facebook writes it in small letters.
    { gender: gender?.toUpperCase() || Gender.MALE },
  );
  if (!settings) {
    // Keeps the room: coming late, the question would push itself under a finger meant for another.
    return (
      <View aria-hidden style={[consentStyles.row, styles.awaited]}>
        <View style={styles.box} />
        <Text style={consentStyles.text}>{text}</Text>
      </View>
    );
  }
  return (
    <View style={consentStyles.row}>
      <Checkbox checked={isTicked} onToggle={onToggle} accessibilityLabel={text} />
      <Text style={consentStyles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  awaited: { opacity: 0 },
  /** As large as the box to tick. */
  box: { width: 32, height: 32 },
});
