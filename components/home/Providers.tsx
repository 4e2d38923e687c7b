import type { ComponentType, PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { ActionsProvider } from '@/components/agenda/ActionsProvider';
import { Locks } from '@/components/conta/bloqueio/Locks';
import { AccountGate } from '@/components/data/AccountGate';
import { ToastProvider } from '@/components/ui';
import { WaitlistProvider } from '@/lib/agenda/espera/stores';
import { QueueProvider } from '@/lib/agenda/fila/stores';
import { RemindersProvider } from '@/lib/agenda/lembretes/RemindersProvider';
import { classBookings, classGroups } from '@/lib/agenda/turmas/stores';
import { packages } from '@/lib/clientes/pacotes/stores';
import { club } from '@/lib/cobrancas/clube/stores';
import { quotes } from '@/lib/cobrancas/orcamentos/stores';
import { giftCards } from '@/lib/cobrancas/vales/stores';
import { AuthProvider } from '@/lib/conta/AuthProvider';
import { ExtrasProvider } from '@/lib/data/media/ExtrasProvider';
import { DataProvider } from '@/lib/data/records/DataProvider';
import { ExtratoProvider } from '@/lib/extrato/ExtratoProvider';
import { LifeProvider } from '@/lib/life/useLife';
import { LojaProvider } from '@/lib/loja/LojaProvider';
import { TripsProvider } from '@/lib/negocio/deslocamentos/stores';
import { MoneyProvider } from '@/lib/negocio/dinheiro/useSums';
import { InsightsProvider } from '@/lib/negocio/insights/useInsights';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
import { AutomationProvider } from '@/lib/pessoal/automacoes/AutomationProvider';
import { PessoalProvider } from '@/lib/pessoal/PessoalProvider';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

/** Outermost first: each reads only those above it. */
const CHAIN: ComponentType<PropsWithChildren>[] = [
  SafeAreaProvider,
  ThemeProvider,
  AuthProvider,
  Locks,
  AccountGate,
  ToastProvider, // so high because a write that fails anywhere below must reach the person
  ProfileProvider,
  DataProvider,
  RemindersProvider,
  WaitlistProvider,
  QueueProvider,
  classGroups.Provider,
  classBookings.Provider,
  ExtrasProvider,
  packages.Provider,
  giftCards.Provider,
  quotes.Provider,
  club.Provider,
  TripsProvider,
  LojaProvider,
  AutomationProvider,
  PessoalProvider,
  MoneyProvider,
  ExtratoProvider,
  LifeProvider,
  InsightsProvider,
  ActionsProvider,
];

export function Providers({ children }: PropsWithChildren) {
  return CHAIN.reduceRight((inside, Provider) => <Provider>{inside}</Provider>, <>{children}</>);
}
