/** The subjects of the curriculum with their codes. */
export const SUBJECT_CATALOG = [
  { name: 'اللغة العربية', code: 'ARAB' },
  { name: 'اللغة الإنجليزية', code: 'ENG' },
  { name: 'اللغة الفرنسية', code: 'FR' },
  { name: 'الرياضيات', code: 'MATH' },
  { name: 'الفيزياء والكيمياء', code: 'PHCH' },
  { name: 'علم الأحياء والأرض', code: 'BIOEARTH' },
  { name: 'التاريخ', code: 'HIST' },
  { name: 'الجغرافيا', code: 'GEO' },
  { name: 'التربية الدينية', code: 'REL' },
  { name: 'الفيزياء', code: 'PHYS' },
  { name: 'الكيمياء', code: 'CHEM' },
  { name: 'علم الأحياء', code: 'BIO' },
  { name: 'الفلسفة وعلم النفس', code: 'PHIL' },
  { name: 'علم الاجتماع والاقتصاد', code: 'SOCECO' },
];

const ARABIC_BY_LATIN = {
  A: 'اأإءىع',
  AA: 'آ',
  B: 'ب',
  T: 'تط',
  TH: 'ث',
  J: 'ج',
  H: 'حهة',
  KH: 'خ',
  D: 'دض',
  DH: 'ذ',
  R: 'ر',
  Z: 'زظ',
  S: 'سص',
  SH: 'ش',
  GH: 'غ',
  F: 'ف',
  Q: 'ق',
  K: 'ك',
  L: 'ل',
  M: 'م',
  N: 'ن',
  W: 'ؤو',
  Y: 'ئي',
};

/**
 * Inverts the table to one entry for each Arabic letter, so both 'ت' and 'ط' lead to 'T'.
 */
const latinOf = new Map(
  Object.entries(ARABIC_BY_LATIN).flatMap(([latin, letters]) => [...letters].map((letter) => [letter, latin])),
);

const CODE_LENGTH = 8;

/** A code for a subject outside the curriculum, made from the first two words of its Arabic name. */
export function generateUniqueSubjectCode(name: string, takenCodes: Iterable<string>): string {
  // Generated codes are uppercase, so a taken 'mdhakrh2' has to block 'MDHAKRH2' as well.
  const taken = new Set(Array.from(takenCodes, (code) => code.toUpperCase()));
  const base = baseCode(name);
  let code = base;
  // Counts up from 2 until a code is free. The number is added after the cut, so the result can be
  // longer than CODE_LENGTH: 'ALRYADYA' becomes 'ALRYADYA2'.
  for (let number = 2; taken.has(code); number += 1) code = `${base}${number}`;
  return code;
}

/**
 * For example, 'الرياضيات' gives 'ALRYADYAT', cut to 'ALRYADYA'. A single 'ب' gives only 'B',
 * which is too short, so the fallback is used.
 */
function baseCode(name: string): string {
  const words = name.trim().split(/\s+/).slice(0, 2);
  const code = words.map(transliterate).join('').slice(0, CODE_LENGTH);
  return code.length >= 2 ? code : 'SUBJ';
}

/**
 * Characters missing from the table are dropped, so a name in Latin script yields nothing.
 */
const transliterate = (word: string) => Array.from(word, (letter) => latinOf.get(letter) ?? '').join('');
