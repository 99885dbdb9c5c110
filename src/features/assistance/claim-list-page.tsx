import { useState } from 'react';
import { getTemplatePage } from '@/api/pages';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { ServerPage, usePage } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { refreshPage, useReturn } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { ClaimsFrame } from './assistance-frame';

export default function ClaimListPage({ data: createClaimUrl }: PageProps<'/MyClaimsPagePath'>) {
  const controller = usePage({ params: { screenName: Signal.claims } });
  const hasPage = useCubit(controller, ({ page }) => Boolean(page));
  const hasFailed = useCubit(controller, ({ failure }) => Boolean(failure));
  // Whoever comes back from the web form, be it from a tab of the browser, may have made a claim.
  const [form] = useState(() => ({
    isBehind: false,
    renew() {
      if (this.isBehind) refreshPage(Signal.claims);
      this.isBehind = false;
    },
  }));
  useReturn(form);
  const create = () => {
    track('Create New Claim Button Clicked', {
      organism_title: 'My claims',
      organism_type: 'org_sticked_buttons',
    });
    if (isBlank(createClaimUrl)) return navigate('/CreateClaimPagePath');
    form.isBehind = true;
    navigate('/InAppWebViewPage', { arguments: { url: createClaimUrl } });
  };
  const canCreate = (hasPage || hasFailed) && getTemplatePage(Signal.claims).isOk();
  return (
    <ClaimsFrame
      button={
        canCreate && (
          <BasicButton
            // After a failure the list's own button comes first.
            {...(hasFailed && { buttonType: 'outlined', buttonColor: 'secondary' })}
            label={S.label_create_new_claim}
            onPressed={create}
          />
        )
      }
    >
      <ServerPage controller={controller} hideAppBar hideTitle onPull="nothing" />
    </ClaimsFrame>
  );
}
