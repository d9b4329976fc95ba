/**
 * The first parts of each feature's cache keys. With them a write invalidates what another feature shows, without
 * importing that feature.
 */
export const cacheRoots = {
  users: ['users'],
  teachers: ['m1'],
  academic: ['m2'],
  academicStudents: ['m2', 'students'],
  sections: ['m2', 'sections'],
  students: ['m3'],
  attendance: ['m5'],
  attendanceSummaries: ['attendance-summary'],
  assessments: ['m6'],
  studentMarks: ['student-grades'],
  behavioralNotes: ['m7'],
  finance: ['m8'],
  notifications: ['m9', 'notifications'],
  unreadCount: ['m9', 'notifications', 'unread-count'],
  reports: ['m10'],
  adminFigures: ['m10', 'admin'],
  teacherFigures: ['m10', 'teacher'],
  calendar: ['m11'],
} as const;
