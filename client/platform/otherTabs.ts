/** On a phone the app runs only once, so there are no other tabs. */
export function followOtherTabs(): void {}

/** Whether somebody has signed in or out in another tab since the app started in this one. */
export function isLeftBehind(): boolean {
  return false;
}

/** To be called after each sign-in and sign-out: the app then starts again in all other tabs. */
export function leaveOthersBehind(): void {}

/** Runs operations of the same name one after another, even if several tabs begin them. */
export function oneTabAtATime<Result>(
  _name: string,
  operation: () => Promise<Result>,
): Promise<Result> {
  return operation();
}
