import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { numStr } from '@/lib/format/numbers';
import { qtyOrNone, readQty } from '@/lib/format/quantity';
import type { TeamMember } from '@/lib/loja/records';

/** Someone of the team as they are typed. */
export interface MemberForm {
  name: string;
  phone: string;
  pctService: string;
  pctProduct: string;
  /** By the name of the service; empty for the usual percentage. */
  servicePct: Record<string, string>;
  active: boolean;
  online: boolean;
}

type MemberDraft = Omit<Content<TeamMember>, 'payouts'>;

export const formOf = (member?: TeamMember): MemberForm => ({
  name: member?.name ?? '',
  phone: member?.phone ?? '',
  pctService: numStr(member?.pctService),
  pctProduct: numStr(member?.pctProduct),
  servicePct: Object.fromEntries(
    Object.entries(member?.servicePct ?? {}).map(([service, pct]) => [service, numStr(pct)]),
  ),
  active: member?.active ?? true,
  online: member?.online ?? false,
});

/** `services` are the names on the price list. The visits so far may name others, whose percentages stay. */
export const readMemberForm =
  (services: readonly string[]) =>
  (form: MemberForm, member?: TeamMember): FormRead<MemberForm, MemberDraft> => {
    const name = form.name.trim();
    if (!name) return { errors: { name: 'Informe o nome.' } };
    const [pctService, pctProduct] = [qtyOrNone(form.pctService), qtyOrNone(form.pctProduct)];
    if (!isPercent(pctService)) return { errors: { pctService: OUT_OF_RANGE } };
    if (!isPercent(pctProduct)) return { errors: { pctProduct: OUT_OF_RANGE } };
    const listed = parseServicePct(form.servicePct, services);
    if ('error' in listed) return { errors: { servicePct: listed.error } };
    const earlier = Object.entries(member?.servicePct ?? {}).filter(([name]) => !services.includes(name));
    const servicePct = { ...Object.fromEntries(earlier), ...listed.value };
    const { active, online } = form;
    const phone = form.phone.trim() || null;
    return { value: { name, phone, pctService, pctProduct, servicePct, active, online } };
  };

/** Reads the percentages of the services that are offered. */
export function parseServicePct(
  typed: Readonly<Record<string, string>>,
  services: readonly string[],
): { value: Record<string, number> } | { error: string } {
  const given = Object.entries(typed).filter(([service, text]) => text.trim() && services.includes(service));
  const read = given.map(([service, text]) => [service, readQty(text)] as const);
  const wrong = read.find(([, pct]) => !isPercent(pct));
  if (wrong) return { error: `% inválido em ${wrong[0]} (0 a 100).` };
  return { value: Object.fromEntries(read) };
}

const OUT_OF_RANGE = 'Percentuais entre 0 e 100.';

/** False for what is no number: as 0, someone would be paid nothing. */
const isPercent = (value: number): boolean => value >= 0 && value <= 100;
