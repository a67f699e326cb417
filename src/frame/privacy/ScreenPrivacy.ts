import type { SecureScreen } from '@/device/secureScreen.contract';

/** Long enough for the next private screen to take over without the protection going off. */
const RELEASE_DELAY_MS = 300;

const APP_LOCK = 'app-lock';

/** Keeps the window out of screenshots and the list of recent apps while anybody asks for it. */
export class ScreenPrivacy {
  private readonly holders = new Set<string>();
  private focusCount = 0;
  private releaseTimer: ReturnType<typeof setTimeout> | null = null;
  /** What the phone was last asked for; unknown at the start and after a failure. */
  private applied: boolean | 'unknown' = 'unknown';

  private lockPrivacy: boolean | null = null;
  private lockPrivacyChanges = 0;

  constructor(private readonly phone: SecureScreen) {}

  /** One screen's hold, for as long as it has the focus. Answers what releases it. */
  holdPrivateScreen(): () => void {
    this.focusCount += 1;
    const tag = `private-screen-${this.focusCount}`;
    this.hold(tag);
    return () => this.release(tag);
  }

  holdSecureScreen(name: string, on: boolean) {
    const tag = `hold-${name}`;
    if (on) this.hold(tag);
    else this.release(tag);
  }

  /**
   * While the app lock is on, the list of recent apps shows nothing of the app. Phones that can't
   * empty the preview alone keep the whole app out of screenshots instead.
   */
  holdAppLockPrivacy(on: boolean) {
    if (on === this.lockPrivacy) return;
    this.lockPrivacy = on;
    this.lockPrivacyChanges += 1;
    this.holdSecureScreen(APP_LOCK, on);
    if (on) this.hideRecents().catch(() => undefined);
    else this.phone.setRecentsHidden(false).catch(() => undefined);
  }

  private async hideRecents() {
    const change = this.lockPrivacyChanges;
    const isHidden = await this.phone.setRecentsHidden(true);
    if (isHidden && this.lockPrivacyChanges === change) this.holdSecureScreen(APP_LOCK, false);
  }

  private hold(tag: string) {
    this.holders.add(tag);
    if (this.releaseTimer !== null) clearTimeout(this.releaseTimer);
    this.releaseTimer = null;
    this.apply(true);
  }

  private release(tag: string) {
    if (!this.holders.delete(tag) || this.holders.size > 0) return;
    this.releaseTimer = setTimeout(() => {
      this.releaseTimer = null;
      this.apply(false);
    }, RELEASE_DELAY_MS);
  }

  private apply(on: boolean) {
    if (this.applied === on) return;
    this.applied = on;
    this.phone.setSecure(on).catch(() => {
      // The next hold has to ask again.
      if (this.applied === on) this.applied = 'unknown';
    });
  }
}
