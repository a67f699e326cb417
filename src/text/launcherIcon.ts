/*
 * Supplies the Polish wording for swapping the app's launcher icon and name between the usual pair
 * and a discreet one. Both names come from product, so the state, confirmation and result texts
 * follow a change made there. Two shared sentence endings are joined to the quoted names, which
 * makes the quotation marks depend on how the pieces are put together. Four state texts cover the
 * usual icon, the discreet one, both at once and none.
 */
import { product } from './product';

const displayName = product.displayName;
/**
 * Like displayName, read once on loading, so the finished strings below don't change while the app
 * runs.
 */
const discreetName = product.discreet.displayName;

// Each goes on from the quoted new name, so it starts by closing that name's quotation mark.
const iconSwitchNote =
  '”. Na niektórych telefonach nowa ikona pojawia się dopiero po chwili, skrót na ekranie głównym znika (nowy dodasz z listy aplikacji), a aplikacja może się zamknąć - otworzysz ją wtedy ikoną „';
/**
 * Closes the quotation and also ends the sentence, so doneOn and doneOff add nothing after it.
 * iconSwitchNote instead ends with an opening mark and needs a name and '”.' to follow.
 */
const iconFindNote =
  '”. Jeśli nie widzisz jej na ekranie głównym, znajdziesz ją na liście aplikacji - możesz ją stamtąd przeciągnąć na ekran główny.';

/**
 * In confirmOn the discreet name stands on both sides of iconSwitchNote: first as the icon that
 * will appear, then as the one to reopen the app with. confirmOff does the same with the usual
 * name. Swapping just one of them would send the reader to the wrong icon.
 */
export const launcherIcon = {
  entry: 'Ikona na ekranie głównym',
  entryHint: 'Zwykła albo dyskretna ikona i nazwa aplikacji',
  title: 'Ikona na ekranie głównym',
  intro: `Możesz zamienić ikonę i nazwę aplikacji na liście aplikacji i na ekranie głównym na neutralne: „${discreetName}” z ikoną kartki. Aplikacja działa tak samo - zmienia się tylko to, co widać w tych miejscach.`,
  stateDefault: `Teraz: „${displayName}” (zwykła ikona).`,
  stateDiscreet: `Teraz: „${discreetName}” (ikona dyskretna).`,
  stateBoth:
    'Na liście aplikacji są teraz obie ikony tej aplikacji - zmiana się nie dokończyła. Przywróć zwykłą ikonę i spróbuj ponownie.',
  stateNone: 'Aplikacja nie ma teraz ikony na liście aplikacji. Przywróć zwykłą ikonę.',
  switchLabel: `Ikona dyskretna „${discreetName}”`,
  repair: 'Przywróć zwykłą ikonę',
  checking: 'Sprawdzam…',
  working: 'Zmieniam ikonę…',
  confirmTitle: 'Zmienić ikonę?',
  confirmOn: `Ikona „${displayName}” zniknie z listy aplikacji, a pojawi się „${discreetName}${iconSwitchNote}${discreetName}”.`,
  confirmOff: `Ikona „${discreetName}” zniknie z listy aplikacji, a pojawi się „${displayName}${iconSwitchNote}${displayName}”.`,
  confirmOk: 'Zmień ikonę',
  cancel: 'Anuluj',
  doneOn: `Ikona zmieniona na „${discreetName}${iconFindNote}`,
  doneOff: `Ikona zmieniona na „${displayName}${iconFindNote}`,
  failed: 'Nie udało się zmienić ikony. Spróbuj ponownie.',
  unavailable: 'Zmiana ikony nie jest dostępna w tej wersji aplikacji.',
  limitsTitle: 'Czego to nie ukrywa',
  limitsNote: `Nazwa „${displayName}” zostaje widoczna w innych miejscach telefonu: w Ustawieniach systemu (lista aplikacji, uprawnienia, bateria), w powiadomieniach (nazwa i mała ikona), w oknach zgód systemu, a jeśli instalujesz aplikację ze sklepu Google Play - także w sklepie. Po instalacji z pliku zostają ślady pobrania: plik instalacyjny (zwykle w folderze Pobrane) i wpis w historii przeglądarki - możesz je usunąć. Przy otwieraniu aplikacji przez chwilę widać jej ekran startowy, a na liście ostatnio używanych aplikacji może pojawić się nazwa „${displayName}”. Żeby nikt nie zajrzał do środka, włącz też blokadę aplikacji.`,
} as const;
