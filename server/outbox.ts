/** What the server would send if it could: nothing leaves this machine. */
export type OutgoingMessage =
  | { kind: 'mail' | 'sms'; at: string; to: string; code: string }
  | {
      kind: 'push';
      at: string;
      /** Later than `at` for what may wait for the morning. */
      deliverAt: string;
      token: string;
      platform: string;
      channel: 'alerts';
      title: string;
      body: string;
      data: { accountUserId: string };
    };

export type Outbox = OutgoingMessage[];
