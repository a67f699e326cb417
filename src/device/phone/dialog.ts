/*
 * Builds a modal dialog from plain DOM elements and shows it above the page. Buttons, Escape and
 * clicks beside it only call back; the dialog goes away when the caller uses the returned
 * function. The styles are added to the page once, when the module loads.
 */
import { phoneControls } from './controls';

const STYLE = `
  .phone-dialog {
    color-scheme: light dark;
    box-sizing: border-box;
    width: min(calc(100vw - 48px), 340px);
    max-height: calc(100vh - 48px);
    padding: 24px 24px 12px;
    border: 0;
    border-radius: 24px;
    background: light-dark(#ffffff, #1d2226);
    color: light-dark(#1f2328, #eceae6);
    box-shadow: 0 12px 40px #00000040;
    font-family: system-ui, sans-serif;
    line-height: 1.45;
    overflow: auto;
    overflow-wrap: break-word;
  }
  .phone-dialog::backdrop { background: #00000080; }
  .phone-dialog h2 { margin: 0; font-size: 1.25em; font-weight: 600; line-height: 1.3; }
  .phone-dialog p {
    margin: 12px 0 0;
    color: light-dark(#565e66, #a9b0b6);
    white-space: pre-wrap;
  }
  .phone-dialog div {
    display: flex;
    flex-wrap: wrap;
    justify-content: flex-end;
    gap: 4px;
    margin: 16px -12px 0;
  }
  .phone-dialog div:has(:nth-child(4)) { flex-direction: column; align-items: flex-start; }
  .phone-dialog button {
    min-width: 48px;
    min-height: 48px;
    padding: 8px 12px;
    border: 0;
    border-radius: 24px;
    background: none;
    color: light-dark(#1e5a5a, #7cc4c0);
    font: inherit;
    font-weight: 600;
    cursor: pointer;
  }
  .phone-dialog button:hover { background: light-dark(#1e5a5a14, #7cc4c01f); }
  .phone-dialog .cancel { color: inherit; font-weight: 500; }
  .phone-dialog .destructive { color: light-dark(#a4261d, #f2948a); }
`;

interface PhoneDialog {
  title: string;
  message?: string;
  /**
   * `style` becomes the CSS class of the button: `cancel` and `destructive` have their own looks,
   * and `cancel` also takes the focus. From four buttons on they stand in a column.
   */
  buttons: { text: string; style?: string; onPress: () => void }[];
  /** Escape and taps beside the dialog; without it only the buttons answer. */
  onCancel?: () => void;
  /** For so long after the dialog has appeared, nothing closes it. */
  idleMs?: number;
}

document.head.append(element('style', { textContent: STYLE }));

/**
 * Numbers the element ids, so that two dialogs open at once don't share a title or message.
 */
let opened = 0;

/** A window of the phone itself, above everything of the app. Answers what closes it. */
export function openPhoneDialog({
  title,
  message,
  buttons,
  onCancel,
  idleMs = 0,
}: PhoneDialog): () => void {
  opened += 1;
  const openedAt = performance.now();
  // With `idleMs` 500 a press after 300 ms is ignored and one after 500 ms counts.
  const isIdle = () => performance.now() - openedAt < idleMs;
  const titleId = `phone-dialog-title-${opened}`;
  const messageId = `phone-dialog-message-${opened}`;

  const dialog = element('dialog', { className: 'phone-dialog' });
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-labelledby', titleId);
  // Without this a browser gives in to the second Escape.
  dialog.setAttribute('closedby', onCancel ? 'any' : 'none');
  // A scale of 1.5 gives 24 px; the title, sized in em, and the buttons, which inherit, grow
  // along.
  dialog.style.fontSize = `${16 * phoneControls().fontScale}px`;
  // The browser would close the dialog by itself here; prevented, that is left to `onCancel`.
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    if (!isIdle()) onCancel?.();
  });

  dialog.append(element('h2', { id: titleId, textContent: title }));
  if (message) {
    dialog.append(element('p', { id: messageId, textContent: message }));
    dialog.setAttribute('aria-describedby', messageId);
  }
  const row = element('div', {});
  for (const { text, style = '', onPress } of buttons) {
    const button = element('button', {
      type: 'button',
      className: style,
      textContent: text,
      autofocus: style === 'cancel',
      onclick: () => isIdle() || onPress(),
    });
    // Only announced as disabled: a button that really was could not take the focus. The check in
    // `onclick` is what holds presses back.
    button.ariaDisabled = String(idleMs > 0);
    setTimeout(() => button.removeAttribute('aria-disabled'), idleMs);
    row.append(button);
  }
  dialog.append(row);
  document.body.append(dialog);
  // Must follow the appending, as `showModal` throws for an element outside the document.
  dialog.showModal();
  // A focused button far below would hide where the text begins.
  dialog.scrollTop = 0;
  // Calling it twice does no harm: closing a closed dialog and removing a removed one do nothing.
  return () => {
    dialog.close();
    dialog.remove();
  };
}

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
) {
  return Object.assign(document.createElement(tag), properties);
}
