import { Component } from "react";
import { Dispatcher, type Payload, type StreamCallback } from "./Dispatcher";
import { Utils } from "./Utils";

const ID_LENGTH = 20;

/**
 * A component that talks over a stream in private: what it dispatches carries its own id, and it
 * hears only the events that carry this id back.
 */
export class DispatcherComponent<Props = object, State = object> extends Component<Props, State> {
  private id: string | null = null;

  dispatch(stream: string, event: string, payload: Payload = {}): void {
    payload.__id__ = this.getId();
    Dispatcher.dispatch(stream, event, payload);
  }

  /** Returns what ends it. */
  register(stream: string, callback: StreamCallback): () => void {
    const id = this.getId();
    return Dispatcher.register(stream, (event, payload) => {
      if (payload.__id__ === id) {
        delete payload.__id__;
        callback(event, payload);
      }
    });
  }

  private getId(): string {
    this.id ??= Utils.generateRandomhash(ID_LENGTH);
    return this.id;
  }
}
