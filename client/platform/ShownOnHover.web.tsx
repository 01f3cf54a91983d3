import { useInsertionEffect } from "react";
import { View, type ViewProps } from "react-native";

// Where nothing hovers, a finger must not hit what it can't see. Screen readers reach it all the same.
const rules = `
[data-on-hover] { opacity: 0; transition: opacity 0.15s; }
[data-on-hover]:focus-within, :hover > [data-on-hover] { opacity: 1; }
@media (hover: none) { [data-on-hover]:not(:focus-within) { opacity: 0; pointer-events: none; } }
`;

let hasRules = false;

function addRules(): void {
  if (!hasRules) {
    hasRules = true;
    const style = document.createElement("style");
    style.textContent = rules;
    document.head.append(style);
  }
}

const SHOWN_ON_HOVER = { dataSet: { onHover: "" } } as ViewProps;

/** Seen while the mouse is over the view around it, or the keyboard in it. */
export function ShownOnHover(props: ViewProps) {
  useInsertionEffect(addRules, []);
  return <View {...props} {...SHOWN_ON_HOVER} />;
}
