import { bytesToBase64 } from '@/frame/encoding/base64';

/** Null for a photo that is gone for good; undefined when there was no answer to go by. */
type Download = (personId: string, sha256: string) => Promise<Uint8Array | null | undefined>;

export interface PhotoCacheLimits {
  items: number;
  /** Of all photos together, as the texts that they are shown from. */
  characters: number;
}

/** The type that it names matters to nobody: pictures are recognised by their bytes. */
export const photoUri = (bytes: Uint8Array) => `data:image/jpeg;base64,${bytesToBase64(bytes)}`;

const PATH = /^\/api\/avatars\/([0-9a-f-]{36})\/([0-9a-f]{64})$/;

/** Other people's photos, in memory only. The one that was used last goes last. */
export class PhotoCache {
  private readonly photos = new Map<string, string>();
  private characters = 0;
  private readonly missing = new Set<string>();
  private downloads = new Map<string, Promise<string | null>>();
  /** How many views show each photo now: those stay, whatever the limits say. */
  private readonly holders = new Map<string, number>();

  constructor(
    private readonly download: Download,
    private readonly limits: PhotoCacheLimits,
    private readonly onChange: () => void,
  ) {}

  clear() {
    this.photos.clear();
    this.characters = 0;
    this.missing.clear();
    // What is still on its way belongs to nobody any more.
    this.downloads = new Map();
  }

  /** Lets photos that were gone be asked for again; answers whether there were any. */
  forgetMissing(): boolean {
    const hadSome = this.missing.size > 0;
    this.missing.clear();
    return hadSome;
  }

  /** Undefined while nothing is known of the photo, null when it is gone. */
  peek(path: string): string | null | undefined {
    return this.missing.has(path) ? null : this.photos.get(path);
  }

  /** Keeps a photo for as long as a view shows it; answers what lets go of it. */
  hold(path: string): () => void {
    this.holders.set(path, (this.holders.get(path) ?? 0) + 1);
    this.touch(path);
    let isHeld = true;
    return () => {
      if (!isHeld) return;
      isHeld = false;
      const left = (this.holders.get(path) ?? 1) - 1;
      if (left > 0) this.holders.set(path, left);
      else this.holders.delete(path);
    };
  }

  async get(path: string): Promise<string | null> {
    const known = this.peek(path);
    if (known !== undefined) {
      this.touch(path);
      return known;
    }
    const [, personId, sha256] = PATH.exec(path) ?? [];
    if (!personId || !sha256) return null;

    const { downloads } = this;
    const running = downloads.get(path);
    if (running) return running;
    const photo = this.download(personId, sha256).then((bytes) => {
      if (this.downloads !== downloads) return null;
      downloads.delete(path);
      return this.keep(path, bytes);
    });
    downloads.set(path, photo);
    return photo;
  }

  private keep(path: string, bytes: Uint8Array | null | undefined): string | null {
    if (bytes === undefined) return null;
    const uri = bytes && photoUri(bytes);
    if (uri) {
      this.photos.set(path, uri);
      this.characters += uri.length;
      this.evict();
    } else {
      this.missing.add(path);
    }
    this.onChange();
    return uri;
  }

  private touch(path: string) {
    const photo = this.photos.get(path);
    if (photo === undefined) return;
    this.photos.delete(path);
    this.photos.set(path, photo);
  }

  private evict() {
    for (const [path, photo] of this.photos) {
      const { items, characters } = this.limits;
      if (this.photos.size <= items && this.characters <= characters) return;
      if (this.holders.has(path)) continue;
      this.photos.delete(path);
      this.characters -= photo.length;
    }
  }
}
