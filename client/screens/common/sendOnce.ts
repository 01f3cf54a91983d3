import { orWhenTaken } from "../../api/orWhenTaken";
import { perSession } from "../../api/perSession";
import { endsBeforeSignOut } from "../../api/underWay";

interface Sending {
  /** Tells it from all else that the member sends, and is the same at each try. */
  readonly name: string;
  /** An earlier try has failed, but may have reached the server. */
  readonly wasTried: boolean;
  /** Looks for it in the conversation. Fails when that can't be read. */
  readonly isThere: () => Promise<boolean>;
  readonly send: () => Promise<boolean>;
}

/** What is on its way, by name. */
const running = perSession(() => new Map<string, Promise<boolean>>());

/**
 * Sends something that the other member must not get twice, and returns whether it was taken. After
 * a failure, of which only the answer may have been lost, it looks whether it has arrived. Before
 * the next try it looks again: the first time there may have been no connection. Members who have
 * left the page on a slow line see nothing of what is still on its way, and send it once more: they
 * get the outcome of the first.
 */
export function sendOnce({ name, wasTried, isThere, send }: Sending): Promise<boolean> {
  const sendings = running();
  const trySending = async () =>
    (wasTried && (await isThere())) || orWhenTaken(send(), isThere, () => true);
  const sending =
    sendings.get(name) ?? endsBeforeSignOut(trySending()).finally(() => sendings.delete(name));
  sendings.set(name, sending);
  return sending;
}
