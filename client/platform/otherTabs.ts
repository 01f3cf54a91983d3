/** Where the app runs only once, there is nothing to follow. */
export function followOtherTabs(): void {}

/** Whether somebody has signed in or out elsewhere since the app began here: never on a phone. */
export function isLeftBehind(): boolean {
  return false;
}

/** Call it after each sign-in and sign-out: where the app runs too, it starts again. */
export function leaveOthersBehind(): void {}

/** Operations of one name run one after another, wherever the app runs too. */
export function oneTabAtATime<Result>(
  _name: string,
  operation: () => Promise<Result>,
): Promise<Result> {
  return operation();
}
