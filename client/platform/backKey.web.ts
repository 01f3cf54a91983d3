/** As long as the system shows such a text on a phone. */
const TOAST_MS = 2_000;

const TOAST_STYLE: Partial<CSSStyleDeclaration> = {
  position: "fixed",
  bottom: "64px",
  left: "50%",
  transform: "translateX(-50%)",
  maxWidth: "80vw",
  padding: "10px 20px",
  borderRadius: "20px",
  color: "white",
  background: "rgba(50, 50, 50, 0.92)",
  font: "14px sans-serif",
  zIndex: "1000",
};

const listeners: (() => boolean)[] = [];

/** Whether the browser's back only uses up the entry that `holdPage` added. */
let held = false;
let leaving = false;

/** Adds a spare entry to the history: without one, back leaves the page before anybody is asked. */
function holdPage(): void {
  if (held) return;
  held = true;
  window.history.pushState(window.history.state, "");
}

function onBack(): void {
  if (!held) return;
  held = false;
  leaving = false;
  const handled = [...listeners].reverse().some((listener) => listener());
  if (leaving) return;
  if (handled) holdPage();
  else window.history.back();
}

/** The browser's back takes the place of the key. */
export function onBackKey(listener: () => boolean): () => void {
  if (listeners.length === 0) window.addEventListener("popstate", onBack);
  listeners.push(listener);
  holdPage();
  return () => {
    const place = listeners.lastIndexOf(listener);
    if (place >= 0) listeners.splice(place, 1);
  };
}

/** Goes to the page before; a browser lets no page close its own tab. */
export function leaveApp(): void {
  const entries = held ? 2 : 1;
  held = false;
  leaving = true;
  window.history.go(-entries);
}

export function showSystemToast(text: string): void {
  const toast = document.createElement("div");
  toast.setAttribute("role", "status");
  toast.textContent = text;
  Object.assign(toast.style, TOAST_STYLE);
  document.body.append(toast);
  setTimeout(() => toast.remove(), TOAST_MS);
}
