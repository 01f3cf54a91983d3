const added = new Set<string>();

/**
 * For browsers: adds CSS for what a view's own style
 * can't express, such as its look under the mouse.
 */
export function addStyleRules(rules: string): void {
  if (!added.has(rules)) {
    added.add(rules);
    const style = document.createElement("style");
    style.textContent = rules;
    document.head.append(style);
  }
}
