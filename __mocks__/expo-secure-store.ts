/** Stands in for the phone's store in every test, and is as strict about keys and sizes. */
export const phone = {
  values: new Map<string, string>(),
  /** An app that is killed writes so many values more, and then none. */
  changesLeft: Infinity,
};

function countChange() {
  if (phone.changesLeft <= 0) throw new Error('The app was killed');
  phone.changesLeft -= 1;
}

export const getItemAsync = jest.fn(async (key: string) => phone.values.get(key) ?? null);

export const setItemAsync = jest.fn(async (key: string, value: string) => {
  if (!/^[\w.-]+$/.test(key)) throw new Error(`No valid key: ${key}`);
  if (new TextEncoder().encode(value).length > 2048) throw new Error(`Too long a value under ${key}`);
  countChange();
  phone.values.set(key, value);
});

export const deleteItemAsync = jest.fn(async (key: string) => {
  countChange();
  phone.values.delete(key);
});
