import React, {useImperativeHandle, useState, type Ref} from 'react';
import {PackFetch} from '#/component/PackDownload';
import type {LessonNode} from '#/data/types/course';

export {DownloadStatus} from '#/component/PackDownload';

export type DownloadHandle = {
  /** Opens the panel and fetches the pack. A failure leaves it open for another try. */
  download(onSuccess: () => void): void;
};
type Props = {lesson: LessonNode; onCancel: () => void; ref?: Ref<DownloadHandle>};

/** Fetches the lesson's pack. */
export function DownloadButton({lesson, onCancel, ref}: Props) {
  const [request, setRequest] = useState<{onSuccess: () => void}>();
  useImperativeHandle(ref, () => ({download: onSuccess => setRequest({onSuccess})}));
  const closeThen = (then: () => void) => () => {
    setRequest(undefined);
    then();
  };
  return (
    request && (
      <PackFetch
        packId={lesson.resource_info.resource_id}
        title={lesson.label}
        isAutomatic
        onSuccess={closeThen(request.onSuccess)}
        onCancel={closeThen(onCancel)}
      />
    )
  );
}
