/** As it is sent. */
interface City {
  /**
   * Made from the name, so renaming a city changes its code too.
   */
  code: string;
  name: string;
  region: string;
}

/**
 * The keys become the region of their cities letter for letter, and the order here is the order of
 * the finished list.
 */
const CITIES_BY_REGION: Record<string, string[]> = {
  dolnośląskie: ['Wrocław', 'Wałbrzych', 'Legnica', 'Jelenia Góra'],
  'kujawsko-pomorskie': ['Bydgoszcz', 'Toruń', 'Włocławek', 'Grudziądz'],
  lubelskie: ['Lublin', 'Zamość', 'Chełm'],
  lubuskie: ['Zielona Góra', 'Gorzów Wielkopolski'],
  łódzkie: ['Łódź', 'Piotrków Trybunalski', 'Łowicz'],
  małopolskie: ['Kraków', 'Tarnów', 'Nowy Sącz', 'Zakopane'],
  mazowieckie: ['Warszawa', 'Radom', 'Płock', 'Siedlce', 'Pruszków', 'Żyrardów'],
  opolskie: ['Opole', 'Nysa'],
  podkarpackie: ['Rzeszów', 'Przemyśl', 'Krosno'],
  podlaskie: ['Białystok', 'Suwałki', 'Łomża'],
  pomorskie: ['Gdańsk', 'Gdynia', 'Sopot', 'Słupsk'],
  śląskie: ['Katowice', 'Gliwice', 'Bielsko-Biała', 'Częstochowa'],
  świętokrzyskie: ['Kielce', 'Sandomierz', 'Ostrowiec Świętokrzyski'],
  'warmińsko-mazurskie': ['Olsztyn', 'Elbląg', 'Ełk'],
  wielkopolskie: ['Poznań', 'Kalisz', 'Konin', 'Leszno'],
  zachodniopomorskie: ['Szczecin', 'Koszalin', 'Świnoujście'],
};

/**
 * Flattens the table into one list. 'Jelenia Góra' gets the code 'jelenia-góra': lower case,
 * spaces turned into hyphens, Polish letters kept. The region is no part of the code, so two
 * cities of the same name would share one.
 */
export const cities: City[] = Object.entries(CITIES_BY_REGION).flatMap(([region, names]) =>
  names.map((name) => ({ code: name.toLowerCase().replaceAll(' ', '-'), name, region })),
);
