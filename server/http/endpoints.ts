import type { IncomingHttpHeaders } from 'node:http';
import * as v from 'valibot';
import type { World } from '../world';
import { Refusal } from './Answer';
import { type Endpoint, type Matcher, matcher } from './matcher';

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

interface Route {
  matches: Matcher;
  handle: Handler<string>;
}

/** A feature's endpoints: each answers a value, nothing, or an `Answer`, or throws a `Refusal`. */
export function endpoints<Key extends Endpoint>(
  table: {
    [Template in Key]: Handler<ParameterOf<Template>>;
  },
): Route[] {
  return Object.entries<Handler<string>>(table).map(([endpoint, handle]) => ({
    matches: matcher(endpoint as Endpoint),
    handle,
  }));
}

export function jsonIn(body: Buffer): unknown {
  try {
    return JSON.parse(body.toString());
  } catch {
    throw new Refusal(400, 'invalid_json');
  }
}

/** Reads the JSON body; a wrong one is refused by the name of its first wrong field. */
export function read<Schema extends v.GenericSchema>(
  { body }: Pick<Call, 'body'>,
  schema: Schema,
): v.InferOutput<Schema> {
  const result = v.safeParse(schema, jsonIn(body));
  if (result.success) return result.output;
  throw new Refusal(400, `invalid_${String(result.issues[0].path?.[0]?.key ?? 'body')}`);
}
