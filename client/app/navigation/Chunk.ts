import { Utils } from "../../core/Utils";

/**
 * Returns a value at once if the first script has it, or a promise if it comes with another file.
 */
export type Load<Value> = () => Value | Promise<Value>;

export const isOnItsWay = <Value>(value: Value | Promise<Value>): value is Promise<Value> =>
  Utils.isPromise(value);

/**
 * Goes on at once if the value is there already: even
 * the shortest wait would make a screen flash white.
 */
export const onceLoaded = <Value, Next>(
  value: Value | Promise<Value>,
  goOn: (value: Value) => Next,
): Next | Promise<Next> => (isOnItsWay(value) ? value.then(goOn) : goOn(value));

/** Loads something once, when it is first asked for. After a failure the next call tries again. */
export class Chunk<Value> {
  private result: Value | Promise<Value> | undefined;

  constructor(private readonly load: Load<Value>) {}

  get(): Value | Promise<Value> {
    if (this.result === undefined) {
      const result = this.load();
      this.result = result;
      if (isOnItsWay(result)) {
        result.then(
          (value) => {
            this.result = value;
          },
          () => {
            this.result = undefined;
          },
        );
      }
    }
    return this.result;
  }
}
