import { ApiError } from '../../core/rest/api-error';

const IN_USE = ['ESTABLISHMENT_REGISTRATION.EMAIL_ALREADY_IN_USE', 'ESTABLISHMENT_REGISTRATION.CNPJ_ALREADY_IN_USE'];

export const isEmailInUse = (error: unknown): boolean => error instanceof ApiError && error.message === IN_USE[0];

/** Makes the refusal tell what those who register a store in this way can do about it. */
export function explainInUse(error: unknown, from: 'PUBLIC' | 'PLACE'): unknown {
  if (error instanceof ApiError && IN_USE.includes(error.message)) {
    error.message += `_REGISTER_FROM_${from}`;
  }
  return error;
}
