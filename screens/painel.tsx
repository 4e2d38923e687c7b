export { PainelScreen as default } from '@/components/agenda/painel/PainelScreen';
