/** Stands in for the phone's store in every test, and is as strict about keys and sizes. */
export const values = new Map<string, string>();

export const getItemAsync = jest.fn(async (key: string) => values.get(key) ?? null);

export const setItemAsync = jest.fn(async (key: string, value: string) => {
  if (!/^[\w.-]+$/.test(key)) throw new Error(`No valid key: ${key}`);
  if (new TextEncoder().encode(value).length > 2048) throw new Error(`Too long a value under ${key}`);
  values.set(key, value);
});

export const deleteItemAsync = jest.fn(async (key: string) => void values.delete(key));
