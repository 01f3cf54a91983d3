import type { StyleProp, TextStyle } from "react-native";
import { openOutside } from "../core/openOutside";
import { BuildSettings } from "../platform/constants";

/** Where the links lead in the text on what a consent to the live partner means. */
export function liveTermsLinks(style: StyleProp<TextStyle>) {
  const { webOrigin, livePartnerOrigin } = BuildSettings;
  const link = (address: string) => ({ onPress: () => openOutside(address), style });
  return {
    privacy: link(`${livePartnerOrigin}/protocol/privacy.html`),
    terms: link(`${livePartnerOrigin}/protocol/terms.html`),
    vanduterms: link(`${webOrigin}/about/terms?view=supplimentalTermsOfUse`),
  };
}
