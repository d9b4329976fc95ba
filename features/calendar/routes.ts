/*
 * Declares the params of the calendar's screens and merges them into the `AllRoutes` interface of
 * the core navigation module.
 */
import type { CalendarEvent } from './records';

export type CalendarRoutes = {
  CalendarHome: undefined;
  CalendarEventDetail: { event: CalendarEvent };
  CalendarManage: undefined;
  CalendarEventForm: { event?: CalendarEvent } | undefined;
};

declare module '../../core/navigation' {
  interface AllRoutes extends CalendarRoutes {}
}
