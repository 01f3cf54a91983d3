import { useEffect, useState } from "react";
import { Image, StyleSheet } from "react-native";
import { LiveMeApiModule } from "../../../api/LiveMeApiModule";
import { settingsSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { Translation } from "../../../core/texts/Translation";
import { onHostEvent } from "../../../platform/host";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import DefaultStyle from "../../../ui/theme";
import { Badge } from "./Badge";

const QEL_COLOR = "#12D7D4";

function useUnreadCount(): number {
  const [count, setCount] = useState(0);
  useEffect(() => {
    let isCurrent = true;
    const stop = onHostEvent("LiveMeModule", "LIVEME_UNREAD_COUNT", (next) => {
      isCurrent = false;
      setCount(Number(next) || 0);
    });
    // Phones without the partner's part have no count; the badge says "new" then.
    LiveMeApiModule.getUnreadMessagesCount().then(
      (first) => isCurrent && setCount(first),
      () => {},
    );
    return () => {
      isCurrent = false;
      stop();
    };
  }, []);
  return count;
}

/** The number of unread messages at the live partner, or "new". */
function PartnerBadge() {
  const count = useUnreadCount();
  const { value: settings } = useStored(settingsSlice);
  if (settings?.ornuLive?.enabled) {
    return <Image source={OrnuXSellResources.images.logoOrnuSmall()} style={styles.logo} />;
  }
  return count > 0 ? (
    <Badge text={String(count)} />
  ) : (
    <Badge
      text={Translation.get("shared.tab_badge_new")}
      background={DefaultStyle.color.purpleBadge}
    />
  );
}

/** The mark on the tab of live video, whoever provides it. */
export function LiveBadge({ isOfQel }: { readonly isOfQel: boolean }) {
  return isOfQel ? (
    <Badge text={Translation.get("shared.tab_badge_new")} background={QEL_COLOR} />
  ) : (
    <PartnerBadge />
  );
}

const styles = StyleSheet.create({
  // The size has the picture's proportions: otherwise the picture would be cut off at its ends.
  logo: { position: "absolute", top: -2, left: 17, width: 31, height: 12 },
});
