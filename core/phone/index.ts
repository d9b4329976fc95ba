export { COUNTRIES, type Country, DEFAULT_COUNTRY } from './countries';
export { isValidPhoneForCountry, parsePhoneValue, toInternationalPhone } from './numbers';
