const PIN_PATTERN = /^[0-9]{4,6}$/;

const COMMON_PINS = new Set([
  '2580',
  '0852',
  '1357',
  '2468',
  '1379',
  '1004',
  '6969',
  '4200',
  '2000',
  '1122',
  '2211',
  '1010',
  '0007',
  '1590',
]);

/** Why a PIN can't be chosen. The account and the app lock share these rules. */
export function pinProblem(pin: string): 'format' | 'trivial' | null {
  if (!PIN_PATTERN.test(pin)) return 'format';
  return isTrivialPin(pin) ? 'trivial' : null;
}

function isTrivialPin(digits: string): boolean {
  return COMMON_PINS.has(digits) || hasOneStep(digits) || repeatsBlock(digits);
}

/** One digit throughout, or a run up or down that may go round between 9 and 0. */
function hasOneStep(digits: string): boolean {
  const steps = [...digits]
    .slice(1)
    .map((digit, index) => (Number(digit) - Number(digits[index]) + 10) % 10);
  const [first] = steps;
  return (first === 0 || first === 1 || first === 9) && steps.every((step) => step === first);
}

function repeatsBlock(digits: string): boolean {
  return [2, 3].some(
    (length) =>
      digits.length > length &&
      digits.length % length === 0 &&
      digits === digits.slice(0, length).repeat(digits.length / length),
  );
}
