/*
 * Renders a page section that sets picture and photo components side by side in boxes of fixed
 * size. The landscape is a data URI built in code, and the photos come from drawnPhoto. One array
 * of photos feeds both the grid and the row of selectable items, whose presses go to empty
 * handlers. The single piece of state decides whether the first two pictures are mounted.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Grid } from "../../../screens/common/Grid";
import { GridItem } from "../../../screens/common/GridItem";
import { UploadSelector } from "../../../screens/photos/UploadSelector";
import { AvatarResources } from "../../../ui/images/AvatarResources";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import { NeutralButton } from "../../../ui/kit/styledButtons";
import DefaultStyle from "../../../ui/theme";
import { drawnPhoto } from "../drawnPhoto";
import { Example } from "../Example";

const { spacing } = DefaultStyle;

/**
 * The grid takes all four, the selectable row takes photos.slice(1). In that row index runs from 0
 * to 2 and place from 1 to 3, so place is the position in this array, and "#01d0af" at index 0 is
 * the selected one. The row uses photoId as its React key, so the ids have to differ.
 */
const photos = [
  drawnPhoto("#8c4fe6"),
  drawnPhoto("#01d0af", 0.5),
  drawnPhoto("#ff3f63", 3),
  drawnPhoto("#eeeeee"),
];

/** Drawn here: the page has no server to ask. */
const landscape = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200" viewBox="0 0 9 6"><path fill="#9ad4f5" d="M0 0h9v6H0z"/><circle cx="7" cy="1.5" r=".8" fill="#fff3b0"/><path fill="#4f9d69" d="M0 6l3-4 2 2 1.500-1L9 6z"/></svg>')}`;

export default function PicturesSection() {
  // False takes both landscapes out of the tree instead of hiding them. Seeing them mount afresh
  // therefore needs two presses: the first removes them, the second brings them back.
  const [isShown, setIsShown] = useState(true);
  return (
    <>
      <Example name="Filling its box, whole">
        <View style={styles.row}>
          {isShown && <RemotePicture picture={landscape} style={styles.square} />}
          {isShown && (
            <RemotePicture picture={landscape} resizeMode="contain" style={styles.square} />
          )}
        </View>
        <NeutralButton text="Draw anew" onPress={() => setIsShown(!isShown)} />
      </Example>
      <Example name="None, none with a fallback, one that fails">
        <View style={styles.row}>
          <RemotePicture picture={null} style={styles.square} />
          <RemotePicture
            picture={null}
            fallback={AvatarResources.images.female()}
            style={styles.square}
          />
          <RemotePicture
            picture="data:image/png,broken"
            fallback={AvatarResources.images.female()}
            style={styles.square}
          />
        </View>
      </Example>
      <Example name="Photos to choose one from, and to select">
        <View style={styles.grid}>
          <Grid photos={photos} onPressItem={() => {}} />
        </View>
        <View style={styles.selectable}>
          {photos.slice(1).map((photo, index) => (
            <GridItem
              key={photo.photoId}
              photo={photo}
              place={index + 1}
              isSelected={index === 0}
              onPress={() => {}}
            />
          ))}
        </View>
      </Example>
      <Example name="Sources of a photo, filling their box">
        <View style={styles.sources}>
          <UploadSelector onSelect={() => {}} hasCamera={false} busy="LIBRARY" />
        </View>
      </Example>
    </>
  );
}

/**
 * The landscape is 3:2 and a square is 104 by 104, so "contain" draws it about 104 by 69 and
 * leaves bands above and below.
 */
const styles = StyleSheet.create({
  sources: { height: 280 },
  grid: { height: 270, marginHorizontal: -spacing.x2 },
  selectable: { height: 120, flexDirection: "row" },
  row: { flexDirection: "row", flexWrap: "wrap", gap: spacing.x2, marginBottom: spacing.x2 },
  square: { width: 104, height: 104, borderRadius: 8 },
});
