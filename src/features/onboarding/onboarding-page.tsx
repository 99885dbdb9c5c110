import { useEffect } from 'react';
import { setFlagOnboarding } from '@/api/onboarding';
import { track } from '@/core/analytics';
import { CommonScaffold } from '@/design/page/page-frame';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { OnBoard, type OnBoardModel } from '@/templates/on-board';

const pages = (): OnBoardModel[] => [
  {
    img: 'onboarding_recharge_pay.json',
    title: S.on_boarding_title_Recharge_et_Facture,
    description: S.on_boarding_Recharge_et_Facture,
  },
  {
    img: 'onboarding_play_win.json',
    title: S.on_boarding_title_Jeu_et_Gain,
    description: S.on_boarding_Jeu_et_Gain,
  },
  {
    img: 'onboarding_events_tickets.json',
    title: S.on_boarding_title_La_Marketplace,
    description: S.on_boarding_La_Marketplace,
  },
  {
    img: 'onboarding_at_service.json',
    title: S.on_boarding_title_votre_service,
    description: S.on_boarding_votre_service,
  },
];

/** Shown once to each number, also when it is left before its end. */
export default function OnBoardPage() {
  useEffect(() => {
    void setFlagOnboarding();
  }, []);
  const finish = () => {
    track('Finish Button Clicked', {});
    navigate('/DashboardPage');
  };
  return (
    <CommonScaffold>
      <OnBoard pages={pages()} onNext={() => track('Next Button Clicked', {})} onDone={finish} />
    </CommonScaffold>
  );
}
