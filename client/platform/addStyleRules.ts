const added = new Set<string>();

/** For browsers: what a view can't say in its own style, such as how it looks under the mouse. */
export function addStyleRules(rules: string): void {
  if (!added.has(rules)) {
    added.add(rules);
    const style = document.createElement("style");
    style.textContent = rules;
    document.head.append(style);
  }
}
