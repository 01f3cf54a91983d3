/*
 * Puts the spotlight strip on the kit page twice: once with a member and seven drawn faces, once
 * with null for both. Buying is imitated with a timer: onAdd turns isAdding on, and after
 * BUYING_MS the timer turns it off and puts the member in front of the others. Neither strip does
 * anything when a face is opened.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Person, User } from "../../../model/members";
import { Photo } from "../../../model/photos";
import type { SpotlightPlace } from "../../../screens/common/spotlight/SpotlightPresenter";
import { SpotlightStrip } from "../../../screens/common/spotlight/SpotlightStrip";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

const COLORS = ["#8c4fe6", "#01d0af", "#ff3f63", "#fabe43", "#0983e1", "#4caf50", "#3e50b6"];
const BUYING_MS = 1_000;

function photo(color: string): Photo {
  const face = drawnFace(color);
  return Object.assign(new Photo(), { fullUrl: face, smallUrl: face, thumbnailUrl: face });
}

const me = Object.assign(new User(), { firstName: "Marieke", avatar: photo("#6d7c85") });
/**
 * The index serves as spotlightId, so the ids run from 0 to 6, and the four even ones (0, 2, 4 and
 * 6) are online.
 */
const others = COLORS.map((color, spotlightId) => ({
  spotlightId,
  user: Object.assign(new Person(), {
    firstName: color,
    avatar: photo(color),
    isOnline: spotlightId % 2 === 0,
  }),
}));

export default function SpotlightSection() {
  const [places, setPlaces] = useState<readonly SpotlightPlace[]>(others);
  const [isAdding, setIsAdding] = useState(false);
  const add = () => {
    setIsAdding(true);
    setTimeout(() => {
      setIsAdding(false);
      // The negated time can't equal one of the ids 0 to 6 that the others have.
      setPlaces([{ spotlightId: -Date.now(), user: me }, ...places]);
    }, BUYING_MS);
  };
  const nothing = () => {};
  return (
    <>
      <Example name="Spotlight: the first face joins the others">
        <View style={styles.strip}>
          <SpotlightStrip
            me={me}
            places={places}
            isAdding={isAdding}
            onAdd={add}
            onOpen={nothing}
          />
        </View>
      </Example>
      <Example name="Before anybody is known">
        <View style={styles.strip}>
          <SpotlightStrip
            me={null}
            places={null}
            isAdding={false}
            onAdd={nothing}
            onOpen={nothing}
          />
        </View>
      </Example>
    </>
  );
}

/**
 * Lets the strip reach 16 beyond its parent's content on either side.
 */
const styles = StyleSheet.create({ strip: { marginHorizontal: -16 } });
