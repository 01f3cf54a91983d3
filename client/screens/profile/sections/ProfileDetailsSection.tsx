/*
 * Shows how many details a member has filled in, a control that depends on whose profile it is,
 * and the details as rows. On their own profile the control leads to the editing page; on
 * another's it asks for more through a `PersonRequest`. The rows are folded to the first
 * `FOLDED_ROWS` until the member opens them. Since `memo` compares only chosen fields of the user,
 * a field that is newly used here has to be added to that list.
 */
import { memo, useState } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { SocialProfileController } from "../../../controllers";
import { isSame } from "../../../core/isSame";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { Person, User } from "../../../model/members";
import { iconOfDetail } from "../../../ui/images/detailIcons";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { ArrowButton, GradientButton, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MarkedText } from "./MarkedText";
import { PersonRequest } from "./PersonRequest";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import {
  completedCount,
  type DetailRow,
  detailRows,
  FOLDED_ROWS,
  hasToldMuch,
} from "./profileDetails";
import { whenChanged } from "./whenChanged";

const { color, font, spacing } = DefaultStyle;

/**
 * `canEdit` tells the two kinds of member apart: with it the user is a `User`, without it a
 * `Person`. That is how the section may hand the user to `MoreRequest` without a cast.
 */
type Props = {
  readonly style?: StyleProp<ViewStyle>;
} & (
  | { readonly user: User | null; readonly canEdit: true }
  | { readonly user: Person | null; readonly canEdit?: false }
);

function EditButton() {
  const navigation = useNavigation();
  return (
    <ArrowButton
      text={Translation.get("socialprofile.button_complete_your_profile")}
      onPress={() => navigation.navigate(Path.PATH_MYPROFILE_DETAILS)}
    />
  );
}

/** Asks a member who has told little for more. */
function MoreRequest({ user }: { readonly user: Person }) {
  // Handed over as a bare function, so it must not rely on being called on the controller.
  const { requestMoreInformation } = SocialProfileController;
  const request = usePresenter(() => new PersonRequest(requestMoreInformation));
  // A missing id becomes 0. That doesn't count as asked by itself, because `askedId` starts as
  // null.
  const userId = user.userid ?? 0;
  // Either the loaded profile knows of an earlier request, or the member has just pressed. The
  // press is compared by id, so having asked member 7 doesn't mark member 8. If the request fails,
  // `askedId` is null again and the link returns.
  if (user.details?.hasAskedMoreInformation || request.state.askedId === userId) {
    return (
      <View aria-live="polite" style={styles.control}>
        <Image source={SocialProfileResources.images.checkThin()} style={styles.check} />
        <View style={styles.asked}>
          <MarkedText
            get="socialprofile.asked_to_complete_profile"
            values={{ user }}
            numberOfLines={3}
          />
        </View>
      </View>
    );
  }
  // Comes after the test for a request: a member who has been asked keeps the confirmation even
  // when they have told much since.
  if (hasToldMuch(user)) {
    return null;
  }
  return (
    <TouchableOpacity onPress={() => request.ask(userId)} style={styles.control}>
      <Text style={styles.ask}>
        {Translation.get("socialprofile.ask_to_complete_profile", { user })}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * Folding or unfolding draws the section again; a row whose content is the same is left alone.
 */
const Row = memo(function Row({ row }: { readonly row: DetailRow }) {
  // A detail without an icon still has the empty box of 16 points, so the labels stay in line.
  const icon = iconOfDetail(row.key);
  return (
    <View accessible style={styles.row}>
      <View style={styles.icon}>
        {icon !== null && <Image source={icon} tintColor={color.brand} style={styles.icon} />}
      </View>
      <Text style={styles.label}>{row.label}</Text>
      <Text style={styles.value}>{row.value}</Text>
    </View>
  );
}, isSame);

/**
 * A null user gives the loading text on both kinds of profile. Once loaded, the plain key is for
 * the member's own profile and `_theirs` for another's.
 */
function countText({ user, canEdit }: Props): string {
  const key = "socialprofile.completed_profile_details";
  return user ? (canEdit ? key : `${key}_theirs`) : `${key}_loading`;
}

/** What a member tells about themselves, row by row, and the way to more of it. */
export const ProfileDetailsSection = memo(
  function ProfileDetailsSection(props: Props) {
    const { user, canEdit, style } = props;
    const [seesAll, setSeesAll] = useState(false);
    const rows = detailRows(user);
    // One set of values serves all three texts. The total is 0 while the profile's details are
    // missing.
    const values = {
      profileDetailsCompletedCount: completedCount(user),
      profileDetailsTotalCount: user?.profileDetails?.totalQuestions ?? 0,
      firstName: user?.firstName,
      user,
    };
    // The button to unfold appears only when there are more rows than `FOLDED_ROWS`; with exactly
    // that many, there is nothing to fold.
    return (
      <View style={style}>
        <ProfileSectionTitle translation="socialprofile.title_profiledetails" />
        <MarkedText get={countText(props)} values={values} style={styles.count} />
        {canEdit ? <EditButton /> : user && <MoreRequest user={user} />}
        <View style={styles.rows}>
          {(seesAll ? rows : rows.slice(0, FOLDED_ROWS)).map((row) => (
            <Row key={row.key} row={row} />
          ))}
        </View>
        {rows.length > FOLDED_ROWS && (
          <GradientButton
            text={Translation.get(`socialprofile.photo_see${seesAll ? "less" : "more"}`)}
            onPress={() => setSeesAll(!seesAll)}
            style={styles.fold}
          />
        )}
      </View>
    );
  },
  whenChanged(({ user, ...others }) => [
    others,
    user?.userid,
    user?.firstName,
    user?.gender,
    user?.profileDetails,
    user?.details?.hasAskedMoreInformation,
  ]),
);

/**
 * A label takes at most half of the row, and the value gets what is left and wraps there.
 */
const styles = StyleSheet.create({
  count: { marginBottom: spacing.x1_5 },
  /** As high before the request as after it, so that nothing below moves. */
  control: { minHeight: 40, flexDirection: "row", alignItems: "center" },
  ask: { ...font.bodyMedium, color: color.azure },
  check: { width: 16, height: 14, marginRight: spacing.x1 },
  asked: { flex: 1 },
  rows: { marginTop: spacing.x1 },
  row: {
    minHeight: 40,
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1,
    paddingVertical: spacing.x0_5,
  },
  icon: { width: 16, height: 16 },
  label: { ...font.body, maxWidth: "50%", color: color.secondaryText },
  value: { ...font.body, flex: 1, minWidth: 0, color: color.body, textAlign: "right" },
  fold: { marginVertical: spacing.x2 },
});
