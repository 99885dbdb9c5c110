import { useState } from 'react';
import { type LoggedRequest, loggedRequests } from '@/core/request-log';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import styles from './pages.module.css';

/** For testers: the requests up to the moment when it was opened, the oldest first. */
export default function LogRemotePage() {
  const [requests] = useState(() => loggedRequests().map((request, id) => ({ id, ...request })));
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title="Log Debug " />}>
      {requests.map(({ id, ...request }) => (
        <Request key={id} {...request} />
      ))}
    </CommonScaffold>
  );
}

const Request = ({ title, text }: LoggedRequest) => (
  <details className={styles.request} dir="ltr" lang="en">
    <summary>{title}</summary>
    <pre>{text}</pre>
  </details>
);
