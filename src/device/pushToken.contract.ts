/** The address under which push messages reach this phone. */
export interface PushToken {
  /** Makes one when there is none yet, so ask only after the member has opted in. */
  read(): Promise<unknown>;
  /** Also called after each read. */
  onChange(listener: (token: unknown) => void): () => void;
}
