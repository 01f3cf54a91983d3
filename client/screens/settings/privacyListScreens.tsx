/*
 * Builds the two pages that list people and take something back from them with a swipe: access to
 * private photos, or a block. Each page is described by one object, which gives the presenter its
 * way to load and revoke and gives the view its texts and picture. The presenter is handed to the
 * paged list as its source, and its revoke is what the end of a swipe calls in a row.
 */
import { useCallback } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { SettingsController } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { listed } from "../../core/texts/isolate";
import { Translation } from "../../core/texts/Translation";
import { usePresenter } from "../../core/usePresenter";
import type { Person } from "../../model/members";
import type { Picture } from "../../ui/images/Picture";
import { SettingsResources } from "../../ui/images/SettingsResources";
import { MainNavigationHeader, PagedListView, SwipeableListItem, UserAvatar } from "../../ui/kit";
import { PageSpinner } from "../../ui/kit/PageSpinner";
import DefaultStyle from "../../ui/theme";
import { PrivacyListPresenter, type PrivacyListSource } from "./PrivacyListPresenter";
import { PrivacyListSwipeHint } from "./PrivacyListSwipeHint";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The list, the swipeable item and the row's style have to agree on this height. The picture's
 * margin follows from it: (80 - 24) / 2 = 28 above and below, and 28 + 24 + 28 fills the 80 again.
 */
const ROW_HEIGHT = 80;

/**
 * Extends the presenter's source, so that the same object can be passed to the presenter as it is.
 */
interface Look extends PrivacyListSource {
  /** The keys of its texts. */
  readonly title: string;
  readonly hint: string;
  /** The name of a button that does the same as a swipe. */
  readonly action: () => string;
  /** Lies behind the row. */
  readonly picture: () => Picture;
}

/**
 * Has to be called outside of rendering, once for each page. Each call creates a new component,
 * and React would unmount the old one and drop its state if that happened during a render.
 */
function screenWith(look: Look) {
  return function PrivacyListScreen({ navigation }: { readonly navigation: Navigation }) {
    const people = usePresenter(() => new PrivacyListPresenter(navigation, look));
    // Stays the same function as long as the presenter does, so a new render of the page doesn't
    // by itself give the list a new renderRow. The look needn't be among the dependencies, since
    // it is fixed for the component.
    const renderRow = useCallback(
      (person: Person) => (
        <SwipeableListItem
          item={person}
          height={ROW_HEIGHT}
          swipeRightEnabled={false}
          onSwipeLeftEnd={people.revoke}
          swipeLeftLabel={look.action()}
          iconRight={<Image source={look.picture()} style={styles.picture} />}
        >
          <View style={styles.row}>
            <UserAvatar user={person} imageStyle={styles.avatar} />
            <Text numberOfLines={1} style={styles.name}>
              {listed(person.firstName, person.age)}
            </Text>
          </View>
        </SwipeableListItem>
      ),
      [people],
    );
    return (
      <View style={styles.screen}>
        <MainNavigationHeader title={Translation.get(look.title)} onBackPress={navigation.goBack} />
        <PagedListView
          list={people}
          renderRow={renderRow}
          rowHeight={ROW_HEIGHT}
          header={<PrivacyListSwipeHint translationLeft={Translation.get(look.hint)} />}
          loading={<PageSpinner style={styles.spinner} />}
        />
      </View>
    );
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: color.white },
  spinner: { flex: 1 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: ROW_HEIGHT,
    paddingHorizontal: spacing.x2,
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
    backgroundColor: color.white,
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  name: { ...font.subheading, flex: 1, marginLeft: spacing.x2, color: color.body },
  picture: {
    alignSelf: "flex-end",
    width: 24,
    height: 24,
    marginVertical: (ROW_HEIGHT - 24) / 2,
    marginRight: spacing.x3,
    tintColor: color.grey,
  },
});

/** The people who may see the member's private photos. */
export const PermissionsPrivacyPrivatePhotoAccessScreen = screenWith({
  name: "the members who may see the private photos",
  load: SettingsController.getPrivateAccessPeopleList,
  // The controller takes a list of ids, but a swipe concerns one person, so the id is wrapped in a
  // list of one.
  revoke: (userid) => SettingsController.removeUsersFromPrivateAccess([userid]),
  title: "settings.item_permissions_privatephoto",
  hint: "settings.swipe_instructions_revokePrivatePhotos",
  // A function, so that the text is looked up when a row renders and not when the module loads.
  // The count is 1 because each row's button acts on that row's person alone.
  action: () => Translation.get("settings.title_action_revokeaccess", { itemsSelected: 1 }),
  picture: SettingsResources.images.lock,
});

/**
 * The people whom the member has blocked; a swipe unblocks them. Here the controller's function
 * fits as it is, because it takes a single id.
 */
export const PermissionsPrivacyBlockedUsersScreen = screenWith({
  name: "the blocked members",
  load: SettingsController.getBlockedPeopleList,
  revoke: SettingsController.unblockPerson,
  title: "settings.item_permissions_blockedusers",
  hint: "settings.swipe_instructions_unblock",
  action: () => Translation.get("search.overlay_unblock_user"),
  picture: SettingsResources.images.unblock,
});
