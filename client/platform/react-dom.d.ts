/** The only piece of it that is called by name. */
declare module "react-dom" {
  export function flushSync(run: () => void): void;
}
