import { Redirect } from 'expo-router';

/** Stands in the place of the router's own list of routes, which nobody may open. */
export default function Route() {
  return <Redirect href="/" />;
}
