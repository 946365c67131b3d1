import React, {useEffect, useRef, useState, type ReactElement} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

/** Milliseconds after which a scroll view has surely arrived. */
const SLIDE = 500;

/** Pages side by side, of which only the program can bring another one into sight. All of them stay mounted. */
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
          {/* Out of sight a page must not take the focus: the pager would follow it there. */}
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
