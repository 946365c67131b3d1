import React, {useEffect, useRef, useState, type ReactElement} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

/** Time in ms after which the scroll animation has certainly ended. */
const SLIDE = 500;

/** Pages side by side, which users cannot scroll. All of them stay mounted. */
export function Pages({pages, index, width}: {pages: ReactElement[]; index: number; width: number}) {
  const pager = useRef<ScrollView>(null);
  const [settled, setSettled] = useState(index);
  const [isSliding, setSliding] = useState(false);
  if (settled !== index && !isSliding) setSliding(true);

  useEffect(() => {
    pager.current?.scrollTo({x: width * index, animated: isSliding});
    if (!isSliding) return undefined;
    const timer = setTimeout(() => {
      setSettled(index);
      setSliding(false);
    }, SLIDE);
    return () => clearTimeout(timer);
  }, [index, isSliding, width]);

  return (
    <ScrollView ref={pager} horizontal scrollEnabled={false} showsHorizontalScrollIndicator={false}>
      {pages.map((page, place) => (
        <View key={page.key} aria-hidden={place !== index} style={[{width}, place !== index && styles.untouchable]}>
          {/* A page out of view must not take the focus, because the pager would scroll to it. */}
          <View style={place === index || isSliding ? styles.shown : styles.hidden}>{page}</View>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  shown: {flex: 1},
  hidden: {display: 'none'},
  untouchable: {pointerEvents: 'none'},
});
