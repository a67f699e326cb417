const UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;

/** The form of most ids, in letters of either case. */
export const isUuid = (text: string) => UUID.test(text);
