/*
 * Makes the sample places where the town's slots meet. Places 1 to 42 have the ids of the groups
 * that use them, because `weekly` sets a slot's `location_id` to its group's id. Renumbering a
 * place would thus send a group elsewhere without any error. Some are also named directly: slots
 * 5101, 5201 and 5301 use places 12, 3 and 20, and one date of slot 2202 goes to 23. Each call
 * builds new objects, so changes to one directory's places don't reach the next. Ids have to stay
 * below 100 for the copies in `largeDirectory`.
 */
import { cities } from '../../worlds/cities';
import type { Location } from '../records';

/**
 * What a place may state beyond its id, city and address. `at` is required even when it is null,
 * so that a place without coordinates is a decision and not an oversight; 18 and 21 are such
 * places. Latitude comes first, the reverse of GeoJSON's order: [52.2258, 21.0103] is 52.2258
 * north and 21.0103 east. The type can't notice a swapped pair, as both are plain numbers. A
 * negative longitude lies west of Greenwich, as for place 41.
 */
interface Place extends Partial<Location> {
  /** Latitude and longitude; none where nobody has looked the place up yet. */
  at: [number, number] | null;
}

/**
 * `at` is split into two fields and doesn't itself become part of the location. When it is null,
 * both coordinates become null; `??` is used so that a coordinate of 0 would be kept. The
 * voivodeship is looked up by the city's exact name, so a different spelling gives an empty string
 * and no error. `given` comes last and overrides the defaults, as "GB" does for the country of
 * place 41. An omitted `accessible` means "unknown", which differs from the "no" that places 3 and
 * 15 state.
 */
const place = (id: number, city: string, address: string, { at, ...given }: Place): Location => ({
  id,
  city,
  address,
  district: '',
  directions: '',
  map_url: '',
  latitude: at?.[0] ?? null,
  longitude: at?.[1] ?? null,
  accessible: 'unknown',
  parking: '',
  country: 'PL',
  voivodeship: cities.find(({ name }) => name === city)?.region ?? '',
  ...given,
});

