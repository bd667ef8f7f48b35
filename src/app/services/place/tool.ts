import { getEnumByCod } from '../../core/model/record-enum';
import type { Param } from '../param/param';

/** The marketing tools that can be set up. A tool's code is also the key of the parameter that keeps its settings. */
export const ToolType = {
  META_PIXEL: {
    code: 'META_PIXEL',
    title: 'TOOLS.META_PIXEL_TITLE',
    description: 'TOOLS.META_PIXEL_DESCRIPTION',
    img: 'assets/img/facebook.svg',
    isBeta: true,
  },
} as const;
export type ToolType = (typeof ToolType)[keyof typeof ToolType];

export const ToolStatus = {
  ACTIVE: { code: 'ACTIVE', description: 'TOOLS.ACTIVE', color: 'green' },
  INACTIVE: { code: 'INACTIVE', description: 'TOOLS.INACTIVE', color: 'dark' },
  PENDING: { code: 'PENDING', description: 'TOOLS.PENDING', color: 'yellow' },
} as const;
export type ToolStatus = (typeof ToolStatus)[keyof typeof ToolStatus];

/** What a tool's parameter holds; what can't be read counts as no settings. */
export function readToolSettings(param: Param | undefined): Readonly<Record<string, unknown>> {
  try {
    return (JSON.parse(String(param?.value || '{}')) ?? {}) as Record<string, unknown>;
  } catch {
    return {};
  }
}

/** A tool with the state that its settings are in; none before they are saved for the first time. */
export class ToolItem {
  readonly status?: ToolStatus;

  constructor(
    readonly tool: ToolType,
    params: readonly Param[],
  ) {
    this.status = getEnumByCod(readToolSettings(params.find(({ key }) => key === tool.code))['status'], ToolStatus);
  }
}
