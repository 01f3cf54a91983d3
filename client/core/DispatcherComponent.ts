import { Dispatcher, type Payload, type StreamCallback } from "./Dispatcher";
import { Utils } from "./Utils";

const ID_LENGTH = 20;

/**
 * Talks over a stream in private: what it dispatches carries its own id, and it hears only the
 * events that carry this id back.
 */
export class DispatcherComponent {
  private readonly id = Utils.generateRandomhash(ID_LENGTH);

  dispatch(stream: string, event: string, payload: Payload = {}): void {
    payload.__id__ = this.id;
    Dispatcher.dispatch(stream, event, payload);
  }

  /** Returns the function that ends the subscription. */
  register(stream: string, callback: StreamCallback): () => void {
    return Dispatcher.register(stream, (event, payload) => {
      // Others who hear the same payload need the id too.
      const { __id__, ...fields } = payload;
      if (__id__ === this.id) {
        callback(event, fields);
      }
    });
  }
}
