/*
 * Adds an account fixture to the base test: an object that works the account screens of the app,
 * opened there before the test body runs. Small steps such as press() and sees() make up longer
 * ones; signIn(), for instance, proves the number, confirms the PIN and waits for the account's
 * home. The object does not track which screen is showing, so a step works only when the test has
 * already led the app to the right one.
 */
import { expect, type Page } from '@playwright/test';
import type { Control } from '../../server/controlClient';
import { test as base } from '../fixtures';

export const test = base.extend<{
  /** The app, opened at the account. */
  account: AccountSteps;
}>({
  account: async ({ app, server }, use) => {
    const account = new AccountSteps(app, server);
    await account.open();
    await use(account);
  },
});

export class AccountSteps {
  readonly pin: ReturnType<Page['getByLabel']>;
  /** Stands on the account's home, and on no other screen. */
  readonly home: ReturnType<Page['getByText']>;

  constructor(
    readonly app: Page,
    private readonly server: Control,
  ) {
    // The account may be open a second time, underneath.
    this.pin = app.getByLabel('PIN', { exact: true }).filter({ visible: true });
    this.home = app.getByText('Numer telefonu', { exact: true }).filter({ visible: true });
  }

  async open() {
    await this.app.getByRole('tab', { name: 'Więcej' }).click();
    await this.press('Konto');
  }

  /** As when the phone has closed the app meanwhile. */
  async restart() {
    // Loading the address again drops whatever the page had in memory, so only what the app has
    // stored survives.
    await this.app.goto('/');
    await this.open();
  }

  button(name: string) {
    return this.app.getByRole('button', { name, exact: true });
  }

  press(name: string) {
    return this.button(name).click();
  }

  /**
   * Screens underneath stay in the page, so hidden matches are left out, and first() allows for a
   * text that is shown twice.
   */
  async sees(text: string | RegExp) {
    const seen = this.app.getByText(text).filter({ visible: true });
    await expect(seen.first()).toBeVisible();
  }

  async askForCode() {
    await this.press('Otwórz Telegram');
    await this.sees('Czekam na numer z Telegrama.');
  }

  /**
   * Plays the member's part in the conversation with the bot. Without a code it throws, so the
   * test stops here and not at a later screen.
   */
  async shareNumber(phone: string): Promise<string> {
    const code = await this.server('shareNumber', phone);
    if (!code) throw new Error(`The bot refuses ${phone}`);
    return code;
  }

  async typeCode(code: string) {
    await this.app.getByRole('textbox', { name: 'Kod z Telegrama (6 cyfr)' }).fill(code);
    await this.press('Potwierdź');
  }

  async proveNumber(phone: string) {
    await this.askForCode();
    await this.typeCode(await this.shareNumber(phone));
  }

  /** Types the PIN into the form that asks for it. */
  async confirm(pin: string, button: string) {
    await this.pin.fill(pin);
    await this.press(button);
  }

  async signIn({ phone, pin }: { phone: string; pin: string }) {
    await this.proveNumber(phone);
    await this.confirm(pin, 'Zaloguj');
    await expect(this.home).toBeVisible();
  }

  async signOut({ clearing = false } = {}) {
    await this.press('Wyloguj');
    await this.press(clearing ? 'Usuń dane i wyloguj' : 'Wyloguj, zostaw dane');
    await this.sees(
      clearing
        ? 'Wylogowano i usunięto dane prywatne.'
        : 'Wylogowano. Dane prywatne zostały na telefonie.',
    );
    // The message has to be closed before the start of signing in can be reached.
    await this.press('OK');
    await expect(this.button('Otwórz Telegram')).toBeVisible();
  }

  async agree(button: string) {
    const consents = this.app.getByRole('checkbox');
    // all() does not wait: on a form that has not been drawn yet it would find no boxes, and
    // nothing would be ticked.
    await expect(consents.first()).toBeVisible();
    for (const consent of await consents.all()) await consent.check();
    await this.press(button);
  }

  /** Up to the new recovery code, which is still to be written down. */
  async fillInNewAccount(pin: string) {
    await this.agree('Zakładam konto');
    await this.typeNewPin('PIN (4-6 cyfr)', pin);
    await this.press('Dalej');
  }

  async typeNewPin(label: string, pin: string) {
    await this.app.getByLabel(label).fill(pin);
    await this.app.getByLabel('Powtórz PIN').fill(pin);
  }

  async recover(recoveryCode: string, newPin: string) {
    await this.app.getByLabel('Kod odzyskiwania', { exact: true }).fill(recoveryCode);
    await this.typeNewPin('Nowy PIN (4-6 cyfr)', newPin);
    await this.press('Odzyskaj konto');
  }

  /** Copies the shown recovery code onto paper and proves it; answers what the paper says. */
  async writeCodeDown(): Promise<string> {
    const shown = this.app.getByRole('img', { name: /^Kod odzyskiwania, grupy/ });
    // From a label ending in ': ABCD EFGH' this takes 'ABCD EFGH'; the code becomes
    // 'TV1-ABCD-EFGH', and its last four characters are typed as 'efgh'.
    const groups = (await shown.getAttribute('aria-label'))?.split(': ')[1] ?? '';
    const code = `TV1 ${groups}`.replaceAll(' ', '-');
    const lastFour = code.replaceAll('-', '').slice(-4);
    await this.app.getByLabel('Wpisz 4 ostatnie znaki kodu').fill(lastFour.toLowerCase());
    await this.press('Zapisałem kod - dalej');
    return code;
  }
}
