import type { FastifyInstance } from 'fastify';
import { authRoutes } from './auth';
import { configRoutes } from './config';
import { instituteRoutes } from './institutes';

/** One file a feature; a new one is registered here. */
export const routes: ((app: FastifyInstance) => void)[] = [authRoutes, configRoutes, instituteRoutes];
