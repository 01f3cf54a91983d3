import type { ViewStyle } from "react-native";
import type { Triangle } from "./tiltedTriangle";

/**
 * Room for the corners that stand out of the box when the triangle is
 * tilted. There is none on the right, where it would make the page scroll.
 */
const MARGIN = 6;

/**
 * The triangle is drawn as a picture. A rotated view would cost
 * the browser time in every frame, for each row of a list.
 */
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
