import type { ViewStyle } from "react-native";
import type { Triangle } from "./tiltedTriangle";

/** Tilted, it stands out of its box. Not to the right, or the page could be scrolled there. */
const MARGIN = 6;

/** As a picture: the browser keeps an account of each turned view in a list, in every frame. */
export function tiltedTriangle({ width, height, tilt, color }: Triangle): ViewStyle {
  const place = `translate(${MARGIN} ${MARGIN}) rotate(${tilt} ${width / 2} ${height / 2})`;
  const path = `<path fill="${color}" transform="${place}" d="M0 0H${width}L${width / 2} ${height}"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg">${path}</svg>`;
  const style = {
    width: width + MARGIN,
    height: height + 2 * MARGIN,
    marginTop: -MARGIN,
    marginLeft: -MARGIN,
    backgroundImage: `url("data:image/svg+xml,${encodeURIComponent(svg)}")`,
  };
  return style as ViewStyle;
}
