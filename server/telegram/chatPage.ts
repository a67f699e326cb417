/*
 * Renders the chat with the bot as one HTML page, in the state that `ChatView` names. When the bot
 * asks for a number, the page offers a form with one unused number and those of the existing
 * accounts. The form posts back to the page's own address, and the next view shows a code or a
 * refusal.
 */
import { accounts } from '../account/accounts';
import type { Account } from '../account/records';
import type { World } from '../world';
import { members } from '../worlds/members';

/**
 * `kind` picks the message, and just the view with a code carries data. A new kind needs its own
 * case in `messages`.
 */
export type ChatView =
  | { kind: 'asks' }
  | { kind: 'sends code'; phone: string; code: string }
  | { kind: 'rejects' }
  | { kind: 'is over' };

export const chatPage = (world: World, view: ChatView) => `<!doctype html>
<html lang="pl">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Telegram</title>
  <style>
    :root { color-scheme: light dark; font: 16px/1.45 system-ui, sans-serif }
    body { margin: 0; padding: 16px; background: light-dark(#dce8ee, #17212b) }
    h1 { margin: 0 0 16px; font-size: 1rem }
    p, form { max-width: 22rem; margin: 0 0 12px; padding: 12px 14px; border-radius: 14px }
    p { background: light-dark(#fff, #232e3c) }
    .mine { margin-left: auto; background: light-dark(#d9f5cd, #2b5278) }
    strong { display: block; font-size: 1.75rem; letter-spacing: .12em }
    form { display: grid; gap: 10px; padding: 0 }
    select, button { font: inherit; padding: 10px 12px; border-radius: 10px; border: 1px solid #7d8b95 }
    button { cursor: pointer }
    .main { border: 0; background: #1f6fa5; color: #fff }
  </style>
  <main aria-label="Rozmowa">
    <h1>Telegram · Tavelin</h1>
    ${messages(world, view)}
  </main>
</html>`;

function messages(world: World, view: ChatView): string {
  switch (view.kind) {
    case 'asks':
      return `<p>Cześć! Udostępnij swój numer, a wyślę Ci kod do aplikacji.</p>${numberForm(world)}`;
    case 'sends code':
      // The number comes back from the posted form, so it is escaped before it goes into the page.
      return `<p class="mine">${escaped(view.phone)}</p>
        <p role="status">Twój kod: <strong>${view.code}</strong> Wpisz go w aplikacji.</p>`;
    case 'rejects':
      return '<p role="status">Nie mogę przyjąć tego numeru. Potrzebny jest Twój własny, polski numer.</p>';
    case 'is over':
      return '<p role="status">Ta prośba o kod już się skończyła. Zacznij jeszcze raz w aplikacji.</p>';
  }
}

function numberForm(world: World): string {
  // Accounts marked as replaced are not offered, though `unusedNumber` below still counts their
  // numbers as taken.
  const options = accounts(world)
    .filter(({ standing }) => standing !== 'replaced')
    .map(({ id, phone }) => {
      // Members are matched by account id. An account that belongs to none of them, such as one
      // made while the server runs, gets the general label.
      const name =
        Object.values(members).find((member) => member.id === id)?.name ?? 'ma już konto';
      return `<option value="${phone}">${phone} (${name})</option>`;
    });
  const unused = unusedNumber(accounts(world));
  // Without an `action` the form posts to the address it was opened at, which keeps the `{start}`
  // of the challenge. Both buttons send the chosen number, and `someone-else` is in the form only
  // when its own button was pressed.
  return `<form method="post">
    <label for="phone">Twój numer</label>
    <select id="phone" name="phone">
      <option value="${unused}">${unused} (nowy)</option>
      ${options.join('')}
    </select>
    <button class="main">Udostępnij numer</button>
    <button name="someone-else">Udostępnij numer innej osoby</button>
  </form>`;
}

/** No telephone rings at it, and no account has it yet. */
function unusedNumber(accounts: Account[]): string {
  // Counts up from 201 to the first gap: with 201 and 202 taken, the number ends in 203. Nothing
  // is reserved, so the same number is offered until an account has it.
  let last = 201;
  while (accounts.some(({ phone }) => phone === `+48000000${last}`)) last += 1;
  return `+48000000${last}`;
}

/**
 * Replaces each character by its numeric reference, `&` by `&#38;` for example. It is done in one
 * pass, so the `&` of a new reference isn't escaped again.
 */
const escaped = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
