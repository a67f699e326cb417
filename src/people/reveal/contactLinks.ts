/** The addresses behind a person's contact buttons; null where the text gives no safe one. */

const PHONE = /^\+?[\d\s()-]+$/;
const WHATSAPP_PHONE = /^\+[1-9]\d{6,14}$/;
const HTTPS = /^https:\/\/[^\s/?#]+\S*$/i;

export const telUrl = (phone: string) => phoneUrl('tel', phone);
export const smsUrl = (phone: string) => phoneUrl('sms', phone);

function phoneUrl(scheme: 'tel' | 'sms', phone: string): string | null {
  const text = phone.trim();
  const digits = text.replace(/\D/g, '');
  if (!PHONE.test(text) || digits.length < 3 || digits.length > 15) return null;
  return `${scheme}:${text.startsWith('+') ? '+' : ''}${digits}`;
}

/** Only numbers with their country's code are known there. */
export function whatsappUrl(phone: string): string | null {
  const number = phone.replace(/[\s-]/g, '');
  return WHATSAPP_PHONE.test(number) ? `https://wa.me/${number.slice(1)}` : null;
}

export function httpsUrl(link: string): string | null {
  const text = link.trim();
  return HTTPS.test(text) ? text : null;
}
