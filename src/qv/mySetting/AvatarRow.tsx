/*
 * Shows the member's picture as a settings row and offers others in a sheet. Pressing the row
 * opens the sheet through its ref; choosing closes it and hands the picture to the caller. No
 * choice is kept here: the row and the ring in the sheet both follow `headImg`, so a new picture
 * shows only once the caller passes it down.
 */
import { useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { ListItemComponent } from './rows/ListItemComponent'

interface AvatarRowProps {
  headImg: string
  /** What can be chosen. */
  pictures?: string[]
  /**
   * Called only with a picture other than the present one. The result is not awaited, so an async
   * handler has to deal with its own failures.
   */
  onSave(headImg: string): unknown
}

/** The member's picture, with a sheet of others. */
export function AvatarRow({ headImg, pictures = [], onSave }: AvatarRowProps) {
  const sheet = useRef<SlideUpLayerHandle>(null)
  function choose(picture: string) {
    sheet.current?.closeAction()
    // Pressing the picture already in use just closes the sheet and sends nothing.
    if (picture !== headImg) void onSave(picture)
  }
  // Each picture's address is its React key and also what is compared with `headImg`, so the list
  // must not hold duplicates. Without `pictures` the sheet opens with its title alone.
  return (
    <>
      <PictureRow title="头像" value={headImg} onPress={() => sheet.current?.openAction()} />
      <SlideUpLayer ref={sheet} layerType="SLIDE_DOWN_UP">
        <View role="dialog" aria-label="选择头像" style={styles.sheet}>
          <Text accessibilityRole="header" style={styles.title}>
            选择头像
          </Text>
          <View style={styles.pictures}>
            {pictures.map((picture, index) => (
              <Pressable
                key={picture}
                role="radio"
                aria-label={`头像${index + 1}`}
                aria-checked={picture === headImg}
                onPress={() => choose(picture)}
                style={[styles.choice, picture === headImg && styles.chosen]}
              >
                <NetworkImage src={picture} needDefaultImage={false} style={styles.picture} />
              </Pressable>
            ))}
          </View>
        </View>
      </SlideUpLayer>
    </>
  )
}

/**
 * Keeps the inherited row and replaces only its right-hand part, where `value` is drawn as an
 * image's address.
 */
class PictureRow extends ListItemComponent {
  override getRightComponent() {
    return <NetworkImage src={this.props.value} needDefaultImage={false} style={styles.own} />
  }
}

/**
 * Every choice has a 2-wide border, transparent until chosen, so the ring appears without moving
 * the pictures around it. The radii of 19 and 36 are half the picture sizes of 38 and 72, which
 * makes them round.
 */
const styles = StyleSheet.create({
  own: { width: ypx(38), height: ypx(38), borderRadius: ypx(19), overflow: 'hidden' },
  sheet: {
    paddingTop: ypx(18),
    paddingBottom: ypx(40),
    borderTopLeftRadius: ypx(16),
    borderTopRightRadius: ypx(16),
    backgroundColor: colors.surface,
  },
  title: { textAlign: 'center', fontSize: ypx(16), fontWeight: '600', color: colors.text },
  pictures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: ypx(20),
    marginTop: ypx(20),
    paddingHorizontal: ypx(30),
  },
  choice: { padding: ypx(3), borderWidth: 2, borderColor: 'transparent', borderRadius: ypx(42) },
  chosen: { borderColor: colors.brand },
  picture: { width: ypx(72), height: ypx(72), borderRadius: ypx(36), overflow: 'hidden' },
})
