export * from './shapes';
export { Markup } from './Markup';
