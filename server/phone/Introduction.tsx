/*
 * Heads the page with how to sign in, and adds an alert when useIsSecondTab reports another tab,
 * because only one of them can keep the app's data.
 */
import { useIsSecondTab } from './useIsSecondTab';

export function Introduction() {
  const isSecondTab = useIsSecondTab();
  return (
    <header>
      <h1>Tavelin on a phone</h1>
      <p>
        The app, its phone and its server run on this machine alone: nobody else sees what you do.
      </p>
      <p>To sign in, choose a member below, or open “Więcej” and “Konto” in the app.</p>
      {isSecondTab && (
        <p role="alert">
          The app is open in another tab, and only that one can keep its data. Close it and reload
          this page, or go on there.
        </p>
      )}
    </header>
  );
}
