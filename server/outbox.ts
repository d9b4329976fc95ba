/** What the server would send out if it could: nothing leaves this machine. */
export type OutgoingMessage =
  | { kind: 'mail'; at: string; to: string; code: string }
  | { kind: 'sms'; at: string; to: string; code: string }
  | {
      kind: 'push';
      at: string;
      sendAt: string;
      token: string;
      platform: string;
      channel: 'alerts';
      title: string;
      body: string;
      data: Record<string, string>;
    };

export type Outbox = OutgoingMessage[];
