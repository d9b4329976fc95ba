export { COUNTRIES, type Country, DEFAULT_COUNTRY } from './countries';
export { isInternationalPhone, isValidPhoneForCountry, parsePhoneValue, toInternationalPhone } from './numbers';
