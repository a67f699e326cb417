/** The part in use of a package that comes without types. */
declare module 'jimp-compact' {
  interface Image {
    scaleToFit(width: number, height: number): Image;
    resize(width: number, height: number): Image;
    getWidth(): number;
    getHeight(): number;
    quality(percent: number): Image;
    getBufferAsync(type: string): Promise<Buffer>;
  }
  const Jimp: { read(bytes: Buffer): Promise<Image> };
  export = Jimp;
}
