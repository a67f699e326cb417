/**
 * Holds the wording of the questionnaire, from the privacy note through the questions to the
 * result, with functions for the lines that carry a position or a count.
 */
export const selfcheck = {
  open: 'Odpowiedz na pytania',
  title: 'Ankieta 20 pytań',
  unavailable: 'Ankieta jest teraz niedostępna',
  backToMaterials: 'Wróć do materiałów',
  privacy: 'Odpowiedzi zostają tylko na tym ekranie - nie zapisujemy ich i nigdzie nie wysyłamy.',
  begin: 'Zacznij',
  yes: 'Tak',
  no: 'Nie',
  back: 'Wstecz',
  next: 'Dalej',
  // Positions are shown as given, so they count from one: 1 and 20 give 'Pytanie 1 z 20'.
  progress: (position: number, total: number) => `Pytanie ${position} z ${total}`,
  // Starts with the same words as progress, then adds the question for screen readers.
  questionA11y: (position: number, total: number, question: string) =>
    `Pytanie ${position} z ${total}. ${question}`,
  yesA11y: (position: number) => `Tak, pytanie ${position}`,
  noA11y: (position: number) => `Nie, pytanie ${position}`,
  crisis: {
    title: 'Jeśli teraz myślisz o odebraniu sobie życia - zadzwoń',
  },
  result: {
    title: 'Wynik',
    notDiagnosis:
      'To nie jest diagnoza. Tylko Ty możesz zdecydować, czy hazard jest dla Ciebie problemem.',
    nextTitle: 'Drogi dalej',
    findMeeting: 'Znajdź najbliższy miting',
    again: 'Odpowiedz jeszcze raz',
    close: 'Zamknij',
    // Counts the yes answers only and draws no conclusion from them.
    count: (yesCount: number, total: number) => `Odpowiedzi „tak”: ${yesCount} z ${total}`,
  },
} as const;
