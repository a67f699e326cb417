/** Such as "5 marca 2025", in the phone's time zone. */
export const formatDate = (instant: number) =>
  new Date(instant).toLocaleDateString('pl-PL', { day: 'numeric', month: 'long', year: 'numeric' });
