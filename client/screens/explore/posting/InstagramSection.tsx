import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { IconsResources } from "../../../ui/images/IconsResources";
import { AddButtonWithIcon, TagList } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ConfirmSection, Explanation } from "./ConfirmSection";
import type { PhotoPickerConfirmPresenter } from "./PhotoPickerConfirmPresenter";

const { color, font, spacing } = DefaultStyle;

const TEXTS = "explore.photopicker_confirm_boost_instagram";

/** Whether the photo goes to Instagram as well, and with which hashtags. */
export function InstagramSection({ form }: { readonly form: PhotoPickerConfirmPresenter }) {
  const { boostOnInstagramEnabled, isLoadingTags, tags } = form.state;
  const { get } = Translation;
  return (
    <ConfirmSection
      title={get(`${TEXTS}_title`)}
      isOn={boostOnInstagramEnabled}
      onChange={form.onBoostInstagramChange}
    >
      {boostOnInstagramEnabled ? (
        <>
          {isLoadingTags && <Text style={styles.loading}>{get(`${TEXTS}_loading`)}</Text>}
          {tags.length > 0 && (
            <TagList
              data={tags}
              selectable
              defaultSelected
              onChange={form.onBoostInstagramTagsSelectedChange}
            />
          )}
          <View style={styles.add}>
            <AddButtonWithIcon
              icon={IconsResources.images.add()}
              text={get(`${TEXTS}_add_your_tag`)}
              onPress={form.onAddTagButtonClick}
            />
          </View>
        </>
      ) : (
        <Explanation
          icon={ExploreResources.images.instagramIcon()}
          text={get(`${TEXTS}_description`)}
        />
      )}
    </ConfirmSection>
  );
}

const styles = StyleSheet.create({
  loading: { ...font.body, paddingVertical: spacing.x1, color: color.grey },
  add: { alignItems: "flex-start" },
});
