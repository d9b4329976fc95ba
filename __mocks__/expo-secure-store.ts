/** Stands in for the phone's store in every test; it keeps a value as strictly as the phone does. */
const values = new Map<string, string>();

export const getItemAsync = jest.fn(async (key: string) => values.get(key) ?? null);
export const setItemAsync = jest.fn(async (key: string, value: string) => {
  if (!/^[\w.-]+$/.test(key)) throw new Error(`The phone refuses the key ${key}`);
  if (new TextEncoder().encode(value).length > 2048) throw new Error(`The phone refuses so long a value: ${key}`);
  values.set(key, value);
});
export const deleteItemAsync = jest.fn(async (key: string) => void values.delete(key));
