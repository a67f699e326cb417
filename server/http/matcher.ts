/** A method and a path, such as "GET /api/consents/{kind}/{version}". */
export type Endpoint = `${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`;

/** Answers the path's parameters when the request is one for the endpoint. */
export type Matcher = (method: string, path: string) => Record<string, string> | null;

export function matcher(endpoint: Endpoint): Matcher {
  const pattern = new RegExp(`^${endpoint.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`);
  return (method, path) => {
    const match = pattern.exec(`${method} ${path}`);
    if (!match) return null;
    const parameters = Object.entries(match.groups ?? {});
    return Object.fromEntries(parameters.map(([name, text]) => [name, decodeURIComponent(text)]));
  };
}
