/*
 * Plugs notifications into an institute and, when a person is deleted, removes the notifications
 * and device tokens of all that person's accounts.
 */
import type { Feature } from '../institute';
import { notificationRecords } from './records';
import { notificationRoutes } from './routes';
import { samples } from './sample';

export const notifications: Feature = {
  records: notificationRecords,
  routes: [notificationRoutes],
  samples,
  removes: {
    person: ({ notifications, deviceTokens }, { accountIds }) =>
      [notifications, deviceTokens].forEach((tied) => tied.removeWhere(({ userId }) => accountIds.has(userId))),
  },
};
