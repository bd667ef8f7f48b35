import { Received, toMember } from '../../core/model/record-enum';
import { ToolStatus } from './tool';

/** The ads pixel, and the own domain by which customers reach the store. */
export class MetaPixelConfig {
  id?: string;
  /** Without a scheme. */
  hostname?: string;
  status?: ToolStatus;

  constructor(received: Received<MetaPixelConfig> = {}) {
    Object.assign(this, received);
    this.status = toMember(received.status, ToolStatus);
  }

  toJson(): object {
    const { id, hostname, status } = this;
    return { id: id || null, hostname: hostname || null, status: status?.code ?? null };
  }
}

/** The bare host of a typed or pasted address, as browsers read it; nothing when it is none. */
export function validateHostname(typed: string): string | undefined {
  try {
    return new URL(`https://${typed.trim().replace(/^[a-z]+:\/\//i, '')}`).hostname || undefined;
  } catch {
    return undefined;
  }
}
