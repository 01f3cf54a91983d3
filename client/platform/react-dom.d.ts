/** The only function of "react-dom" that the app calls. */
declare module "react-dom" {
  export function flushSync(run: () => void): void;
}
