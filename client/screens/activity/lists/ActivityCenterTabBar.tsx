import { StyleSheet, View } from "react-native";
import { countersSlice, ownUserSlice, searchFilterSlice } from "../../../api/store/slices";
import { useStored } from "../../../api/store/useStored";
import { PathController } from "../../../controllers";
import { useEachShowing, useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { CounterTabBar, MainNavigationHeader, UserAvatar } from "../../../ui/kit";
import type { TabBarProps } from "../../../ui/kit/TabBarProps";
import DefaultStyle from "../../../ui/theme";
import { SiblingServiceTeaser } from "../../common/SiblingServiceTeaser";
import { useFirstSettings } from "../../common/useFirstSettings";

const AVATAR = 36;

const COUNTERS = { Likes: "likesTab", Views: "viewsTab", More: "moreTab" } as const;
/** These counters stay while their tab is open: they tell how many people wait for a look. */
const KEEP_COUNTERS = ["Likes", "Views"];

/**
 * Above the lists of the activity center: the way to the own profile, sibling services, and the
 * tabs.
 */
export function ActivityCenterTabBar(props: TabBarProps) {
  const navigation = useNavigation();
  const settings = useFirstSettings();
  const { value: counters } = useStored(countersSlice);
  const { value: user } = useStored(ownUserSlice);
  useEachShowing(searchFilterSlice.ensure);
  // Members with live video have no tab for their own profile: this header leads there.
  const hasHeader = settings ? settings.hasLiveStreaming === true : true;

  const openProfile = async () => {
    try {
      navigation.navigate(await PathController.parsePath(Path.PATH_MYPROFILE));
    } catch (error) {
      console.error("Could not open the own profile", error);
    }
  };

  return (
    <View style={[styles.bar, !hasHeader && styles.belowStatusBar]}>
      {hasHeader && (
        <MainNavigationHeader
          title={Translation.get("activitycenter.activity_center_title")}
          onBackPress={null}
          showBackButton={false}
          rightIcon={<UserAvatar user={user} imageStyle={styles.avatar} onPress={openProfile} />}
        />
      )}
      <SiblingServiceTeaser settings={settings} />
      <CounterTabBar
        {...props}
        counters={counters}
        counterMapping={COUNTERS}
        counterAlwaysShow={KEEP_COUNTERS}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: DefaultStyle.color.white },
  belowStatusBar: { paddingTop: Utils.getHeaderPadding() },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
});
