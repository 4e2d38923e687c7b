import { METHODS, type Method } from '@/lib/loja/records';

/** How what is paid ahead is paid: never on credit. */
export type PaidBy = Exclude<Method, 'fiado'>;

export const PAID_BY: readonly PaidBy[] = METHODS.filter((method) => method !== 'fiado');
