// The least that our toolchain can show: what the app's start and its cards are measured against.
import { createElement } from "react";
import { AppRegistry, Text } from "react-native";

const THROW_MS = 250;
const FAR = 500;

const place = (way) => `translateX(${way}px) rotate(${way / 25}deg)`;

/** The least that a card does: it goes with the finger, flies off, and lies there again. */
function followFinger(card) {
  let start = null;
  let way = 0;
  card?.addEventListener("pointerdown", (event) => {
    start = event.clientX;
  });
  card?.addEventListener("pointermove", (event) => {
    if (start !== null) {
      way = event.clientX - start;
      card.style.transform = place(way);
    }
  });
  card?.addEventListener("pointerup", () => {
    start = null;
    card.style.transform = "";
    card.animate({ transform: [place(way), place(Math.sign(way) * FAR)] }, THROW_MS);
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

/** As in `?card=` with the address of a picture. */
const picture = new URLSearchParams(location.search).get("card");

const Page = () =>
  picture === null
    ? createElement(Text, null, "Hello")
    : createElement("img", { ref: followFinger, src: picture, draggable: false, style: cardStyle });

AppRegistry.registerComponent("BarePage", () => Page);
AppRegistry.runApplication("BarePage", { rootTag: document.getElementById("root") });
