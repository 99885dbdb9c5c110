import { useNavigation } from '@react-navigation/core';
import { useLayoutEffect, useRef } from 'react';

/**
 * Back, the bar's arrow and a sheet's dismissal call `onBack` instead of closing the page, as long as it asks for
 * that. Whatever closes the page by name, signing out for one, still does.
 */
export function useOwnBack(onBack: () => void, isAsked = true): void {
  const navigation = useNavigation();
  const latest = useRef(onBack);
  latest.current = onBack;
  // Before the page is seen: Back may be pressed at once.
  useLayoutEffect(() => {
    if (!isAsked) return;
    return navigation.addListener('beforeRemove', (event) => {
      if (event.data.action.type !== 'GO_BACK') return;
      event.preventDefault();
      latest.current();
    });
  }, [navigation, isAsked]);
}
