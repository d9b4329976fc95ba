const PRODUCT_NAME = 'دورفانتا';

/** Nearly every institute's name begins with what kind of institute it is; the letter of its own name tells it apart. */
const KIND_OF_INSTITUTE = /^(معهد|مدارس|مدرسة|أكاديمية|مركز)\s+/;

export function monogram(name: string | null | undefined) {
  const [letter] = (name?.trim() || PRODUCT_NAME).replace(KIND_OF_INSTITUTE, '');
  return letter;
}
