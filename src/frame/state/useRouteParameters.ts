// biome-ignore lint/style/noRestrictedImports: this is the one that all others use.
import { useLocalSearchParams } from 'expo-router';

/**
 * What the address of the screen says. Any web page may open it with a parameter that stands there
 * twice, which arrives as a new list at each drawing: the first one counts.
 */
export function useRouteParameters(): Partial<Record<string, string>> {
  const parameters = useLocalSearchParams();
  return Object.fromEntries(
    Object.entries(parameters).map(([name, value]) => [name, [value].flat()[0]]),
  );
}
