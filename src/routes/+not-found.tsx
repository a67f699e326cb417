import { Redirect } from 'expo-router';

/** An address that the app doesn't know, as from an old link, opens the app as usual. */
export default function Route() {
  return <Redirect href="/" />;
}
