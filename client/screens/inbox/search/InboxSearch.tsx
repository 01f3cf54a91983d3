/*
 * Shows a search over the inbox, drawn from the state of one presenter. The header sends typed
 * text to it, the results follow its `text`, `isSearching`, `hasFailed` and `results`, and a
 * pressed result goes to `search.open`. That asks whether a conversation may open before it closes
 * the search and navigates. Back button, back key, Escape and a press below the results all lead
 * to `search.close`, which clears the search and calls `onClose`.
 */
import { useRef } from "react";
import {
  ActivityIndicator,
  FlatList,
  Image,
  StyleSheet,
  Text,
  TextInput,
  View,
} from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useBackKey } from "../../../core/useBackKey";
import { usePresenter } from "../../../core/usePresenter";
import type { InboxThread } from "../../../model/inboxes";
import { AboveKeyboard } from "../../../platform/AboveKeyboard";
import { ModalLayer } from "../../../platform/ModalLayer";
import { hasMouse } from "../../../platform/mouse";
import { IconsResources } from "../../../ui/images/IconsResources";
import { ButtonBack, TouchableHighlight, TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { describeThread } from "../rows/describeThread";
import { InboxThreadAvatar } from "../rows/InboxThreadAvatar";
import { InboxThreadContent } from "../rows/InboxThreadContent";
import { InboxSearchPresenter } from "./InboxSearchPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * The header's height is this plus the header padding, which is also its top padding, so the
 * controls keep the same room: a padding of 24 would give 80, with 56 left below it. The clear
 * button takes it as its width.
 */
const HEADER_HEIGHT = 56;
/**
 * Used for results and for the strip with the spinner or a message, so one result takes the same
 * height as the strip it replaces.
 */
const ROW_HEIGHT = 72;
const ROWS_AT_ONCE = 10;

interface SearchProps {
  readonly search: InboxSearchPresenter;
}

interface Props {
  /** Hidden, the search keeps what the member has typed, until they close it themselves. */
  readonly visible: boolean;
  readonly onClose: () => void;
}

function Header({ search }: SearchProps) {
  const { text } = search.state;
  // Kept so that `clear` can focus the field again; `autoFocus` acts only when the field is
  // mounted.
  const field = useRef<TextInput>(null);
  /** The button disappears with the text: the field takes the focus from it. */
  const clear = () => {
    search.clear();
    field.current?.focus();
  };
  const placeholder = Translation.get("messages.search_contacts");
  return (
    <View style={styles.header}>
      <View>
        <ButtonBack onPressBack={search.close} />
      </View>
      <TextInput
        ref={field}
        autoFocus
        autoCorrect={false}
        returnKeyType="search"
        // On a phone, Enter closes the keyboard, so that there is room for the results.
        blurOnSubmit={!hasMouse()}
        onSubmitEditing={search.retry}
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={color.lightGrey}
        value={text}
        onChangeText={search.type}
        style={styles.input}
      />
      {text !== "" && (
        <TouchableOpacity
          accessibilityLabel={Translation.get("notificationcenter.delete")}
          onPress={clear}
          style={styles.clear}
        >
          <Image source={IconsResources.images.close()} style={styles.clearIcon} />
        </TouchableOpacity>
      )}
    </View>
  );
}

interface ResultProps {
  readonly thread: InboxThread;
  readonly onPress: (thread: InboxThread) => void;
}

/**
 * Has the inbox's avatar and texts but not its InboxRow: it is 72 high instead of 82 and can't be
 * swiped. The label from `describeThread` replaces the separate texts for a screen reader.
 */
function Result({ thread, onPress }: ResultProps) {
  return (
    <TouchableHighlight
      accessibilityLabel={describeThread(thread)}
      underlayColor={mixin.color(color.black, 0.05)}
      activeOpacity={0.95}
      onPress={() => onPress(thread)}
      style={styles.result}
    >
      <View style={styles.row}>
        <InboxThreadAvatar thread={thread} />
        <View style={styles.content}>
          <InboxThreadContent thread={thread} />
        </View>
      </View>
    </TouchableHighlight>
  );
}

/**
 * The order of the checks matters. An empty field shows nothing, whatever the other flags say. A
 * running search comes before the check for no results, or an empty list would be reported as
 * "none found" before the answer is there. A failure is told apart from an empty result by its
 * text.
 */
function Results({ search }: SearchProps) {
  const { text, results, isSearching, hasFailed } = search.state;
  if (text === "") {
    return null;
  }
  if (isSearching) {
    return (
      <View style={styles.strip}>
        <ActivityIndicator color={color.brand} />
      </View>
    );
  }
  if (hasFailed || results.length === 0) {
    const key = hasFailed
      ? "shared.error_listview_image_text"
      : "messages.search_no_contacts_found";
    return (
      <View role="status" style={styles.strip}>
        <Text style={styles.text}>{Translation.get(key)}</Text>
      </View>
    );
  }
  // With "handled", a tap on a result counts while the keyboard is open, instead of merely closing
  // it. The list doesn't grow beyond its rows: three results take 216, and the view below gets the
  // rest of the height.
  return (
    <FlatList
      data={results}
      keyExtractor={({ threadid }) => String(threadid)}
      initialNumToRender={ROWS_AT_ONCE}
      keyboardShouldPersistTaps="handled"
      renderItem={({ item }) => <Result thread={item} onPress={search.open} />}
      style={styles.results}
    />
  );
}

/**
 * A component of its own so that the back key is taken over only while the search is shown. The
 * view under the results must claim the touch when it starts, or it would never hear of the
 * release that closes the search.
 */
function Layer({ search }: SearchProps) {
  useBackKey(search.close);
  return (
    <ModalLayer
      name={Translation.get("messages.search_contacts")}
      contentsId={0}
      onEscape={search.close}
      style={styles.layer}
    >
      <Header search={search} />
      <AboveKeyboard>
        <Results search={search} />
        <View
          style={styles.rest}
          onStartShouldSetResponder={() => true}
          onResponderRelease={search.close}
        />
      </AboveKeyboard>
    </ModalLayer>
  );
}

/** Where the member searches their conversations. It lies over the whole inbox. */
export function InboxSearch({ visible, onClose }: Props) {
  const navigation = useNavigation();
  // The presenter is made here and not in Layer, so its state outlives the layer, which is
  // unmounted when `visible` turns false. Mounting it again focuses the field with the old text
  // still in it.
  const search = usePresenter(() => new InboxSearchPresenter(navigation, onClose));
  return visible && <Layer search={search} />;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: mixin.color(color.black, 0.5) },
  header: {
    flexDirection: "row",
    height: HEADER_HEIGHT + Utils.getHeaderPadding(),
    paddingTop: Utils.getHeaderPadding(),
    borderBottomWidth: 1,
    borderBottomColor: mixin.color(color.black, 0.12),
    backgroundColor: color.filterColor,
  },
  input: { ...font.subheading, flex: 1, paddingRight: spacing.x2, minWidth: 0, color: color.body },
  clear: { alignItems: "center", justifyContent: "center", width: HEADER_HEIGHT },
  clearIcon: { tintColor: mixin.color(color.black, 0.54) },
  strip: { height: ROW_HEIGHT, justifyContent: "center", backgroundColor: color.white },
  text: { ...font.subheading, paddingHorizontal: 15, color: color.body },
  results: { flexGrow: 0, backgroundColor: color.white },
  result: { ...focusRingInside, backgroundColor: color.white },
  row: {
    flexDirection: "row",
    alignItems: "center",
    height: ROW_HEIGHT,
    paddingStart: spacing.x1_5,
  },
  content: { flex: 1, minWidth: 0, marginStart: spacing.x1_5, marginEnd: spacing.x2 },
  rest: { flex: 1 },
});
