import { diffDays, type Day } from '@/lib/format/dates';

export type DunningStage = 'gentil' | 'segundo' | 'ultimo';

/** The three steps of asking for money, in their order. */
export const STAGES: { id: DunningStage; label: string }[] = [
  { id: 'gentil', label: '1º aviso' },
  { id: 'segundo', label: '2º aviso' },
  { id: 'ultimo', label: 'Último aviso' },
];

/** How to ask so many days after the visit. */
export function chargeStage(days: number): DunningStage {
  if (days >= 7) return 'ultimo';
  return days >= 3 ? 'segundo' : 'gentil';
}

export const stageOf = ({ date }: { date: Day }, today: Day): DunningStage =>
  chargeStage(diffDays(today, date));

export const stageLabel = (stage: DunningStage): string => STAGES.find(({ id }) => id === stage)!.label;

const PIX = '\nPix copia e cola:\n{pix}';

/** The first time the professional asks in their own words. */
export function stageTemplate(stage: DunningStage, own: string): string {
  switch (stage) {
    case 'gentil':
      return own;
    case 'segundo':
      return (
        'Olá {nome}, tudo bem? Ainda não vi o pagamento de {valor} referente a {servico} do dia {data}. ' +
        `Se você já pagou, me avise que eu dou baixa por aqui. Obrigado!${PIX}`
      );
    case 'ultimo':
      return (
        'Olá {nome}! O pagamento de {valor} referente a {servico} do dia {data} continua em aberto. ' +
        'Você consegue acertar nos próximos dias? ' +
        `Se tiver qualquer dificuldade, é só me falar que a gente combina.${PIX}`
      );
  }
}
