import { createElement } from 'react';

const whole = { style: { display: 'inline-block' } };

/** In a line read from the right a browser cuts off a number's first digits: the 23rd would be the 3rd, 10:30 "30" and 1,200 "200". */
export const wholeNumbers = (line: string) =>
  line
    .split(/(\d+(?:[:.,]\d+)*)/)
    .map((part, index) => (index % 2 ? createElement('span', { key: index, ...whole }, part) : part));
