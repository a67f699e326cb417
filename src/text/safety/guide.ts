/**
 * Holds the whole safety guide as one text with light Markdown marks: '## ' opens a section, '- '
 * a list item, and double asterisks wrap bold words. Blank lines separate the blocks, and the
 * lines start at the margin because indentation would become part of the text. A backtick or a
 * dollar sign with a brace would need escaping inside this literal. The guide has no title of its
 * own, and it names the screen 'Pomoc teraz' and the actions for blocking and reporting, so those
 * words should keep matching the ones in safety.ts.
 */
export const guide = `Na mitingach i w kontaktach z innymi mówimy o sprawach osobistych i trudnych. Większość osób chce po prostu pomóc, ale zdarza się, że ktoś nadużywa zaufania. Tych kilka zasad pomoże Ci zadbać o siebie i spokojnie korzystać ze wsparcia.

## Nikt tu nie ma nad Tobą władzy

We wspólnocie nie ma szefów ani przełożonych. Sponsor, prowadzący miting i osoby z długim stażem dzielą się doświadczeniem, ale nie mogą Ci niczego nakazać. Masz prawo odmówić, pytać i w każdej chwili zmienić sponsora albo miting. Nie musisz się z tego tłumaczyć.

## „13. krok”

Tak mówi się o sytuacji, w której osoba z dłuższym stażem wykorzystuje zaufanie kogoś nowego, żeby nawiązać relację romantyczną albo seksualną. To nie jest część programu 12 kroków i nie jest to wina osoby nowej.

- Na sponsora wybierz kogoś, z kim romans nie wchodzi w grę. Często jest to osoba tej samej płci.
- Uważaj, gdy ktoś nalega na spotkania sam na sam, prosi o tajemnicę albo zniechęca Cię do kontaktu z innymi. To sygnał, żeby się wycofać.
- Z nowym związkiem warto poczekać. Na początku zdrowienia łatwo pomylić ulgę i wdzięczność z zakochaniem.

## Pieniądze

**Nie pożyczaj pieniędzy osobom z mitingu i nie pożyczaj od nich.** Wśród osób uzależnionych od hazardu to szczególnie ważne: pożyczka może skończyć się powrotem do gry. Odmowa też jest formą pomocy.

- Nikomu nie podawaj danych karty, kodów BLIK ani haseł do banku.
- Nie poręczaj cudzych długów, nie bierz kredytu za kogoś i nie wchodź we wspólne interesy.
- Datki wrzucaj tylko do koszyka na mitingu, nigdy na prywatne konto. Są dobrowolne.

## Relacje i granice

- Nie musisz podawać nazwiska, adresu ani miejsca pracy. Numer telefonu dajesz tylko wtedy, gdy chcesz.
- Możesz nie odebrać telefonu, nie odpisać i odmówić spotkania albo przytulenia. Wystarczy samo „nie”.
- Anonimowość działa w obie strony: nie mów innym, kogo spotykasz na mitingu i co tam słyszysz. Masz prawo oczekiwać tego samego.
- Sponsor ani nikt ze wspólnoty nie zastąpi lekarza, terapeuty czy prawnika. O lekach decyduj z lekarzem.

## Jak reagować

- Gdy czujesz się nieswojo, przerwij rozmowę albo wyjdź. Nie musisz podawać powodu.
- Porozmawiaj z kimś, komu ufasz: ze sponsorem, z osobą z mitingu albo z kimś bliskim. Nie musisz radzić sobie w pojedynkę.
- W aplikacji możesz taką osobę **zablokować** albo **zgłosić**. Nie dowie się, kto ją zgłosił.

## Do kogo się zgłosić

- **Gdy zagrożone jest życie albo ktoś stosuje przemoc, zadzwoń pod numer 112.**
- W kryzysie skorzystaj z telefonów zaufania na ekranie „Pomoc teraz”.
- Gdy ktoś Cię oszukał, od razu zadzwoń na policję (112) i do swojego banku.
- O nadużyciach w grupie powiedz osobom, które pełnią w niej służbę, albo intergrupie. Możesz też wysłać zgłoszenie w aplikacji.`;
