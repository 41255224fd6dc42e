// The Unicode marks that set the direction of a run of text. Each of the first two opens a run, and POP closes the
// innermost open one. Translated texts carry them.

export const LTR = '\u202a';
export const RTL = '\u202b';
export const POP = '\u202c';
