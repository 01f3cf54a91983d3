/** On phones a touch belongs to the view on which it began, until its end. */
export function ignoreLift(): void {}
