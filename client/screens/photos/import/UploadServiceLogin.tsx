/*
 * Draws a header and, below it, either Instagram's page or a log-in button, as the presenter's
 * isOpen says. For Instagram isOpen is true from the start, so the button appears only once the
 * page has closed or a token was found. The addresses that the page reports go to the presenter,
 * which navigates on to the photos.
 */
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { MainNavigationHeader, NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { InstagramPage } from "./InstagramPage";
import { type LoginProps, UploadServiceLoginPresenter } from "./UploadServiceLoginPresenter";

const { color, spacing } = DefaultStyle;

/** The page on which members log in at Instagram. */
export function UploadServiceLogin(props: LoginProps) {
  // The handlers passed on below are arrow-function fields: they keep their `this`, and stay the
  // same as long as the presenter does. The web version of InstagramPage relies on that.
  const login = usePresenter(() => new UploadServiceLoginPresenter(props));
  const { get } = Translation;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={get("socialprofile.screen_weblogin_title_instagram")}
        onBackPress={props.navigation.goBack}
      />
      {login.state.isOpen ? (
        <InstagramPage onAddress={login.onWebLoginNavigationStateChange} onClose={login.close} />
      ) : (
        <View style={styles.start}>
          <Image source={SocialProfileResources.images.instagramIcon()} style={styles.icon} />
          <NeutralButton text={get("landing.login")} onPress={login.open} style={styles.button} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  start: { flex: 1, alignItems: "center", justifyContent: "center", gap: spacing.x2 },
  icon: { width: 48, height: 48 },
  button: { alignSelf: "center", minWidth: 160 },
});
