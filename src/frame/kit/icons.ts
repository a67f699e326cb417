/**
 * Holds the icons as plain data: each name maps to a list of shapes, told apart by `kind`. Small
 * builders fill in `kind`, so the table itself is little more than coordinates. The type of icon
 * names is derived from the table, so a new entry becomes a valid name without a second list to
 * keep in step.
 */
export type IconShape =
  | { kind: 'path'; d: string }
  | { kind: 'circle'; cx: number; cy: number; r: number }
  | { kind: 'rect'; x: number; y: number; width: number; height: number; rx: number };

const path = (d: string): IconShape => ({ kind: 'path', d });
const circle = (cx: number, cy: number, r: number): IconShape => ({ kind: 'circle', cx, cy, r });
/**
 * Here `x` and `y` are the top left corner, while `circle` takes its centre. In `kalendarz`, x 3.5
 * with width 17 ends at 20.5, just where the line `M3.5 10h17` ends.
 */
const rect = (x: number, y: number, width: number, height: number, rx: number): IconShape => ({
  kind: 'rect',
  x,
  y,
  width,
  height,
  rx,
});

/** Line drawings in a box of 24 × 24. */
export const ICONS = {
  sloneczko: [
    circle(12, 12, 4.2),
    path('M12 2.6v2M12 19.4v2M2.6 12h2M19.4 12h2'),
    path('M5.35 5.35l1.42 1.42M17.23 17.23l1.42 1.42M5.35 18.65l1.42-1.42M17.23 6.77l1.42-1.42'),
  ],
  kalendarz: [rect(3.5, 5, 17, 15.5, 2.6), path('M3.5 10h17'), path('M8 3v4M16 3v4')],
  ludzie: [
    circle(9, 7.8, 3.5),
    path('M2.6 19.8c0-3.7 2.7-6.1 6.4-6.1s6.4 2.4 6.4 6.1'),
    circle(17.3, 9.6, 2.5),
    path('M17.9 14.9c2.2.2 3.6 1.8 3.6 4.3'),
  ],
  ksiazka: [
    path(
      'M7.2 3.5h10.6a1.4 1.4 0 0 1 1.4 1.4v14.2a1.4 1.4 0 0 1-1.4 1.4H7.2a2.5 2.5 0 0 1-2.5-2.5V6a2.5 2.5 0 0 1 2.5-2.5z',
    ),
    path('M4.7 18a2.5 2.5 0 0 1 2.5-2.5h12'),
    path('M9.5 8h5'),
  ],
  wiecej: [circle(5, 12, 0.9), circle(12, 12, 0.9), circle(19, 12, 0.9)],
  budynek: [path('M3 11l9-7 9 7'), path('M5.5 9.2v11.3h13V9.2'), path('M9.8 20.5v-6h4.4v6')],
  laptop: [rect(4.5, 5, 15, 10.5, 2), path('M2.5 19h19')],
  szukaj: [circle(10.5, 10.5, 6.7), path('M15.4 15.4l5.1 5.1')],
  gwiazdka: [path('M12 3.2l2.7 5.6 6.1.8-4.5 4.2 1.1 6.1L12 17l-5.4 2.9 1.1-6.1-4.5-4.2 6.1-.8z')],
  pinezka: [
    path('M12 21.2c4.7-4.3 7.1-8 7.1-11.2a7.1 7.1 0 0 0-14.2 0c0 3.2 2.4 6.9 7.1 11.2z'),
    circle(12, 10, 2.6),
  ],
  strzalka: [path('M4 12h16M13.5 5.5L20 12l-6.5 6.5')],
  dzwonek: [
    path('M18 10a6 6 0 0 0-12 0c0 4.8-1.7 6.2-2.3 7.3h16.6c-.6-1.1-2.3-2.5-2.3-7.3z'),
    path('M10 20.4a2.2 2.2 0 0 0 4 0'),
  ],
  tekst: [
    path('M2.6 18.5l4.9-13 4.9 13M4.4 14h6.2'),
    circle(17.9, 15.2, 3.3),
    path('M21.2 12.2v6.3'),
  ],
  zakladka: [path('M8 3.6h8a1.6 1.6 0 0 1 1.6 1.6v15.2L12 16.2l-5.6 4.2V5.2A1.6 1.6 0 0 1 8 3.6z')],
  glosnik: [
    path('M3.6 9.4v5.2h3.6l4.8 4V5.4l-4.8 4z'),
    path('M15.2 9.2a4 4 0 0 1 0 5.6M17.9 6.5a7.8 7.8 0 0 1 0 11'),
  ],
} satisfies Record<string, IconShape[]>;

/**
 * Works because the table uses `satisfies`: annotated as `Record<string, IconShape[]>`, it would
 * lose its keys and this would be plain `string`.
 */
export type IconName = keyof typeof ICONS;
