/** The page shows the logo by itself, long before the app's scripts have arrived. */
const startView = document.getElementById("start");
const failure = document.getElementById("start-failure");

export function hideStartView(): void {
  if (startView) {
    startView.hidden = true;
  }
}

export function showStartFailure(): void {
  if (startView) {
    startView.hidden = false;
  }
  if (failure) {
    failure.hidden = false;
  }
  window.addEventListener("online", () => window.location.reload(), { once: true });
}
