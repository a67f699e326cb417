/**
 * Supplies the Polish wording for reading a text aloud: the controls, the playing and paused
 * states, help with a missing voice, and notices for when playback stops or can't start. The
 * notices are picked by key, so renaming a key breaks the code that looks it up. Choosing the
 * notice is left to the caller.
 */
export const listen = {
  start: 'Odsłuchaj',
  startA11y: 'Odsłuchaj ten tekst',
  pause: 'Pauza',
  resume: 'Wznów',
  stop: 'Zatrzymaj',
  statePlaying: 'Odsłuch trwa',
  statePaused: 'Odsłuch wstrzymany',
  networkNote:
    'Ten głos potrzebuje internetu. Żeby słuchać bez sieci, pobierz polski głos w ustawieniach mowy.',
  voiceSettings: 'Ustawienia mowy',
  voiceSettingsFailed:
    'Nie udało się otworzyć ustawień mowy. Otwórz je ręcznie, według opisu powyżej.',
  unavailable: 'Odsłuch niedostępny: w telefonie nie ma polskiego głosu.',
  unavailableHelp:
    'Otwórz Ustawienia telefonu, wybierz Zarządzanie ogólne albo System, potem Język, a w nim Zamiana tekstu na mowę. Pobierz tam polski głos.',
  // Nothing is added to the position, so it has to count from 1: progress(1, 12) gives 'Fragment 1
  // z 12'.
  progress: (position: number, total: number) => `Fragment ${position} z ${total}`,
  notices: {
    noisy: 'Odsłuch wstrzymany - odłączono słuchawki.',
    focus: 'Odsłuch przerwany przez inne nagranie albo połączenie.',
    focus_denied: 'Nie można teraz odtworzyć - trwa połączenie albo inne nagranie.',
    network: 'Brak internetu - ten głos działa tylko online.',
    error: 'Odsłuch się przerwał. Spróbuj ponownie.',
    start_failed: 'Nie udało się włączyć odsłuchu. Spróbuj ponownie.',
  },
} as const;
