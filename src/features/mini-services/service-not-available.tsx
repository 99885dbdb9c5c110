import { EmptyDataScreen } from '@/design/feedback/empty-screen';
import { S } from '@/l10n/texts';

export const ServiceNotAvailable = ({ onBack }: { onBack: () => void }) => (
  <EmptyDataScreen
    appBar
    illustration="illustration_error.svg"
    title={S.title_service_unavailable}
    message={S.label_error_load_service}
    buttonTitle={S.label_btn_back}
    buttonAction={onBack}
  />
);
