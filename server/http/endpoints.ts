import type { IncomingHttpHeaders } from 'node:http';
import * as v from 'valibot';
import type { World } from '../world';
import { Refusal } from './Answer';

export const METHODS = ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'] as const;

/** A method and a path, such as "GET /api/consents/{kind}/{version}". */
export type Endpoint = `${(typeof METHODS)[number]} /${string}`;

type ParameterOf<Template> = Template extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParameterOf<Rest>
  : never;

export interface Call<Parameter extends string = never> {
  world: World;
  /** The address under which the caller reached this server. */
  origin: string;
  path: Record<Parameter, string>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
}

type Handler<Parameter extends string> = (call: Call<Parameter>) => unknown;

export interface Route {
  matches: (method: string, path: string) => Record<string, string> | null;
  handle: Handler<string>;
}

/** A feature's endpoints: each answers a value, nothing, or an `Answer`, or throws a `Refusal`. */
export function endpoints<Key extends Endpoint>(
  table: {
    [Template in Key]: Handler<ParameterOf<Template>>;
  },
): Route[] {
  return Object.entries<Handler<string>>(table).map(([endpoint, handle]) => ({
    matches: matcher(endpoint),
    handle,
  }));
}

/** Answers the path's parameters when the request is one for the endpoint. */
export function matcher(endpoint: string): Route['matches'] {
  const pattern = new RegExp(`^${endpoint.replace(/\{(\w+)\}/g, '(?<$1>[^/]+)')}$`);
  return (method, path) => {
    const match = pattern.exec(`${method} ${path}`);
    if (!match) return null;
    const parameters = Object.entries(match.groups ?? {});
    return Object.fromEntries(parameters.map(([name, text]) => [name, decodeURIComponent(text)]));
  };
}

/** Reads the JSON body; a wrong one is refused by the name of its first wrong field. */
export function read<Schema extends v.GenericSchema>(
  { body }: Pick<Call, 'body'>,
  schema: Schema,
): v.InferOutput<Schema> {
  let value: unknown;
  try {
    value = JSON.parse(body.toString());
  } catch {
    throw new Refusal(400, 'invalid_json');
  }
  const result = v.safeParse(schema, value);
  if (result.success) return result.output;
  throw new Refusal(400, `invalid_${String(result.issues[0].path?.[0]?.key ?? 'body')}`);
}
