/*
 * Supplies the wording for finding the nearest meeting by location or by city, with `plural`
 * choosing the noun form where a count is shown.
 */
import { plural } from '../plural';

export const nearest = {
  title: 'Najbliższy miting',
  explain:
    'Aplikacja sprawdzi Twoją przybliżoną lokalizację tylko teraz, jednorazowo. Lokalizacja nie jest wysyłana ani zapisywana, odległość liczy Twój telefon. Możesz też wybrać miasto ręcznie.',
  useLocation: 'Użyj mojej lokalizacji',
  locating: 'Ustalanie lokalizacji...',
  chooseCity: 'Wybierz miasto',
  radius: 'Promień',
  denied: 'Nie masz zgody na lokalizację. Wybierz miasto z listy.',
  error: 'Nie udało się ustalić lokalizacji. Wybierz miasto z listy.',
  noResultsCity: 'Brak zaplanowanych mitingów w tym mieście.',
  onlineTitle: 'Online - najbliższe',
  noOnline: 'Brak zaplanowanych mitingów online.',
  back: 'Wróć do listy mitingów',
  radiusKm: (km: number) => `${km} km`,
  resultsNear: (km: number) => `Najbliższe mitingi w promieniu ${km} km`,
  resultsCity: (city: string) => `Najbliższe mitingi: ${city}`,
  noResultsNear: (km: number) =>
    `Brak mitingów w promieniu ${km} km. Zwiększ promień albo wybierz miasto.`,
  // Noun and pronoun are chosen separately: 1 gives "miting" and "go", 22 gives "mitingi" and
  // "je", 5 gives "mitingów" and "je".
  noCoordinates: (count: number) =>
    `${count} ${plural(count, 'miting', 'mitingi', 'mitingów')} bez współrzędnych - wybierz miasto, żeby ${count === 1 ? 'go' : 'je'} zobaczyć`,
  // Prints the number as it comes, so 1.25 reads "1.25 km"; rounding and a decimal comma are up to
  // the caller.
  distance: (km: number) => `${km} km`,
} as const;
