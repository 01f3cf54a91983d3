import { type ReactNode, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core";
import { Utils } from "../../../core/Utils";
import { useLowerEdge } from "../../../core/useLowerEdge";
import { useStateOf } from "../../../core/usePresenter";
import { useTakesPresses } from "../../../core/useTakesPresses";
import type { Photo } from "../../../model/photos";
import { chooseFromSheet } from "../../../platform/actionSheet";
import { CoveredView } from "../../../platform/CoveredView";
import { FurtherDown } from "../../../platform/FurtherDown";
import { hasMouse } from "../../../platform/mouse";
import type { MovingValue } from "../../../platform/movement";
import { OUT_OF_REACH } from "../../../platform/outOfReach";
import { usePageKeys } from "../../../platform/pageKeys";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { SwipedPages } from "../../../ui/kit/SwipedPages";
import DefaultStyle from "../../../ui/theme";
import { CornerMenu, type MenuEntry } from "../../common/CornerMenu";
import { BoxArrow } from "./BoxArrow";
import { type BoxAction, BoxHeader } from "./BoxHeader";
import { BoxPage } from "./BoxPage";
import type { PhotoPager } from "./PhotoPager";
import type { ViewerPage } from "./viewerPages";

/** How many pages are drawn ahead on each side, for quick swipes. */
const PAGES_AHEAD = 2;

/** The room above the photos. On iOS they reach up behind the status bar. */
const BOX_TOP = Utils.isIos() ? 0 : Utils.getHeaderPadding();

interface Props {
  readonly pager: PhotoPager;
  readonly actions: readonly BoxAction[];
  /** The menu: what can be done with the photo on show, or about its owner. */
  readonly options: readonly MenuEntry[];
  readonly onPressPhoto?: (photo: Photo) => void;
  readonly onPressClose: () => void;
  /** Draws what lies over the foot of a photo. */
  readonly drawFooter: (photo: Photo) => ReactNode;
  /** Draws the pages that are no photos. */
  readonly drawOther?: (kind: "private" | "superLike") => ReactNode;
  readonly typing: MovingValue;
  readonly isTyping?: boolean;
  readonly children?: ReactNode;
}

/** Photos one by one over the whole screen. */
export function Box(props: Props) {
  const { pager, options, drawFooter, drawOther, isTyping = false } = props;
  const { pages, index, isMenuOpen } = useStateOf(pager);
  const [isPlaying, setIsPlaying] = useState(false);
  /**
   * The photos that are loaded in full size. The neighbours of the one on show wait until it is
   * among them: it needs the line for itself.
   */
  const [sharp, setSharp] = useState<ReadonlySet<string>>(new Set());
  const view = useRef<View>(null);
  useLowerEdge(DefaultStyle.color.black);

  usePageKeys(view, {
    onStep: (step) => pager.turnTo(index + step),
    onEscape: props.onPressClose,
  });

  // A double tap that closes the menu or the keyboard must not like the photo behind it.
  const takesPresses = useTakesPresses(isMenuOpen || isTyping);
  const onPressPage = (photo: Photo) => {
    if (!takesPresses) {
      return;
    }
    if (photo.isVideo) {
      setIsPlaying(!isPlaying);
    } else {
      props.onPressPhoto?.(photo);
    }
  };

  const openMenu = async () => {
    if (isMenuOpen) {
      return;
    }
    pager.openMenu();
    if (Utils.isIos()) {
      const enabled = options.filter(({ isDisabled }) => !isDisabled);
      const cancel = Translation.get("socialprofile.actionsheet_cancel");
      const choice = await chooseFromSheet(
        enabled.map(({ text }) => text),
        cancel,
      );
      pager.closeMenu();
      enabled[choice ?? -1]?.run();
    }
  };
  const more: BoxAction = {
    key: "more",
    name: Translation.get("liveme.more"),
    icon: SocialProfileResources.images.more(),
    onPress: openMenu,
  };

  const current = pages[index];
  const isSharpNow = current?.kind !== "photo" || current.photo.isVideo || sharp.has(current.key);

  const first = Math.max(0, index - PAGES_AHEAD);
  const draw = (page: ViewerPage, nearby: number) => {
    const place = first + nearby;
    const distance = Math.abs(place - index);
    if (page.kind !== "photo") {
      return (
        <View key={page.key} style={styles.page}>
          {drawOther?.(page.kind)}
        </View>
      );
    }
    const { key, photo } = page;
    return (
      <BoxPage
        key={key}
        photo={photo}
        name={Translation.get("socialprofile.screen_photobox_amount", {
          index: place + 1,
          amount: pages.length,
        })}
        isCurrent={distance === 0}
        isSharp={distance === 0 || sharp.has(key) || (distance === 1 && isSharpNow === true)}
        onSharp={() => setSharp((all) => (all.has(key) ? all : new Set([...all, key])))}
        isPlaying={isPlaying}
        onPress={() => onPressPage(photo)}
      >
        {drawFooter(photo)}
      </BoxPage>
    );
  };

  return (
    <>
      <CoveredView ref={view} style={styles.box}>
        {/* Stands before the photos: while the member types, the Tab key would never get from
            the text field to what comes after it. */}
        <View
          {...(isTyping && OUT_OF_REACH)}
          style={[styles.header, { pointerEvents: isTyping ? "none" : "box-none" }]}
        >
          <BoxHeader
            actions={options.length > 0 ? [...props.actions, more] : props.actions}
            index={index}
            total={pages.length}
            onTurn={pager.turnTo}
            onPressClose={props.onPressClose}
            typing={props.typing}
          />
        </View>
        <FurtherDown by={BOX_TOP}>
          <SwipedPages
            pages={pages.slice(first, index + PAGES_AHEAD + 1).map(draw)}
            first={first}
            count={pages.length}
            index={index}
            onSwipe={pager.turnTo}
            isHeld={isTyping}
          />
        </FurtherDown>
        {hasMouse() && !isTyping && index > 0 && (
          <BoxArrow side="left" index={index - 1} total={pages.length} onTurn={pager.turnTo} />
        )}
        {hasMouse() && !isTyping && index < pages.length - 1 && (
          <BoxArrow side="right" index={index + 1} total={pages.length} onTurn={pager.turnTo} />
        )}
        {props.children}
      </CoveredView>
      {isMenuOpen && !Utils.isIos() && <CornerMenu entries={options} onClosed={pager.closeMenu} />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  box: {
    flex: 1,
    paddingTop: BOX_TOP,
    backgroundColor: DefaultStyle.color.black,
  },
  header: {
    position: "absolute",
    zIndex: 1,
    left: 0,
    right: 0,
    top: Utils.getHeaderPadding(),
  },
});
