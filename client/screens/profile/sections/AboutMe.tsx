/*
 * Shows what the member says about themselves and opens the editor for it. The text has two
 * sources: the editor's state while a save is under way, and the user prop for what is already
 * saved. After a successful save updatedUser is called, and the new text is expected back through
 * that prop.
 */
import { memo } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { User } from "../../../model/members";
import DefaultStyle from "../../../ui/theme";
import { AboutMeEditor } from "./AboutMeEditor";
import { ProfileSectionTitle } from "./ProfileSectionTitle";
import { whenChanged } from "./whenChanged";

const { color, font } = DefaultStyle;

const UNSAVED_OPACITY = 0.54;

interface Props {
  readonly user: User | null;
  /** Called when the server has something new about the member. */
  readonly updatedUser: (force: boolean) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** What the member says about themselves, and the way to change it. */
export const AboutMe = memo(
  function AboutMe({ user, updatedUser, style }: Props) {
    const navigation = useNavigation();
    const editor = usePresenter(() => new AboutMeEditor(navigation));
    // This is state and not a prop, so a change in it renders the section even when memo finds the
    // props unchanged.
    const { unsaved } = editor.state;
    const saved = user?.profileDetails?.myInformation ?? null;
    // Only null falls through to the saved text. A member who has just cleared theirs has an empty
    // unsaved text, which must hide the old one and bring up the placeholder.
    const text = unsaved ?? saved;
    return (
      <View style={style}>
        <ProfileSectionTitle
          translation="socialprofile.title_aboutme"
          showEdit
          onEditPress={() => editor.edit(saved, () => updatedUser(true))}
        />
        <Text style={[styles.text, !text && styles.hint, unsaved !== null && styles.unsaved]}>
          {text || Translation.get("socialprofile.placeholder_aboutme")}
        </Text>
      </View>
    );
  },
  whenChanged(({ user, ...others }) => [others, user?.profileDetails?.myInformation]),
);

/**
 * unsaved sets nothing but the opacity, so it adds to hint: the placeholder is grey and also
 * dimmed while a cleared text is being saved.
 */
const styles = StyleSheet.create({
  text: { ...font.body, color: color.body },
  hint: { color: color.grey },
  unsaved: { opacity: UNSAVED_OPACITY },
});
