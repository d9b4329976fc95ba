import { createElement } from 'react';

const whole = { style: { display: 'inline-block' } };

/** In a line read from the right a browser cuts off a number's first digits: the 23rd would become the 3rd. */
export const wholeNumbers = (line: string) =>
  line.split(/(\d+)/).map((part, index) => (index % 2 ? createElement('span', { key: index, ...whole }, part) : part));
