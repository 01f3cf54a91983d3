/** The colours of the rings that members of the sibling services wear. */
export const rings = {
  ornu: ["#fa5bb0", "#ffe335", "#8227ff"],
  qel: ["#12d7d4", "#7f7fdc", "#f826a0"],
  yvra: ["#1cdfaa", "#b9e08a", "#e3af49"],
};

/**
 * A ring around a picture of two thirds of its width. `turn` says how far the colours have
 * gone round, from 0 to 1.
 */
export function ring(colours, { turn = 0, width = 9 } = {}) {
  const stops = colours.map(
    (colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`,
  );
  return `<linearGradient id="ring" x2="1" y2="1" gradientTransform="rotate(${turn * 360} .5 .5)">${stops.join("")}</linearGradient>
<circle cx="72" cy="72" r="53" fill="none" stroke="url(#ring)" stroke-width="${width}"/>`;
}
