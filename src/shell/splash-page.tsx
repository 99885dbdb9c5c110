import { useEffect } from 'react';
import { DefaultLoading } from '@/design/default-loading';
import { replaceAll } from '@/navigation/navigate';
import { firstPage } from './first-page';

/** Starts the app over: whoever holds the phone lands where a fresh start would take them. */
export default function SplashPage() {
  useEffect(() => {
    void firstPage().then(replaceAll);
  }, []);
  return <DefaultLoading />;
}
