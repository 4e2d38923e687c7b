import { Component, type ReactNode } from 'react';

import { OfflineCard } from './frame/OfflineCard';
import { PublicPage } from './frame/PublicPage';

/** A part of the page that could not be loaded comes with the whole page or not at all. */
export class Reload extends Component<{ children: ReactNode }> {
  state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  render() {
    if (!this.state.failed) return this.props.children;
    return (
      <PublicPage title="Velmora">
        <OfflineCard onRetry={() => location.reload()} />
      </PublicPage>
    );
  }
}
