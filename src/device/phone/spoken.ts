/** What the phone is reading aloud now, for the page that shows it. */
export const SPOKEN_KEY = 'phone:spoken';

export function showSpoken(text: string | null) {
  if (text === null) localStorage.removeItem(SPOKEN_KEY);
  else localStorage.setItem(SPOKEN_KEY, text);
}
