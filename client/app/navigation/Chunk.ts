import type { ComponentType } from "react";
import { Utils } from "../../core/Utils";

/** Gives a component of the first script at once, and a promise of one that has its own file. */
export type Load<Props> = () => ComponentType<Props> | Promise<ComponentType<Props>>;

/** Loads a component once, when it is first asked for. After a failure the next call tries again. */
export class Chunk<Props> {
  private result: ReturnType<Load<Props>> | undefined;

  constructor(private readonly load: Load<Props>) {}

  get(): ReturnType<Load<Props>> {
    if (!this.result) {
      const result = this.load();
      this.result = result;
      if (Utils.isPromise(result)) {
        result.then(
          (component) => {
            this.result = component;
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
