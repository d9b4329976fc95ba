import { randomBytes, scryptSync } from 'node:crypto';

// Far below what a real school would need: these accounts are samples, and hundreds of tests sign in.
const COST = { N: 1024, r: 8, p: 1 };

const derive = (password: string, salt: string) => scryptSync(password, salt, 32, COST).toString('hex');

export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${derive(password, salt)}`;
}

export function passwordMatches(password: string, hash: string | null): boolean {
  const [salt, key] = hash?.split(':') ?? [];
  return salt !== undefined && derive(password, salt) === key;
}
