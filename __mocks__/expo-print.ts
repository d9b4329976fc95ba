/** Stands in for the phone's print dialog; a test may close it without printing. */
export const printer = { printed: [] as string[], isDismissed: false };

export async function printAsync({ uri }: { uri: string }) {
  if (printer.isDismissed)
    throw Object.assign(new Error('Printing did not complete'), { code: 'ERR_PRINT_INCOMPLETE' });
  printer.printed.push(uri);
}
