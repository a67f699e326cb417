/*
 * Gives callers a typed way to run the server's controls by name over HTTP. Names, arguments and
 * results are derived from the controls themselves.
 */
import type { controls } from './control/controls';

type Controls = typeof controls;
/**
 * Drops the world, which the server supplies itself.
 */
type Values<Name extends keyof Controls> = Controls[Name] extends (
  world: never,
  ...values: infer Given
) => unknown
  ? Given
  : never;

/** For example: `await control('setModules', { feedback: false })`. */
export type Control = <Name extends keyof Controls>(
  name: Name,
  ...values: Values<Name>
) => Promise<Awaited<ReturnType<Controls[Name]>>>;

export function createControlClient(serverAddress: string): Control {
  return async (name, ...values) => {
    const response = await fetch(`${serverAddress}/control/${name}`, {
      method: 'POST',
      body: JSON.stringify(values),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(text);
    // An empty answer can't be parsed as JSON.
    return text ? JSON.parse(text) : undefined;
  };
}
