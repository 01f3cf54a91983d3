import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Gender } from "../../../model/profiles";
import type { MarketingConsentResponse } from "../../../model/registrations";
import { Checkbox } from "../../../ui/kit/Checkbox";
import { consentStyles } from "./consentStyles";

interface Props {
  /** Some languages need it in the text. Until it is known, they address the member as a man. */
  readonly gender: string | null;
  /** How the server wants the member to be asked; null until that is known. */
  readonly settings: MarketingConsentResponse | null;
  readonly isTicked: boolean;
  readonly onToggle: () => void;
}

/** Lets the member agree to offers by e-mail, or object to them: the server says which. */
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
    // Keeps the place free: a box that came later would move the others under the member's finger.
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
