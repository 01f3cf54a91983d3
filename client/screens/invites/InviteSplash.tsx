/*
 * Leads from an explanation to the list of contacts within one page. The presenter reads the
 * address book when the member agrees, and the filled list then replaces the explanation by
 * itself, without a navigation. Leaving, skipping and a finished attempt to invite all go through
 * the presenter's way out, during which only the loader is shown.
 */
import { Image, StyleSheet, View } from "react-native";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter, useStateOf } from "../../core/usePresenter";
import { MainNavigationHeader, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { PageLoading } from "../common/PageLoading";
import { InviteFindOutView } from "./InviteFindOutView";
import { InviteList } from "./InviteList";
import { InviteSplashPresenter } from "./InviteSplashPresenter";

const { color } = DefaultStyle;

const allTicked = require("../../../resources/images/contextualactionbar/icons/ic__select_all_on_24.png");
const notAllTicked = require("../../../resources/images/contextualactionbar/icons/ic__select_all_off_24.png");

type Props = PageProps<typeof Path.PATH_FRIENDINVITE_SENSITIVE>;

/** Offers to find friends right after the log-in. */
export function InviteSplash({ navigation }: Props) {
  const page = usePresenter(() => new InviteSplashPresenter(navigation));
  const { contacts } = useStateOf(page.list);
  const { value: settings } = useStored(settingsSlice);
  // Must come before the other cases: contacts may still arrive while the start page is being
  // looked up, and the list would flash up for a member who has already gone on. The presenter
  // takes the mark back when the page is shown again.
  if (page.state.hasLeft) {
    return <PageLoading hasFailed={false} onRetry={page.leave} />;
  }
  // Contacts alone aren't enough, since the settings decide whether the buttons say "invite" or
  // "connect". An empty address book stays here as well.
  if (!contacts?.length || !settings) {
    return (
      <InviteFindOutView
        isReading={page.state.isReading}
        onFindOut={page.findOut}
        onCancel={page.leave}
      />
    );
  }
  // There is at least one contact here, so equal lengths can't come from two empty lists. A press
  // with 4 of 5 ticked ticks the fifth; with 5 of 5 it unticks them all, hidden ones included.
  const areAllTicked = page.list.ticked.length === contacts.length;
  return (
    <View style={styles.page}>
      <MainNavigationHeader
        title={Translation.get("invite.registration_header_text")}
        onBackPress={null}
        showBackButton={false}
        rightIcon={
          <TouchableOpacity
            accessibilityRole="checkbox"
            accessibilityLabel={Translation.get("socialprofile.screen_importphoto_selectall")}
            aria-checked={areAllTicked}
            onPress={() => page.list.tick(contacts, !areAllTicked)}
          >
            <Image source={areAllTicked ? allTicked : notAllTicked} style={styles.icon} />
          </TouchableOpacity>
        }
      />
      <InviteList
        list={page.list}
        friends={[]}
        isSensitive={settings.isSensitiveCountry === true}
        navigation={navigation}
        onSkip={page.leave}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  icon: { width: 24, height: 24, tintColor: color.brand },
});
