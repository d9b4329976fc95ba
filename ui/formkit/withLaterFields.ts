/** The fields as they were read anew, with those that the person has changed since the form held `before`. */
export const withLaterFields = <Form extends object>(fresh: Form, latest: Form, before: Form): Form => ({
  ...fresh,
  ...Object.fromEntries(Object.entries(latest).filter(([name, value]) => value !== before[name as keyof Form])),
});
