/*
 * Links each label a person can pick to the trade whose kit it brings, and finds the entry again
 * from the label alone. `firstServices` relies on that lookup: a match opens the price list of the
 * kit, while free text gives undefined and so an empty list.
 */
import type { ProfessionKind } from '../professions';

/** A profession to choose from. */
export interface ProfessionOption {
  /**
   * Compared letter for letter with the profession, case and accents included.
   */
  label: string;
  kind: ProfessionKind;
  group: 'geral' | 'beleza';
}

/**
 * Labels must stay unique, since `find` stops at the first match. Kinds may repeat: 'Diarista' and
 * 'Serviços gerais' both lead to autonomo.
 */
export const PROF_OPTIONS: ProfessionOption[] = [
  { label: 'Loja / comércio', kind: 'comercio', group: 'geral' },
  { label: 'Comida e doces', kind: 'alimentacao', group: 'geral' },
  { label: 'Aulas e consultoria', kind: 'aulas', group: 'geral' },
  { label: 'Personal trainer', kind: 'aulas', group: 'geral' },
  { label: 'Diarista', kind: 'autonomo', group: 'geral' },
  { label: 'Técnico(a) / manutenção', kind: 'autonomo', group: 'geral' },
  { label: 'Serviços gerais', kind: 'autonomo', group: 'geral' },
  { label: 'Saúde e terapias', kind: 'saude', group: 'geral' },
  { label: 'Pets', kind: 'pets', group: 'geral' },
  { label: 'Automotivo', kind: 'automotivo', group: 'geral' },
  { label: 'Outro', kind: 'outro', group: 'geral' },
  { label: 'Barbeiro(a)', kind: 'barbearia', group: 'beleza' },
  { label: 'Cabeleireiro(a)', kind: 'salao', group: 'beleza' },
  { label: 'Esteticista', kind: 'estetica', group: 'beleza' },
  { label: 'Manicure', kind: 'unhas', group: 'beleza' },
  { label: 'Sobrancelha e cílios', kind: 'sobrancelha', group: 'beleza' },
  { label: 'Maquiador(a)', kind: 'salao', group: 'beleza' },
];

/** The option that a profession was chosen by; none for one in the person's own words. */
export const optionOf = (profession: string): ProfessionOption | undefined =>
  PROF_OPTIONS.find(({ label }) => label === profession);
