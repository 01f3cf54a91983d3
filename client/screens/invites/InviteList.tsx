/*
 * Shows friends and contacts as two sections of one list, with the invite button below. Who is
 * shown, hidden or ticked is held by the list presenter that the caller passes in; this component
 * draws from it and sends ticks, "show more" and the invitation back to it. Friends only open
 * their profile, while contacts carry a checkbox. What happens after an invitation is up to
 * whoever made the presenter.
 */
import { SectionList, StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useStateOf } from "../../core/usePresenter";
import type { Contact } from "../../model/invites";
import { Person } from "../../model/members";
import { Photo } from "../../model/photos";
import { Checkbox, NeutralButton, TouchableHighlight, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { InviteListPresenter } from "./InviteListPresenter";
import { InviteListRow } from "./InviteListRow";
import { nameOfContact } from "./sortContacts";

const { color, font, spacing } = DefaultStyle;

/**
 * Serves both as the number of rows drawn at first and as the most that are added in one batch.
 */
const FIRST_ROWS = 25;

interface Props {
  readonly list: InviteListPresenter;
  /** Contacts who are members already. */
  readonly friends: readonly Person[];
  /** Whether the buttons say "invite", as some countries need it, instead of "connect". */
  readonly isSensitive: boolean;
  readonly navigation: Navigation;
  /** Adds a button to go on without inviting anybody. */
  readonly onSkip?: () => unknown;
}

/**
 * Goes by the class, not by the fields: a friend given as a plain object would be drawn as a
 * contact with a checkbox. Friends must therefore be real `Person` instances.
 */
const isPerson = (row: Contact | Person): row is Person => row instanceof Person;

/** A contact as a `Person`, to be drawn in the same way. */
function personOf({ firstName, avatar }: Contact): Person {
  // A contact has a single picture address, so the three sizes share it. Without an avatar no
  // photo is made, and the person gets null.
  const photo =
    avatar &&
    Object.assign(new Photo(), { smallUrl: avatar, thumbnailUrl: avatar, fullUrl: avatar });
  // There is no user id in the result. It is good for drawing the avatar, but not for opening a
  // profile.
  return Object.assign(new Person(), { firstName, avatar: photo || null });
}

/** The contacts whom the member can invite, below the friends who are members already. */
export function InviteList({ list, friends, isSensitive, navigation, onSkip }: Props) {
  const { contacts, isInviting } = useStateOf(list);
  const all = contacts ?? [];
  // These are getters that work out a new array from the state at each reading, so they are read
  // once per drawing.
  const { shown, hidden, ticked } = list;
  // The ticked contacts are a part of all contacts, so equal lengths mean that nobody is left out.
  // With 10 contacts and one unticked, 9 differs from 10. With no contacts 0 equals 0, but then
  // neither the section's checkbox nor the button is drawn.
  const areAllTicked = ticked.length === all.length;
  const { get } = Translation;

  const openProfile = (user: Person) =>
    navigation.navigate(Path.PATH_THEIRPROFILE, {
      userId: user.userid ?? 0,
      user,
      visitSource: "VS_INVITE",
      fromFriends: true,
    });
  const renderRow = ({ item }: { readonly item: Contact | Person }) => {
    if (isPerson(item)) {
      return (
        <TouchableHighlight onPress={() => openProfile(item)}>
          <InviteListRow
            person={item}
            name={item.firstName ?? ""}
            detail={item.location?.name ?? null}
          />
        </TouchableHighlight>
      );
    }
    // The address is shown as well, so that members can tell whom they invite.
    const address = item.email || item.phoneNumbers?.[0] || null;
    // A contact without a name is listed by the address, which is then left out of the second line
    // so that it doesn't stand there twice.
    const name = nameOfContact(item) || (address ?? "");
    return (
      <InviteListRow person={personOf(item)} name={name} detail={address === name ? null : address}>
        <Checkbox
          accessibilityLabel={name}
          checked={list.isTicked(item)}
          onToggle={(isOn) => list.tick([item], isOn)}
        />
      </InviteListRow>
    );
  };
  // Empty sections are dropped, or their titles would stand above nothing. The ids tell the
  // sections apart whatever the language of the titles, and only "contacts" gets a checkbox.
  const sections: readonly { id: string; title: string; data: readonly (Contact | Person)[] }[] = [
    { id: "friends", title: get("invite.list_section_friends_existing"), data: friends },
    { id: "contacts", title: get("invite.list_section_friends_new"), data: shown },
  ].filter(({ data }) => data.length > 0);
  // With 10 contacts, 3 are shown at first and the amount is 7. Once all are shown it is 0, and
  // the footer goes away.
  const showMore = get("invite.show_more", { amount: hidden.length });
  // Becomes part of a text key: "connect" with everybody ticked gives
  // invite.list_action_connect_all. A new value here needs texts for both forms.
  const action = isSensitive ? "invite" : "connect";

  // The checkbox in the section's header ticks all contacts, hidden ones included, while the one
  // in the footer ticks only the hidden ones. The keys have a prefix because a user id and a
  // contact's identifier could be equal.
  return (
    <View style={styles.fill}>
      <SectionList<Contact | Person, { id: string; title: string }>
        sections={sections}
        initialNumToRender={FIRST_ROWS}
        maxToRenderPerBatch={FIRST_ROWS}
        stickySectionHeadersEnabled={false}
        keyExtractor={(row) => (isPerson(row) ? `p_${row.userid}` : `c_${row.identifier}`)}
        renderItem={renderRow}
        renderSectionHeader={({ section }) => (
          <View style={styles.header}>
            <Text accessibilityRole="header" style={styles.title}>
              {section.title}
            </Text>
            {section.id === "contacts" && (
              <Checkbox
                accessibilityLabel={section.title}
                checked={areAllTicked}
                onToggle={(isOn) => list.tick(all, isOn)}
              />
            )}
          </View>
        )}
        ListFooterComponent={
          hidden.length > 0 ? (
            <View style={styles.header}>
              <TouchableOpacity onPress={list.showAll} style={styles.more}>
                <Text style={styles.link}>{showMore}</Text>
              </TouchableOpacity>
              <Checkbox
                accessibilityLabel={showMore}
                checked={hidden.every(list.isTicked)}
                onToggle={(isOn) => list.tick(hidden, isOn)}
              />
            </View>
          ) : null
        }
      />
      {all.length > 0 && (
        <View style={styles.actions}>
          <NeutralButton
            text={get(`invite.list_action_${action}${areAllTicked ? "_all" : ""}`)}
            disabled={isInviting || ticked.length === 0}
            isLoading={isInviting}
            onPress={list.invite}
          />
          {onSkip && (
            <TouchableOpacity onPress={onSkip} style={styles.skip}>
              <Text style={styles.link}>{get("invite.list_action_skip")}</Text>
            </TouchableOpacity>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: color.white },
  header: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2,
  },
  title: { ...font.captionMedium, flex: 1, color: color.grey },
  more: { flex: 1, minHeight: 48, justifyContent: "center" },
  link: { ...font.captionMedium, color: color.brand },
  actions: { padding: spacing.x2, paddingBottom: spacing.x2 + Utils.getFooterPadding() },
  skip: { minHeight: 44, alignItems: "center", justifyContent: "center" },
});
