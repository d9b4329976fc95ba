/** The messages that a real server would send. This one only stores them. */
export type OutgoingMessage =
  | { kind: 'mail' | 'sms'; at: string; to: string; code: string }
  | {
      kind: 'push';
      at: string;
      /** Later than `at` for messages that wait for the morning. */
      deliverAt: string;
      token: string;
      platform: string;
      channel: 'alerts';
      title: string;
      body: string;
      data: { accountUserId: string };
    };

export type Outbox = OutgoingMessage[];
