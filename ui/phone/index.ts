export { CountryFlag } from './CountryFlag';
export { PhoneField } from './PhoneField';
