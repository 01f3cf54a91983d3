/*
 * Draws the page from two states: the presenter's own, with permission, friends and number of
 * invited contacts, and that of its list of contacts. A failure or an unfinished load comes first,
 * then a refused permission, then the list, and last the notices for when there is nobody to show.
 * The notices lead back into the presenter: one asks for the address book, which loads everything
 * again once it is granted, the other goes to the game.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { settingsSlice } from "../../api/store/slices";
import type { Path } from "../../core/Path";
import { Permissions } from "../../core/Permissions";
import type { PageProps } from "../../core/pageParams";
import { Translation } from "../../core/texts/Translation";
import { usePresenter, useStateOf } from "../../core/usePresenter";
import { InviteResources } from "../../ui/images/InviteResources";
import type { Picture } from "../../ui/images/Picture";
import { NeutralButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { PageLoading } from "../common/PageLoading";
import { Stored } from "../common/Stored";
import { FriendsPresenter } from "./FriendsPresenter";
import { InviteList } from "./InviteList";

const { color, font, spacing } = DefaultStyle;
const { images } = InviteResources;

interface NoticeProps {
  readonly picture: Picture;
  readonly text: string;
  readonly action?: string;
  readonly onPress?: () => unknown;
}

/** Says why there is no list, with a button for what the member can do. */
const Notice = ({ picture, text, action, onPress }: NoticeProps) => (
  <View style={styles.notice}>
    <Image source={picture} />
    <Text style={styles.text}>{Translation.get(text)}</Text>
    {action && (
      <NeutralButton text={Translation.get(action)} onPress={onPress} style={styles.button} />
    )}
  </View>
);

/** Where members find friends who are members already, and invite the others. */
export function Friends({ navigation }: PageProps<typeof Path.PATH_FRIENDS>) {
  const page = usePresenter(() => new FriendsPresenter(navigation));
  const { permission, friends, invitedCount, hasFailed } = page.state;
  const { contacts } = useStateOf(page.list);
  const isAllowed = permission === Permissions.STATUS_AUTHORIZED;
  // Empty arrays and a count of 0 are loaded values; only null means still waiting, so the count
  // is compared with null instead of being tested for truth. Without the permission the contacts
  // and the count are never asked for, and waiting for them would show the loader for ever.
  const isLoading =
    permission === null || (isAllowed && !(contacts && friends && invitedCount !== null));

  if (hasFailed || isLoading) {
    return <PageLoading hasFailed={hasFailed} onRetry={page.load} />;
  }
  // Friends may have loaded by now, as they are fetched without regard to the permission, but the
  // notice still takes the place of the list.
  if (!isAllowed) {
    return (
      <Notice
        picture={images.tellFriends_96()}
        text="invite.profile_no_contacts_no_permission"
        action="invite.profile_no_contacts_no_permission_cta"
        onPress={page.findOut}
      />
    );
  }
  // One filled list is enough, since the list leaves out an empty section.
  if (contacts?.length || friends?.length) {
    return (
      <Stored slice={settingsSlice}>
        {(settings) => (
          <InviteList
            list={page.list}
            friends={friends ?? []}
            isSensitive={settings.isSensitiveCountry === true}
            navigation={navigation}
          />
        )}
      </Stored>
    );
  }
  // Both lists are empty here. A count of 4 means that there were contacts and they have been
  // invited, so there is nothing to press; 0 means that none were found.
  return invitedCount ? (
    <Notice picture={images.tellFriends_64()} text="invite.profile_invited_all" />
  ) : (
    <Notice
      picture={images.tellFriends_96()}
      text="invite.profile_no_contacts_with_permission"
      action="invite.profile_no_contacts_with_permission_cta"
      onPress={page.findOthers}
    />
  );
}

const styles = StyleSheet.create({
  notice: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: spacing.x3,
    backgroundColor: color.backgroundColor,
  },
  text: { ...font.subheading, marginVertical: spacing.x2, color: color.grey, textAlign: "center" },
  button: { alignSelf: "stretch" },
});
