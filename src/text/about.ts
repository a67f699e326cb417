/*
 * Holds the Polish texts about the app, its creator, contact and documents. The creator's name and
 * the contact address are filled in from legal when the module loads, so they are changed there
 * and not here.
 */
import { legal } from '../frame/config/legal';
import { product } from './product';

export const about = {
  entry: 'O aplikacji',
  entryHint: 'Twórca, kontakt, dokumenty i informacja o niezależności',
  title: 'O aplikacji',
  // The number comes from the caller; only the app's name is fixed here.
  version: (version: string) => `${product.displayName}, wersja ${version}`,
  independence:
    'Aplikacja niezależna, niezwiązana formalnie z Anonimowymi Hazardzistami ani żadną inną wspólnotą.',
  independenceMore:
    'Nie jest wydawana, zatwierdzona ani prowadzona przez żadną wspólnotę. Teksty mają podane źródła, a prawa do nich należą do wskazanych właścicieli.',
  creator: `Twórca i administrator danych: ${legal.creatorName}`,
  creatorMore: 'Pełne dane administratora danych znajdziesz w polityce prywatności.',
  contactHeading: 'Kontakt',
  contactBody: `Pytania, sprawy Twoich danych, zgłoszenia treści niezgodnych z prawem (także bez konta) i odwołania od decyzji administratorów: ${legal.contactEmail}. To punkt kontaktowy aplikacji. Korespondencję prowadzimy po polsku.`,
  contactButton: 'Napisz e-mail',
  contactHint: 'Otwiera aplikację poczty',
  docsHeading: 'Dokumenty',
  privacy: 'Polityka prywatności',
  terms: 'Regulamin',
  deleteAccount: 'Usuwanie konta (strona WWW)',
  linkHint: 'Otwiera stronę w przeglądarce',
  // The address is part of the message, so that someone whose phone can't open the link can still
  // copy it out by hand.
  linkError: (address: string) => `Nie udało się otworzyć. Adres: ${address}`,
} as const;
