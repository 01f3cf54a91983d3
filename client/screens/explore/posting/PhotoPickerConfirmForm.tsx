/*
 * Draws the page where a picked photo gets its caption and is posted. The presenter holds what is
 * posted and handles the presses, while `isEditing` is local because it concerns the look of the
 * page alone. During typing, the page stops scrolling and a veil covers everything below the
 * caption, so the next tap ends the typing. The hashtag search lies over the whole form as long as
 * `instagramAddTagVisible` is set.
 */
import { useEffect, useState } from "react";
import { ScrollView, StyleSheet, Text, TextInput, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { usePresenter } from "../../../core/usePresenter";
import { type ChosenPhoto, Photo } from "../../../model/photos";
import { HAS_BACK_KEY } from "../../../platform/backKey";
import { CoveredView } from "../../../platform/CoveredView";
import { keepPageOpen } from "../../../platform/keepPageOpen";
import { dismissKeyboard, onKeyboard } from "../../../platform/keyboard";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { ButtonBack, NeutralButton, RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ConfirmSection, Explanation } from "./ConfirmSection";
import { InstagramSection } from "./InstagramSection";
import { InstagramTagSearch } from "./InstagramTagSearch";
import { PhotoPickerConfirmPresenter } from "./PhotoPickerConfirmPresenter";

const { color, font, spacing } = DefaultStyle;

const TEXTS = "explore.photopicker_confirm";
/**
 * Side of the square picture and also the height of the caption field, so that both end on the
 * same line.
 */
const PHOTO_SIZE = 105;
const BACK_HEIGHT = 48;

interface Props {
  readonly navigation: Navigation;
  /**
   * A `Photo` brings its own caption, which the field starts with. A `ChosenPhoto` is shown from
   * its path and starts with an empty caption.
   */
  readonly photo: ChosenPhoto | Photo;
  /**
   * Lets the presenter look for Instagram's app on Android. The section itself appears later, once
   * `instagramAvailable` is true in the state.
   */
  readonly hasExploreInstagram: boolean;
}

export function PhotoPickerConfirmForm({ navigation, photo, hasExploreInstagram }: Props) {
  const form = usePresenter(
    () => new PhotoPickerConfirmPresenter(navigation, photo, hasExploreInstagram),
  );
  const { state } = form;
  // Follows the focus of the caption field. It decides about the keyboard listener, the scrolling,
  // the "OK" text and the veil, so these change together.
  const [isEditing, setIsEditing] = useState(false);
  // The back key of a phone closes the keyboard, but leaves the focus in the field: the page would
  // stay covered, and nothing could be posted.
  useEffect(() => (isEditing ? onKeyboard("hide", dismissKeyboard) : undefined), [isEditing]);
  // Runs once after the first render, and what it returns serves as the cleanup when the page
  // goes.
  useEffect(keepPageOpen, []);
  // Taken off its class, so `get` is called without a `this`.
  const { get } = Translation;
  const placeholder = get(`${TEXTS}_description_add_a_caption`);
  return (
    <View style={styles.page}>
      <CoveredView style={styles.fill}>
        {/* The scroll view ends the typing when somebody taps beside the field. */}
        <ScrollView scrollEnabled={!isEditing} contentContainerStyle={styles.form}>
          {!HAS_BACK_KEY && (
            <View style={styles.back}>
              <ButtonBack onPressBack={navigation.goBack} />
            </View>
          )}
          <View style={styles.caption}>
            <RemotePicture
              picture={photo instanceof Photo ? photo : photo.path}
              style={styles.photo}
            />
            <View style={styles.field}>
              <TextInput
                multiline
                accessibilityLabel={placeholder}
                placeholder={placeholder}
                placeholderTextColor={color.grey}
                value={state.description}
                onChangeText={form.onDescriptionTextareaChange}
                onFocus={() => setIsEditing(true)}
                onBlur={() => setIsEditing(false)}
                style={styles.input}
              />
              {isEditing && (
                <Text aria-hidden style={[styles.ok, state.description !== "" && styles.ready]}>
                  {get(`${TEXTS}_description_ok`)}
                </Text>
              )}
            </View>
          </View>
          <View style={styles.rest}>
            {state.instagramAvailable && <InstagramSection form={form} />}
            <ConfirmSection
              title={get(`${TEXTS}_first_in_explore_title`)}
              isOn={state.firstInExploreEnabled}
              onChange={form.onFirstInExploreChange}
            >
              <Explanation
                icon={ExploreResources.images.globeIcon()}
                text={get(`${TEXTS}_first_in_explore_description`)}
              />
            </ConfirmSection>
            <NeutralButton
              text={get(`${TEXTS}_button`)}
              isLoading={state.isPosting}
              onPress={form.onConfirmButtonClick}
            />
            {isEditing && <View style={styles.veil} />}
          </View>
        </ScrollView>
      </CoveredView>
      {state.instagramAddTagVisible && (
        <InstagramTagSearch onBackClick={form.onAddTagCancelClick} onTagAdd={form.onAddTag} />
      )}
    </View>
  );
}

/**
 * `form` and `rest` both grow, so that `rest` reaches the bottom of the screen even when its
 * content is short. The veil fills `rest` and is its last child: it lies above the sections and
 * the post button, but leaves the caption row free. The "OK" text has no press handler of its own;
 * a tap on it ends the typing like any other tap beside the field. The fixed height of `input`
 * keeps a long caption from pushing the sections down.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  fill: { flex: 1 },
  form: { flexGrow: 1, paddingTop: Utils.getHeaderPadding() },
  back: { flexDirection: "row", height: BACK_HEIGHT },
  caption: { flexDirection: "row", gap: spacing.x2, padding: spacing.x2 },
  rest: { flexGrow: 1, paddingHorizontal: spacing.x2, paddingBottom: spacing.x3 },
  photo: { width: PHOTO_SIZE, height: PHOTO_SIZE },
  field: { flex: 1 },
  input: {
    ...font.subheading,
    height: PHOTO_SIZE,
    padding: 0,
    textAlignVertical: "top",
    color: color.body,
  },
  /** With a ground of its own, because a long caption reaches below it. */
  ok: {
    ...font.bodyBold,
    position: "absolute",
    right: 0,
    bottom: 0,
    paddingLeft: spacing.x1,
    color: color.lightGrey,
    backgroundColor: color.white,
  },
  ready: { color: color.brand },
  /** Keeps the taps that end the typing from doing anything else. */
  veil: { ...StyleSheet.absoluteFill, backgroundColor: color.colorOverlay },
});
