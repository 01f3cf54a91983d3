import { colorsFrom } from "./colors";
import { fontWith } from "./font";
import { border, sizes, spacing } from "./measures";
import { mixin } from "./mixin";
import { type Palette, palette, qelPalette } from "./palette";

function themeFrom(colours: Palette) {
  const color = colorsFrom(colours);
  return { font: fontWith(color.body), spacing, color, border, mixin, sizes };
}

export type ThemeStyle = ReturnType<typeof themeFrom>;

/** The look of Vandu. */
const DefaultStyle: ThemeStyle = themeFrom(palette);

/** The look after the member has moved to the sibling service Qel. */
export const QelStyle: ThemeStyle = themeFrom(qelPalette);

export default DefaultStyle;
