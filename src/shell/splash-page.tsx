import { useEffect } from 'react';
import { replaceAll } from '@/navigation/navigate';
import { firstPage } from './first-page';

/** Starts over, with pages that know nothing of before: after another language, another wallet. */
export default function SplashPage() {
  useEffect(() => {
    void firstPage().then(replaceAll);
  }, []);
  return (
    <div className="splash">
      <img src="/assets/vectors/common/atom_tavik.svg" alt="Tavik" />
    </div>
  );
}
