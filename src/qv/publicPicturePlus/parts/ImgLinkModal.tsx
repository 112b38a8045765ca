/*
 * Offers the links of one area as a row of icons in a sheet at the bottom of the screen. It keeps
 * no state: the parent mounts it with the links and takes it away on onClose, which is also what
 * the cross, the popup's own closing and the choice of a link call.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { getNewLinkConfig } from '@/common/marketing/linkIds'
import type { AreaLink } from '@/qv/publicPicturePlus/wire'

interface ImgLinkModalProps {
  /**
   * Names serve as React keys, so they have to differ within one list.
   */
  links: AreaLink[]
  cid: string
  onClose: () => void
}

/** Asks which of an area's links is meant. */
export function ImgLinkModal({ links, cid, onClose }: ImgLinkModalProps) {
  return (
    <PopupLayer atBottom label="选择去处" dimming={0.4} zIndex={9999} onClose={onClose} onCancel={onClose}>
      <View style={styles.sheet}>
        <View style={styles.row}>
          {links.map(({ name, icon, linkConfig }) => (
            <ThrottleButton
              key={name}
              style={styles.link}
              onClick={() => {
                // Closing comes before the jump. The open sheet is state of the page, which would
                // still show it on return if it stayed mounted. The jump is not awaited, so its
                // outcome has no bearing on the sheet.
                onClose()
                void openJumpLink(getNewLinkConfig({ linkConfig, cid }))
              }}
            >
              <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
              <Text style={styles.name}>{name}</Text>
            </ThrottleButton>
          ))}
        </View>
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={34} color={colors.textFaint} accessibilityLabel="" />
        </ThrottleButton>
      </View>
    </PopupLayer>
  )
}

/**
 * Three links of 100 fit into the row of 343 and leave 43 for the gaps. A fourth would need 400,
 * and the row neither wraps nor scrolls.
 */
const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    height: ypx(250),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: ypx(12.5),
    borderTopRightRadius: ypx(12.5),
    backgroundColor: colors.surface,
  },
  row: { width: ypx(343), flexDirection: 'row', justifyContent: 'space-evenly' },
  link: { width: ypx(100), alignItems: 'center' },
  icon: { width: ypx(100), height: ypx(100), borderRadius: ypx(12) },
  name: { marginTop: ypx(10), color: colors.text, fontSize: ypx(14) },
  close: { position: 'absolute', top: ypx(9), right: ypx(9) },
})
