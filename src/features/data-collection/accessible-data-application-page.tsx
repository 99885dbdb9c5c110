import { updateUserInfo } from '@/api/actions';
import { remember } from '@/api/session';
import { isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { dropUnsentEvents } from '@/core/analytics';
import { Switch } from '@/design/inputs/switch';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { Row, Rows } from './rows';

/** What the app knows of the customer, and whether it may learn from how it is used. */
export default function AccessibleDataApplicationPage() {
  const isRecognised = !useSession(isGuest);
  const collects = useSession(({ collectData }) => collectData === true);
  const submit = useSubmission();
  const change = (collectData: boolean) =>
    submit(
      () => updateUserInfo({ collectData }),
      () => {
        if (!collectData) dropUnsentEvents();
        return remember({ collectData });
      },
    );
  return (
    <Rows title={S.label_content_features}>
      <Row
        icon="atom_primaryicon_contact_outlined.svg"
        title={S.label_your_identity}
        text={S.label_description_accessible_data_your_identity}
      >
        <BasicText
          textType="labelMedium"
          text={isRecognised ? S.label_yes : S.label_no}
          color="var(--primary-text)"
        />
      </Row>
      <Row
        icon="atom_primaryicon_upgrade_outlined.svg"
        title={S.label_improvement_program}
        text={S.label_description_accessible_data_improvement_program}
      >
        <Switch label={S.label_improvement_program} value={collects} onChanged={change} />
      </Row>
    </Rows>
  );
}
