/*
 * Wraps the app in a fixed chain of providers, so that whatever is rendered inside can read their
 * contexts. The order of the list is the order of nesting, so moving an entry up can take from it
 * a context that it reads. The stores are imported without a name, just for what loading that
 * module does.
 */
import type { ComponentType, PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { ActionsProvider } from '@/components/agenda/ActionsProvider';
import { Locks } from '@/components/conta/bloqueio/Locks';
import { AccountGate } from '@/components/data/AccountGate';
import { NameQuestion } from '@/components/perfil/NameQuestion';
import { ToastProvider } from '@/components/ui';
import { RemindersProvider } from '@/lib/agenda/lembretes/RemindersProvider';
import { AuthProvider } from '@/lib/conta/AuthProvider';
import { Stores } from '@/lib/data/documents/syncedStore';
import { ExtrasProvider } from '@/lib/data/media/ExtrasProvider';
import { DataProvider } from '@/lib/data/records/DataProvider';
import '@/lib/data/stores';
import { LifeProvider } from '@/lib/life/useLife';
import { LojaProvider } from '@/lib/loja/LojaProvider';
import { MoneyProvider } from '@/lib/negocio/dinheiro/useSums';
import { InsightsProvider } from '@/lib/negocio/insights/useInsights';
import { ProfileProvider } from '@/lib/perfil/ProfileProvider';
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
  Stores,
  ExtrasProvider,
  LojaProvider,
  PessoalProvider,
  MoneyProvider,
  LifeProvider,
  InsightsProvider,
  ActionsProvider,
  NameQuestion,
];

export function Providers({ children }: PropsWithChildren) {
  // Folding from the right wraps the last entry around the children first: with [A, B], B holds
  // the children and A holds B. The list stays the same between renders, so React keeps the state
  // of the providers.
  return CHAIN.reduceRight((inside, Provider) => <Provider>{inside}</Provider>, <>{children}</>);
}
