import { Utils } from "../../core/Utils";

/** Gives something of the first script at once, and a promise of what comes with another file. */
export type Load<Value> = () => Value | Promise<Value>;

export const isOnItsWay = <Value>(value: Value | Promise<Value>): value is Promise<Value> =>
  Utils.isPromise(value);

/** Goes on at once with what is there already: a screen would flash white for a moment otherwise. */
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
