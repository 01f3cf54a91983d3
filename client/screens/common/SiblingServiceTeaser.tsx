import { useState } from "react";
import { FlatList, StyleSheet } from "react-native";
import { openOutside } from "../../core/openOutside";
import { useNavigation } from "../../core/PageContext";
import { Path } from "../../core/Path";
import { Utils } from "../../core/Utils";
import type { Settings } from "../../model/memberSettings";
import DefaultStyle from "../../ui/theme";
import { LIVE_TILE_WIDTH } from "./LiveTile";
import { QelLiveSpotlightItem } from "./QelLiveSpotlightItem";
import { QEL_LIVE_PICTURES } from "./qelLivePictures";
import { XSellBanner } from "./XSellBanner";

const { color, spacing } = DefaultStyle;

const STRIP_HEIGHT = 110;
const DRAWN_AT_ONCE = 5;

/** The number of this strip in the live partner's statistics. */
const SOURCE_SPOTLIGHT_QEL = 6;
/** The number of the banner in the sibling services' statistics. */
const CAMPAIGN = 12;
/** The banner that is shown while the settings name none. */
const USUAL_VERSION = 11;
const USUAL_PARTNER = 2;

/** People who stream live on Qel, in another order each time. */
function QelLiveStrip() {
  const navigation = useNavigation();
  const [pictures] = useState(() => Utils.shuffle([...QEL_LIVE_PICTURES]));
  const openLive = () => {
    navigation.navigate(Path.PATH_LIVE, { path: "", source: SOURCE_SPOTLIGHT_QEL });
  };
  return (
    <FlatList
      horizontal
      inverted={Utils.isRtl()}
      showsHorizontalScrollIndicator={false}
      data={pictures}
      keyExtractor={(_, place) => String(place)}
      renderItem={({ item, index }) => (
        <QelLiveSpotlightItem picture={item()} isDuplicate={index > 0} onPress={openLive} />
      )}
      getItemLayout={(_, index) => ({
        length: LIVE_TILE_WIDTH,
        offset: LIVE_TILE_WIDTH * index,
        index,
      })}
      initialNumToRender={DRAWN_AT_ONCE}
      style={styles.strip}
      contentContainerStyle={styles.tiles}
    />
  );
}

/** Shows who is live on Qel or, where that isn't switched on, advertises a sibling service. */
export function SiblingServiceTeaser({ settings }: { readonly settings: Settings | null }) {
  const { qelLive, adDay, xsell, sitelinks } = settings ?? {};
  if (qelLive?.enabled) {
    return <QelLiveStrip />;
  }
  const version = adDay ?? USUAL_VERSION;
  return (
    <XSellBanner
      partner={xsell ?? USUAL_PARTNER}
      version={version}
      onPress={() =>
        openOutside(`${sitelinks?.xsell ?? ""}&campaign=${CAMPAIGN}&source=${version}`)
      }
    />
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, height: STRIP_HEIGHT, backgroundColor: color.white },
  tiles: { paddingTop: spacing.x1, paddingLeft: spacing.x1 },
});
