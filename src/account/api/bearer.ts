/** The headers of a signed-in call. */
export const bearer = (accessToken: string) => ({ Authorization: `Bearer ${accessToken}` });
