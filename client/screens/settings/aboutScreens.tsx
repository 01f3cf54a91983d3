/*
 * Builds the about screens from one factory, which puts a web page under a header with a title and
 * a way back. The titles come from `aboutOptions`. Most pages are named by a key that
 * `AboutWebpage` takes, while the helpdesk has a full address made from the web origin of the
 * build.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { BuildSettings } from "../../platform/constants";
import { MainNavigationHeader } from "../../ui/kit/MainNavigationHeader";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";
import { AboutWebpage } from "./AboutWebpage";
import {
  codeOfConductOptions,
  cookieOptions,
  helpdeskOptions,
  privacyOptions,
  safetyOptions,
  termsOptions,
} from "./aboutOptions";

/** A screen with one of the service's web pages under the app's own header. */
function screenWith(page: ReactNode, { title }: { readonly title: () => string }) {
  // Made once for each screen, when the module loads. A component made during a render would be a
  // new type each time, and React would mount the page again.
  return function AboutScreen({ navigation }: { readonly navigation: Navigation }) {
    return (
      <View style={styles.screen}>
        <MainNavigationHeader title={title()} onBackPress={navigation.goBack} />
        {page}
      </View>
    );
  };
}

/**
 * Stands below `screenWith`, which is fine because the styles are read only when a screen renders.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: DefaultStyle.color.white },
});

export const CodeOfConductScreen = screenWith(<AboutWebpage page="code" />, codeOfConductOptions);
export const TermsConditionsScreen = screenWith(<AboutWebpage page="terms" />, termsOptions);
export const PrivacyPolicyScreen = screenWith(<AboutWebpage page="privacy" />, privacyOptions);
export const SafetyScreen = screenWith(<AboutWebpage page="safety" />, safetyOptions);
export const SettingsCookie = screenWith(<AboutWebpage page="cookie" />, cookieOptions);

/** The frequently asked questions, on the service's own web site. */
export const SettingsHelpdesk = screenWith(
  <Webpage uri={`${BuildSettings.webOrigin}/faq`} />,
  helpdeskOptions,
);
