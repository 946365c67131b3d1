import {useState} from 'react';
import {ExtraEvent} from '#/data/EventNames';
import {useEvent} from '#/hooks/useEvent';
import {OralCalcManager} from '#/managers/OralCalcManager';
import {gradeSets} from './sets';

/** The set of the grade that was shown last, and its neighbours. */
export function useRecentSet() {
  const [recent, setRecent] = useState(() => OralCalcManager.getInstance().getGradeRecentDisplayOralNodeId());
  useEvent(ExtraEvent.setCurrentOralNodeId, setRecent);
  const sets = gradeSets('kousuan');
  // A content update may have removed the set.
  const place = Math.max(
    sets.findIndex(({node_id}) => node_id === recent),
    0,
  );
  return {nodeId: sets[place]?.node_id, previous: sets[place - 1]?.node_id, next: sets[place + 1]?.node_id};
}
