/** A browser's own button may be out of sight. */
export const HAS_BACK_KEY = false;

export { leaveApp, onBackKey } from "./browserHistory";

/** As long as on a phone. */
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

export function showSystemToast(text: string): void {
  const toast = document.createElement("div");
  toast.setAttribute("role", "status");
  toast.textContent = text;
  Object.assign(toast.style, TOAST_STYLE);
  document.body.append(toast);
  setTimeout(() => toast.remove(), TOAST_MS);
}
