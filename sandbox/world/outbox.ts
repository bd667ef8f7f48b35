import type { World } from './world.ts';

export interface Message {
  /** An e-mail address or a phone number. */
  to: string;
  subject: string;
  text: string;
  /** What the person would tap. */
  link?: string;
  /** What the person would type. */
  code?: string;
  sentAt: string;
}

/** Messages that the platform would send; nothing leaves this machine. */
export class Outbox {
  readonly messages: Message[] = [];
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  send(message: Omit<Message, 'sentAt'>): void {
    this.messages.push({ ...message, sentAt: this.world.clock.nowIso() });
  }
}
