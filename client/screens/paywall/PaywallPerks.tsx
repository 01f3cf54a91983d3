import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { Webpage } from "../../ui/kit/Webpage";
import DefaultStyle from "../../ui/theme";
import { PaywallHeader } from "./PaywallHeader";

type Props = PageProps<typeof Path.PATH_PAYWALL_PERKS>;

/** A web page about what members get for their money. */
export function PaywallPerks({ navigation, perksUrl, type, productId }: Props) {
  useEffect(() => {
    // A link can open this page, but brings no address to show.
    if (!perksUrl) {
      navigation.goBack();
    }
  }, [navigation, perksUrl]);
  return (
    <View style={styles.page}>
      <PaywallHeader type={type} productId={productId} onPressBack={navigation.goBack} isInfo />
      {perksUrl && <Webpage uri={perksUrl} userAgent={Utils.getWebViewUserAgent()} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: DefaultStyle.color.white },
});
