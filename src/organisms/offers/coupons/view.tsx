import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { BasicTag } from '@/design/text/tag';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { CopyCodeButton } from '@/organisms/shared/copy-code';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { OrgCardVoucher } from './record';
import styles from './view.module.css';

/** The customer's coupons, each with its code to copy as long as it is worth something. */
export function OrgListVoucher({ json }: OrganismProps) {
  const { sectionTitle, items = [], button } = useOrganism(OrgCardVoucher, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <CardStack items={items}>
        {({ title, subTitle, label, isExpired }) => (
          <CardDescriptionBasic
            title={title}
            subTitle={subTitle}
            icon="atom_tavik.svg"
            trailing={
              isExpired ? (
                <BasicTag text={label} color="var(--error)" textColor="var(--on-error)" />
              ) : (
                <CopyCodeButton code={title} />
              )
            }
          />
        )}
      </CardStack>
      {button && !isBlank(button.label) && (
        <div className={styles.button}>
          <BasicButton
            buttonColor="secondary"
            label={button.label}
            onPressed={() => tapOn(button, button.label)?.()}
          />
        </div>
      )}
    </OrganismSection>
  );
}
