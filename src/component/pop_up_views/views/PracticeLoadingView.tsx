import React from 'react';

interface Props {
  /** Leaves the game. */
  hide(): void;
}

/** Covers a practice game while it gets ready. */
export function PracticeLoadingView(_props: Props) {
  return null;
}

export const PracticeLoadingViewFunc = (hide: () => void) => <PracticeLoadingView hide={hide} />;
