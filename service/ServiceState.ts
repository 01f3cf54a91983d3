import { Interference } from "./api/Interference";
import { createWorld } from "./world/createWorld";
import type { Addresses, World } from "./world/World";

/** The world of a running service, which tests can replace by a fresh one. */
export class ServiceState {
  readonly interference = new Interference();
  private current: World;

  constructor(
    private readonly addresses: Addresses,
    private readonly seed: string,
    private readonly now: number | null,
  ) {
    this.current = createWorld(addresses, seed, now);
  }

  get world(): World {
    return this.current;
  }

  reset(seed = this.seed): void {
    this.current.stop();
    this.interference.forget();
    this.current = createWorld(this.addresses, seed, this.now);
  }
}
