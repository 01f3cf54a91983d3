import { addStyleRules } from "./addStyleRules";
import type { MoreButtonProps } from "./MoreButton";

// Three dots on a disc. They appear when the mouse is over the view
// around them, or the focus on them. A touch screen never shows them,
// so a finger must not hit them; screen readers still find them.
const rules = `
[data-more] {
  position: absolute; width: 32px; height: 32px; padding: 7px; border: 0; border-radius: 50%;
  background:
    radial-gradient(circle, #fff 1.6px, transparent 2.1px) center / 6px 6px repeat-y content-box,
    rgba(0, 0, 0, 0.5);
  cursor: pointer; opacity: 0; transition: opacity 0.15s;
}
[data-more]:focus-visible, :hover > [data-more] { opacity: 1; }
@media (hover: none) { [data-more]:not(:focus-visible) { opacity: 0; pointer-events: none; } }
`;

/**
 * Does what a long press does. It is a single plain
 * element, since each card of a long list has one.
 */
export function MoreButton({ name, top, right, onPress }: MoreButtonProps) {
  addStyleRules(rules);
  return (
    <button type="button" data-more="" aria-label={name} onClick={onPress} style={{ top, right }} />
  );
}
