import { useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { SIDE } from '@/components/ui/side';
import { T } from '@/components/ui/T';
import { AuthProvider, useAuth } from '@/lib/conta/AuthProvider';
import { modeOf } from '@/lib/conta/signInForm';
import { ThemeProvider, useTheme } from '@/lib/theme/ThemeProvider';

import { BackLink } from './BackLink';
import { SignIn } from './SignIn';
import { Terms, TERMS_TITLE, TERMS_VERSION } from './Terms';
import { useSignIn } from './useSignIn';

/**
 * In a browser nobody waits for the whole app to sign in: this page comes by itself, and makes way for the app once
 * somebody is in. So what it is made of imports the parts of the kit one by one, and no router.
 */
export function openFirstVisit(openApp: () => Promise<unknown>): void {
  const place = document.getElementById('root')!;
  const opening = place.firstElementChild!; // says that the app opens, or that it can't
  const root = createRoot(place);
  const enter = () => {
    root.unmount();
    place.append(opening);
    void openApp();
  };
  root.render(
    <SafeAreaProvider>
      <ThemeProvider>
        <AuthProvider>
          <Pages enter={enter} />
        </AuthProvider>
      </ThemeProvider>
    </SafeAreaProvider>,
  );
}

const TERMS = '/termos';

function Pages({ enter }: { enter: () => void }) {
  const { user } = useAuth();
  const signIn = useSignIn(modeOf(new URLSearchParams(location.search).get('modo') ?? undefined));
  const [path, setPath] = useState(location.pathname);

  useEffect(() => {
    if (location.pathname !== TERMS) history.replaceState(null, '', `/login${location.search}`);
    const follow = () => setPath(location.pathname);
    window.addEventListener('popstate', follow);
    return () => window.removeEventListener('popstate', follow);
  }, []);

  useEffect(() => {
    if (user) setTimeout(enter); // not while this page is being drawn
  }, [user, enter]);

  const readTerms = () => {
    history.pushState({ from: path }, '', TERMS);
    setPath(TERMS);
  };
  const leaveTerms = () => {
    if (history.state) return history.back();
    history.replaceState(null, '', '/login');
    setPath('/login');
  };
  // What was typed stays while somebody reads.
  return (
    <>
      <View style={path === TERMS ? { display: 'none' } : { flex: 1 }}>
        <SignIn {...signIn} readTerms={readTerms} />
      </View>
      {path === TERMS && <TermsPage leave={leaveTerms} />}
    </>
  );
}

function TermsPage({ leave }: { leave: () => void }) {
  const { c, sp } = useTheme();
  return (
    <ScrollView
      style={{ flex: 1, backgroundColor: c.bg }}
      contentContainerStyle={{
        alignSelf: 'center',
        width: '100%',
        maxWidth: 880,
        padding: sp(SIDE),
      }}
    >
      <BackLink label="Voltar" accessibilityLabel="Voltar" onPress={leave} />
      <T heading={1} size={20} weight="800">
        {TERMS_TITLE}
      </T>
      <T size={13} tone="muted" style={{ marginBottom: sp(18) }}>
        {TERMS_VERSION}
      </T>
      <Terms leave={leave} />
    </ScrollView>
  );
}
