/**
 * Supplies the Polish wording for proposing a new meeting in four steps: group, slots, notes and
 * summary. The summary lines are built from ready-made pieces, and the results keep apart a
 * proposal that was sent, one accepted at once and one whose arrival is unknown. The step titles
 * carry their numbers in the text, so adding or removing a step means changing all four.
 */
export const proposal = {
  title: 'Zgłoś nowy miting',
  stepGroup: 'Krok 1 z 4: grupa',
  stepSlots: 'Krok 2 z 4: terminy',
  stepNote: 'Krok 3 z 4: uwagi dla administratora',
  stepSummary: 'Krok 4 z 4: podsumowanie',
  fellowship: 'Wspólnota',
  region: 'Region',
  regionNone: 'bez regionu (miting online)',
  next: 'Dalej',
  back: 'Wstecz',
  // The position counts from 1 as the reader sees it, so a list index needs 1 added. summarySlot
  // must get the same number for the same slot.
  slotTab: (position: number) => `Termin ${position}`,
  addSlot: 'Dodaj kolejny termin',
  removeSlot: 'Usuń ten termin',
  // The ending 'terminów' suits a limit of 5 or more.
  slotsLimit: (max: number) => `Najwyżej ${max} terminów w jednym zgłoszeniu.`,
  noteLabel: 'Uwagi dla administratora głównego (opcjonalnie)',
  noteHint: 'Np. skąd wiesz o grupie, kto ją prowadzi. Nie wpisuj numerów telefonu.',
  summaryGroup: (name: string, fellowship: string) => `${name} (${fellowship})`,
  summaryRegion: (region: string) => `Region: ${region}`,
  // The summary can be the result of summarySlotText: position 2 with 'co tydzień', 'wtorek',
  // '18:00' and 'online' gives 'Termin 2: co tydzień, wtorek, 18:00, online'.
  summarySlot: (position: number, summary: string) => `Termin ${position}: ${summary}`,
  // All four parts are joined with commas without a check, so an empty one would leave two commas
  // in a row.
  summarySlotText: (rule: string, weekday: string, time: string, form: string) =>
    `${rule}, ${weekday}, ${time}, ${form}`,
  // Takes the ordinal as a word: 'drugi' gives 'drugi w miesiącu'.
  monthlyText: (ordinal: string) => `${ordinal} w miesiącu`,
  info: 'Miting pojawi się w aplikacji po akceptacji administratora głównego. Zostaniesz jego administratorem.',
  infoMainAdmin:
    'Jesteś administratorem głównym tej wspólnoty i regionu - miting zostanie założony od razu po wysłaniu. Nie dostaniesz roli administratora tego mitingu: edytujesz go jako administrator główny.',
  send: 'Wyślij zgłoszenie',
  sending: 'Wysyłanie...',
  sent: 'Zgłoszenie wysłane. Administrator główny je rozpatrzy - status zobaczysz w „Moje zgłoszenia mitingów”.',
  sentNotCovered:
    'Zgłoszenie wysłane, ale serwer nie założył mitingu od razu - Twoje uprawnienia administratora głównego dla tej wspólnoty i regionu mogły się zmienić. Zgłoszenie czeka na decyzję - status zobaczysz w „Moje zgłoszenia mitingów”.',
  autoAccepted: 'Miting został założony.',
  uncertain:
    'Brak odpowiedzi serwera - nie wiemy, czy zgłoszenie dotarło. Możesz wysłać je ponownie: serwer nie utworzy drugiego.',
  uncertainLocked:
    'Do czasu odpowiedzi serwera zgłoszenia nie można zmienić - wyślij je ponownie bez zmian albo sprawdź „Moje zgłoszenia mitingów”.',
  resend: 'Wyślij ponownie',
  fixErrors: 'Popraw zaznaczone pola (sprawdź też poprzednie kroki).',
  goMine: 'Moje zgłoszenia mitingów',
  goMeeting: 'Przejdź do mitingu',
  again:
    'Formularz wypełniony danymi poprzedniego zgłoszenia. Dane wejścia online wpisz od nowa - zostały usunięte.',
} as const;
