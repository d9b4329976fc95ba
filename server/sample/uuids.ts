/** A fixed UUID, for records whose ids must be UUIDs. */
export const sampleUuid = (kind: number, number: number) =>
  `0000000${kind}-0000-4000-8000-${String(number).padStart(12, '0')}`;
