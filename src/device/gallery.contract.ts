export interface Area {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** A picture in the phone's memory, upright. */
export interface Picture {
  readonly width: number;
  readonly height: number;
  /** Cuts the area out first, when there is one, and then brings it to the size. */
  resized(size: { width: number; height: number }, area?: Area): Promise<Picture>;
  encoded(type: 'image/jpeg' | 'image/png', quality: number): Promise<Uint8Array<ArrayBuffer>>;
}

export interface ChosenPicture {
  mimeType: string | null;
  open(): Promise<Picture>;
}

/** The member's pictures, of which the app sees only the one that they choose. */
export interface Gallery {
  /** False in a build that can't choose or change pictures. */
  isPresent(): boolean;
  /** Null when the member chooses none; rejects when the gallery doesn't open. */
  choose(): Promise<ChosenPicture | null>;
  /** Lets go of whatever choosing and changing pictures has left on the phone. */
  clear(): void;
}
