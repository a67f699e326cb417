/** Where the browser's storage keeps what a phone's keystore would. */
export const secureRecord = (key: string) => `secure:${key}`;
