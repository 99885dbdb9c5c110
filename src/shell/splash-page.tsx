import { useEffect } from 'react';
import { resetTo } from '@/navigation/router/router';
import { firstPages } from './first-page';

/** Starts over, with pages that know nothing of before: after another language, another wallet. */
export default function SplashPage() {
  useEffect(() => {
    void firstPages().then((pages) => resetTo(...pages));
  }, []);
  return (
    <div className="splash">
      <img src="/assets/vectors/common/atom_tavik.svg" alt="Tavik" />
    </div>
  );
}
