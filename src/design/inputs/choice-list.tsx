import card from '../cards/card-description-single-title.module.css';
import { Icon } from '../pictures/icon';
import { BasicText } from '../text/text';
import styles from './choice-list.module.css';

interface Choice<Value> {
  value: Value;
  title: string;
  subtitle?: string;
  /** The name of a drawn picture. */
  icon?: string;
  /** The language of the title, where that isn't the app's. */
  lang?: string;
}

type Props<Value> = {
  /** What is chosen, for screen readers. */
  label: string;
  choices: Choice<Value>[];
  chosen: Value | undefined;
  onChoose: (value: Value) => void;
  /** Tells also of a tap on the one that holds already. */
  repeats?: boolean;
};

/** Cards of which one holds. */
export function ChoiceList<Value extends string | number>({
  label,
  choices,
  chosen,
  onChoose,
  repeats,
}: Props<Value>) {
  return (
    <fieldset className={styles.cards} aria-label={label}>
      {choices.map(({ value, title, subtitle, icon, lang }) => (
        <label key={value} className={card.card} lang={lang}>
          {icon && <Icon name={icon} size={34} />}
          <span className={styles.texts}>
            <BasicText textType="titleSmall" text={title} maxLines={2} />
            {subtitle && <BasicText textType="labelMedium" text={subtitle} maxLines={1} />}
          </span>
          <input
            type="radio"
            name={label}
            checked={value === chosen}
            onChange={() => onChoose(value)}
            onClick={() => repeats && value === chosen && onChoose(value)}
          />
        </label>
      ))}
    </fieldset>
  );
}
