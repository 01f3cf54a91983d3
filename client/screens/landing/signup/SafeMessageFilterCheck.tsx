/*
 * Draws the tick box for the message filter consent beside a text with a link, and an error below
 * the text when the tick was missing. It keeps no state: the tick and the error come in as props,
 * and a press goes out through `onToggle`.
 */
import { StyleSheet, View } from "react-native";
import { openOutside } from "../../../core/openOutside";
import { Translation } from "../../../core/texts/Translation";
import { plainText } from "../../../dialogs/textOfDialog";
import { BuildSettings } from "../../../platform/constants";
import { AlertText } from "../../../ui/kit/AlertText";
import { Checkbox } from "../../../ui/kit/Checkbox";
import DefaultStyle from "../../../ui/theme";
import { consentStyles } from "./consentStyles";

const { color, font } = DefaultStyle;

/**
 * Runs when the link named `smf` in the text is pressed.
 */
const readMore = () =>
  openOutside(`${BuildSettings.webOrigin}/faq?category=SECURITY&id=SAFEMESSAGEFILTERS`);

interface Props {
  readonly isTicked: boolean;
  /**
   * Set when the form is checked without the tick. Ticking clears it, and taking the tick away
   * again doesn't bring it back before the next check.
   */
  readonly isMissing: boolean;
  readonly onToggle: () => void;
}

/** The consent without which nobody can join. */
export function SafeMessageFilterCheck({ isTicked, isMissing, onToggle }: Props) {
  // One key for two uses: the box gets the text as a plain label, while the visible one keeps its
  // bold part and its link.
  const text = "landing.safe_message_filter_consent";
  return (
    <View style={consentStyles.row}>
      <Checkbox
        checked={isTicked}
        onToggle={onToggle}
        accessibilityLabel={plainText(Translation.get(text))}
      />
      <View style={styles.texts}>
        <Translation
          get={text}
          style={{ default: consentStyles.text, b: styles.bold, link: styles.link }}
          link={{ smf: { onPress: readMore, style: styles.link } }}
        />
        {isMissing && (
          <AlertText style={[consentStyles.text, styles.error]}>
            {Translation.get("landing.safe_message_filter_consent_error")}
          </AlertText>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
  bold: { ...font.caption, fontSize: 14 },
  link: { ...font.captionBold, fontSize: 14, color: color.body },
  error: { color: color.red },
});
