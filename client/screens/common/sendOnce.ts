import { orWhenTaken } from "../../api/orWhenTaken";
import { endsBeforeSignOut } from "../../api/underWay";

interface Sending {
  /** An earlier try has failed, but may have reached the server. */
  readonly wasTried: boolean;
  /** Looks for it in the conversation. Fails when that can't be read. */
  readonly isThere: () => Promise<boolean>;
  readonly send: () => Promise<boolean>;
}

/**
 * Sends something that the other member must not get twice, and returns whether it was taken. After
 * a failure, of which only the answer may have been lost, it looks whether it has arrived. Before
 * the next try it looks again: the first time there may have been no connection.
 */
export function sendOnce({ wasTried, isThere, send }: Sending): Promise<boolean> {
  const trySending = async () =>
    (wasTried && (await isThere())) || orWhenTaken(send(), isThere, () => true);
  return endsBeforeSignOut(trySending());
}
