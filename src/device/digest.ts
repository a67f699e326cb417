import { CryptoDigestAlgorithm, digest } from 'expo-crypto';

/** The SHA-256 of large files, made by the phone itself, in lower-case hexadecimal. */
export async function sha256Of(bytes: Uint8Array<ArrayBuffer>): Promise<string> {
  const hash = new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, bytes));
  return [...hash].map((byte) => byte.toString(16).padStart(2, '0')).join('');
}
