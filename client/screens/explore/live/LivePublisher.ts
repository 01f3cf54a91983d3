/** Sends what camera and microphone take into a live stream. */
export interface LivePublisher {
  /** Settles once others can see it. */
  start(): Promise<void>;
  /** Does no harm when nothing is being sent. */
  stop(): void;
  switchCamera(): void;
}

const nothing = () => {};

/** The video engine belongs to the host application, and no host has one that sends. */
export const NO_PUBLISHER: LivePublisher = {
  start: () => Promise.reject(new Error("This app can't send live video")),
  stop: nothing,
  switchCamera: nothing,
};
