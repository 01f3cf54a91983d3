// The smallest page that our toolchain can make. The
// start of the app and its cards are compared with it.
import { createElement, useCallback, useState } from "react";
import { AppRegistry, FlatList, Image, Text } from "react-native";

const THROW_MS = 250;
const FAR = 500;

const place = (way) => `translateX(${way}px) rotate(${way / 25}deg)`;

/** All that a card must do: it follows the finger, and flies off when the finger lifts. */
function followFinger(card, onGone) {
  let start = null;
  let way = 0;
  card.addEventListener("pointerdown", (event) => {
    start = event.clientX;
  });
  card.addEventListener("pointermove", (event) => {
    if (start !== null) {
      way = event.clientX - start;
      card.style.transform = place(way);
    }
  });
  card.addEventListener("pointerup", () => {
    start = null;
    const flight = [place(way), place(Math.sign(way) * FAR)];
    card.animate({ transform: flight }, THROW_MS).onfinish = onGone;
  });
}

const cardStyle = {
  position: "absolute",
  inset: "60px 8px",
  width: "calc(100% - 16px)",
  height: "calc(100% - 120px)",
  objectFit: "cover",
  touchAction: "none",
};

/** One card after the other, with nothing but a picture. */
function Cards({ picture }) {
  const [dealt, setDealt] = useState(0);
  const ref = useCallback(
    (card) => card && followFinger(card, () => setDealt((now) => now + 1)),
    [],
  );
  return createElement("img", {
    key: dealt,
    ref,
    src: picture,
    draggable: false,
    style: cardStyle,
  });
}

const CELL = 195;
const CELLS = Array.from({ length: 5000 }, (_, place) => place);

/** A long grid with two columns of pictures, which repeat. */
const Grid = ({ pictures }) =>
  createElement(FlatList, {
    data: CELLS,
    numColumns: 2,
    getItemLayout: (_, row) => ({ length: CELL, offset: CELL * row, index: row }),
    renderItem: ({ item }) =>
      createElement(Image, {
        source: { uri: pictures[item % pictures.length] },
        style: { width: CELL, height: CELL },
      }),
  });

/**
 * The address tells what to show: `?card=` with the address of a picture, or `?grid=` with several.
 */
const asked = new URLSearchParams(location.search);
const picture = asked.get("card");
const pictures = asked.getAll("grid");

function Page() {
  if (picture !== null) {
    return createElement(Cards, { picture });
  }
  if (pictures.length > 0) {
    return createElement(Grid, { pictures });
  }
  return createElement(Text, null, "Hello");
}

AppRegistry.registerComponent("BarePage", () => Page);
AppRegistry.runApplication("BarePage", { rootTag: document.getElementById("root") });
