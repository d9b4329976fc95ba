/**
 * The first parts of each feature's cache keys. With them a write invalidates what another feature shows, without
 * importing that feature.
 */
export const cacheRoots = {
  users: ['users'],
  academic: ['m2'],
  academicStudents: ['m2', 'students'],
  sections: ['m2', 'sections'],
  students: ['m3'],
  attendanceSummaries: ['attendance-summary'],
  assessments: ['m6'],
  studentMarks: ['student-grades'],
  finance: ['m8'],
  unreadCount: ['m9', 'notifications', 'unread-count'],
  reports: ['m10'],
  adminFigures: ['m10', 'admin'],
  teacherFigures: ['m10', 'teacher'],
  calendar: ['m11'],
} as const;
