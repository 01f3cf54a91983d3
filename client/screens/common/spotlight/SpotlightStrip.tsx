/*
 * Draws a white strip with the member's own face fixed at the starting edge and a scrolling list
 * of spotlight faces that runs beneath it. The places and the busy state come from the caller, and
 * presses go back through `onOpen` and `onAdd`; all that the strip holds itself is a ref to the
 * list. The trigger is rendered after the list, so that it lies on top where the two overlap.
 */
import { useRef } from "react";
import { type FlatList, Image, StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import type { User } from "../../../model/members";
import { SpotlightResources } from "../../../ui/images/SpotlightResources";
import DefaultStyle from "../../../ui/theme";
import { STRIP_FACE_SIZE } from "../StripFace";
import { BEHIND_TRIGGER, SpotlightList } from "./SpotlightList";
import type { SpotlightPlace } from "./SpotlightPresenter";
import { SpotlightTrigger } from "./SpotlightTrigger";

const { color, spacing } = DefaultStyle;

const HEIGHT = 80;
const SIDE = spacing.x1_5;

interface Props {
  readonly me: User | null;
  /** Null until they are known. */
  readonly places: readonly SpotlightPlace[] | null;
  readonly isAdding: boolean;
  readonly onAdd: () => void;
  readonly onOpen: (userId: number | null) => void;
}

/** The member's own face and those in the spotlight, which pass behind it. */
export function SpotlightStrip({ me, places, isAdding, onAdd, onOpen }: Props) {
  const list = useRef<FlatList<SpotlightPlace>>(null);
  // Read at each drawing: the kit page tries both directions.
  const isRtl = Utils.isRtl();
  // The list goes back to its start before the caller hears of the press. If no list is mounted
  // yet, the scroll is skipped and `onAdd` still runs.
  const onPress = () => {
    list.current?.scrollToOffset({ offset: 0 });
    onAdd();
  };
  // Order matters in the style arrays: `listLtr` or `listRtl` comes second and replaces just one
  // of the zeros in `list`, so the opposite edge still reaches the end of the strip.
  return (
    <View style={styles.strip}>
      <View style={[styles.list, isRtl ? styles.listRtl : styles.listLtr]}>
        <SpotlightList ref={list} places={places} onItemPress={onOpen} />
        <Image
          aria-hidden
          source={SpotlightResources.images.gradient()}
          tintColor={color.white}
          style={[styles.fade, isRtl ? styles.fadeRtl : styles.fadeLtr]}
        />
      </View>
      <View style={[styles.trigger, isRtl ? styles.triggerRtl : styles.triggerLtr]}>
        <SpotlightTrigger me={me} isLoading={isAdding} onPress={onPress} />
      </View>
    </View>
  );
}

/**
 * The trigger ends at `SIDE + STRIP_FACE_SIZE`, and the list starts `BEHIND_TRIGGER` before that.
 * Were the three 12, 60 and 10, the trigger would end at 72 and the list begin at 62.
 */
const BEGIN = SIDE + STRIP_FACE_SIZE - BEHIND_TRIGGER;

/**
 * The fade lies over the first faces in the list, so it must let touches through to them.
 */
const styles = StyleSheet.create({
  strip: { height: HEIGHT, backgroundColor: color.white },
  list: { position: "absolute", top: 0, left: 0, right: 0, height: HEIGHT },
  listLtr: { left: BEGIN },
  listRtl: { right: BEGIN },
  fade: { position: "absolute", width: 50, height: HEIGHT, pointerEvents: "none" },
  fadeLtr: { left: 0 },
  fadeRtl: { right: 0 },
  trigger: { position: "absolute", top: SIDE },
  triggerLtr: { left: SIDE },
  triggerRtl: { right: SIDE },
});
