/** Spread into a field for secrets: the phone neither suggests, corrects nor remembers them. */
export const typedByHand = {
  autoComplete: 'off',
  autoCorrect: false,
  importantForAutofill: 'no',
  spellCheck: false,
} as const;
