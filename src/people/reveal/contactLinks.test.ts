/*
 * Pins down which texts become call, message and web addresses, and which give null.
 */
import { expect, test } from 'vitest';
import { httpsUrl, smsUrl, telUrl, whatsappUrl } from './contactLinks';

// Calls need 3 to 15 digits; WhatsApp needs a plus, a first digit other than 0 and 7 to 15 digits,
// with no brackets.
test.each([
  [' +48 600-100-200 ', 'tel:+48600100200', 'https://wa.me/48600100200'],
  ['(22) 600 10 20', 'tel:226001020', null],
  ['+48 (22) 600 10 20', 'tel:+48226001020', null],
  ['+0 600 100 200', 'tel:+0600100200', null],
  ['+48 123', 'tel:+48123', null],
  ['112', 'tel:112', null],
  ['12', null, null],
  ['1234567890123456', null, null],
  ['*100#', null, null],
  ['600 100 200 w. 3', null, null],
  ['+48600100200,,1', null, null],
])('the number %s', (phone, tel, whatsapp) => {
  expect(telUrl(phone)).toBe(tel);
  expect(smsUrl(phone)).toBe(tel?.replace('tel:', 'sms:') ?? null);
  expect(whatsappUrl(phone)).toBe(whatsapp);
});

// The scheme may be in capitals, but a host must follow it and no space may stand inside.
test.each([
  [' HTTPS://spotkanie.example/a?b=c ', 'HTTPS://spotkanie.example/a?b=c'],
  ['http://spotkanie.example', null],
  ['https:///a', null],
  ['https://spotkanie.example/a b', null],
  ['javascript:alert(1)//https://a', null],
])('the link %s', (link, url) => {
  expect(httpsUrl(link)).toBe(url);
});