/** Streets are real, the rooms are not: nobody is to be sent anywhere by sample data. */
export const townPlaces = (): Location[] => [
  place(1, 'Warszawa', 'Dom Sąsiedzki, ul. Wspólna 61 (sala 2)', {
    at: [52.2258, 21.0103],
    district: 'Śródmieście',
    directions: 'Wejście od podwórza, drugie drzwi po lewej. Domofon: 12.',
    parking: 'Płatny, na ulicy',
    accessible: 'yes',
    map_url: 'https://mapa.example/wspolna-61',
  }),
  place(2, 'Warszawa', 'Biblioteka, ul. Puławska 95', {
    at: [52.2026, 21.0229],
    district: 'Mokotów',
    directions: 'Sala na parterze, za wypożyczalnią.',
    accessible: 'yes',
  }),
  place(3, 'Warszawa', 'Parafia, ul. Grochowska 194 (salka pod wieżą)', {
    at: [52.2436, 21.0871],
    district: 'Praga-Południe',
    accessible: 'no',
    parking: 'Bezpłatny, przy kościele',
  }),
  place(4, 'Warszawa', 'Klub Osiedlowy, ul. Wolska 76', {
    at: [52.2322, 20.9664],
    district: 'Wola',
    directions: 'Po 22:00 brama jest zamknięta, dzwoń do klubu.',
  }),
  place(5, 'Warszawa', 'Świetlica, ul. Kasprowicza 40', {
    at: [52.2784, 20.9478],
    district: 'Bielany',
    accessible: 'yes',
  }),
  place(6, 'Warszawa', 'Szkoła, ul. Puszczyka 5 (sala 14)', {
    at: [52.1512, 21.0283],
    district: 'Ursynów',
    parking: 'Bezpłatny, przed szkołą',
  }),
  place(7, 'Pruszków', 'Dom Kultury, ul. Kraszewskiego 14', { at: [52.1706, 20.8119] }),
  place(8, 'Żyrardów', 'Resursa, ul. 1 Maja 45', { at: [52.0527, 20.4459] }),
  place(9, 'Radom', 'Centrum Aktywności, ul. Żeromskiego 60', {
    at: [51.4027, 21.1551],
    district: 'Śródmieście',
    accessible: 'yes',
  }),
  place(10, 'Płock', 'Parafia, ul. Tumska 8', { at: [52.5442, 19.6875] }),
  place(11, 'Gdańsk', 'Dom Sąsiedzki, ul. Wajdeloty 12', {
    at: [54.3806, 18.6078],
    district: 'Wrzeszcz',
    directions: 'Pięć minut pieszo ze stacji Gdańsk Wrzeszcz.',
    accessible: 'yes',
    map_url: 'https://mapa.example/wajdeloty-12',
  }),
  place(12, 'Gdynia', 'Klub, ul. Świętojańska 36', { at: [54.5166, 18.5404] }),
  place(13, 'Sopot', 'Biblioteka, ul. Kościuszki 14', { at: [54.4413, 18.5604] }),
  place(14, 'Słupsk', 'Poradnia, ul. Wojska Polskiego 50', { at: [54.4648, 17.0235] }),
  place(15, 'Kraków', 'Klub Kazimierz, ul. Józefa 9', {
    at: [50.0503, 19.9446],
    district: 'Stare Miasto',
    accessible: 'no',
  }),
  place(16, 'Kraków', 'Ośrodek Kultury, os. Centrum B 4', {
    at: [50.0719, 20.0377],
    district: 'Nowa Huta',
    accessible: 'yes',
  }),
  place(17, 'Tarnów', 'Parafia, ul. Krakowska 41', { at: [50.0094, 20.9752] }),
  place(18, 'Zakopane', 'Dom Ludowy, ul. Kościeliska 7', { at: null }),
  place(19, 'Łódź', 'Fundacja, ul. Piotrkowska 125 (oficyna)', {
    at: [51.7619, 19.4575],
    district: 'Śródmieście',
    directions: 'Przez bramę na podwórze, oficyna na wprost.',
  }),
  place(20, 'Łódź', 'Świetlica, ul. Wileńska 20', { at: [51.7583, 19.4187], district: 'Polesie' }),
  place(21, 'Łowicz', 'Biblioteka, Stary Rynek 5', { at: null }),
  place(22, 'Wrocław', 'Dom Sąsiedzki, ul. Sienkiewicza 12', {
    at: [51.1146, 17.0497],
    district: 'Śródmieście',
    accessible: 'yes',
  }),
  place(23, 'Wrocław', 'Parafia, ul. Katedralna 4', {
    at: [51.1141, 17.0461],
    district: 'Ostrów Tumski',
  }),
  place(24, 'Wałbrzych', 'Poradnia, ul. Słowackiego 8', { at: [50.7709, 16.2843] }),
  place(25, 'Poznań', 'Klub Jeżyce, ul. Dąbrowskiego 33', {
    at: [52.4137, 16.9019],
    district: 'Jeżyce',
  }),
  place(26, 'Poznań', 'Dom Kultury, os. Piastowskie 60', {
    at: [52.3955, 16.9527],
    district: 'Rataje',
    accessible: 'yes',
  }),
  place(27, 'Kalisz', 'Parafia, ul. Śródmiejska 21', { at: [51.7606, 18.0899] }),
  place(28, 'Szczecin', 'Centrum Wolontariatu, al. Wojska Polskiego 63', {
    at: [53.4351, 14.5391],
  }),
  place(29, 'Koszalin', 'Biblioteka, pl. Polonii 1', { at: [54.1918, 16.1769] }),
  place(30, 'Bydgoszcz', 'Klub nad Brdą, ul. Marcinkowskiego 3', { at: [53.1255, 18.0092] }),
  place(31, 'Toruń', 'Dom Harcerza, Rynek Staromiejski 7', { at: [53.0104, 18.6043] }),
  place(32, 'Lublin', 'Fundacja, ul. Grodzka 18', { at: [51.2488, 22.5694] }),
  place(33, 'Białystok', 'Parafia, ul. Warszawska 50', { at: [53.1315, 23.1757] }),
  place(34, 'Katowice', 'Klub, ul. Mariacka 10', { at: [50.2575, 19.0245] }),
  place(35, 'Częstochowa', 'Poradnia, al. Najświętszej Maryi Panny 52', {
    at: [50.8121, 19.1137],
  }),
  place(36, 'Rzeszów', 'Dom Kultury, ul. 3 Maja 15', { at: [50.0364, 22.0031] }),
  place(37, 'Kielce', 'Świetlica, ul. Sienkiewicza 29', { at: [50.8708, 20.6304] }),
  place(38, 'Olsztyn', 'Biblioteka, ul. Stare Miasto 33', { at: [53.7768, 20.4757] }),
  place(39, 'Opole', 'Parafia, ul. Katedralna 2', { at: [50.6692, 17.9211] }),
  place(40, 'Zielona Góra', 'Klub, ul. Wrocławska 12', { at: [51.9353, 15.5119] }),
  place(41, 'Londyn', 'Polish Centre, 238 King Street', {
    at: [51.4925, -0.2335],
    country: 'GB',
    district: 'Hammersmith',
  }),
  place(42, 'Berlin', 'Nachbarschaftshaus, Urbanstraße 21', {
    at: [52.4949, 13.4037],
    country: 'DE',
    district: 'Kreuzberg',
  }),
];
