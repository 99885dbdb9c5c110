import { BasicButton } from '@/design/buttons/button';
import { BasicIconButton } from '@/design/buttons/icon-button';
import type { OrganismProps } from '@/engine/organisms';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import type { MolButtonEntity } from '@/entities/buttons';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { goBack } from '@/navigation/navigate';
import { useServerAction } from '@/organisms/shared/use-server-action';
import { OrgButtonEntity } from './record';
import { OrgButtonLoader } from './skeleton';
import styles from './view.module.css';

const PLAN = loadsItself(OrgButtonEntity);

/** A button as the server describes it, at once or when it is asked. */
export function OrgButton({ json }: OrganismProps) {
  const { entity, isAsking } = useBlockData(OrgButtonEntity, json, PLAN);
  if (isAsking) return <OrgButtonLoader />;
  return entity ? <Button {...entity} /> : null;
}

function Button({ molButton, enabled, expand }: OrgButtonEntity) {
  const act = useServerAction();
  if (!molButton) return null;
  const { destinationModel, action } = molButton;
  const onPressed = () => {
    if (destinationModel) {
      if (destinationModel.popUntilRoot) goBack();
      openDestination(destinationModel);
    } else if (action) act(action);
  };
  return (
    <div className={`${styles.frame} ${expand ? styles.wide : ''}`}>
      <Look {...molButton} onPressed={enabled ? onPressed : undefined} />
    </div>
  );
}

const KINDS = { FILLED: 'filled', FILLEDTONAL: 'outlined', OUTLINED: 'outlined', GHOST: 'text' } as const;
const ICON_KINDS = { FILLED: 'filled', FILLEDTONAL: 'tonal', OUTLINED: 'outlined', GHOST: 'basic' } as const;

function Look({
  type,
  style,
  color,
  text = '',
  icon,
  thumbnail,
  onPressed,
}: MolButtonEntity & { onPressed?: () => void }) {
  const picture = icon?.value ?? thumbnail?.value ?? '';
  if (type === 'ICON') {
    return (
      <BasicIconButton
        icon={picture}
        label={text || S.label_open}
        iconButtonType={ICON_KINDS[style]}
        onPressed={onPressed}
      />
    );
  }
  const isFilled = style === 'FILLED';
  return (
    <BasicButton
      label={text}
      buttonType={KINDS[style]}
      buttonColor={isFilled && color !== 'SECONDARY' ? 'primary' : 'secondary'}
      className={isFilled && onPressed ? styles[color] : ''}
      iconModel={type === 'ICONTEXT' ? { iconPosition: 'right', icon: picture } : undefined}
      onPressed={onPressed}
    />
  );
}
