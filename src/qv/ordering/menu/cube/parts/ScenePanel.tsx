import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Together } from '@/platform/components/Unfolding'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { SCENE_OVERLAP } from '@/qv/ordering/menu/cube/layout'
import { MenuBars } from '@/qv/ordering/menu/header/MenuBars'
import { MenuHeader } from '@/qv/ordering/menu/header/MenuHeader'
import { RedPacketEntry } from '@/qv/ordering/menu/header/RedPacketEntry'

/** The menu's upper edge, pulled over the cube: what stands above the list where there is no cube. */
export function ScenePanel() {
  return (
    <View style={[styles.panel, { backgroundColor: ThemeColorManager.getMenuBGColor(colors.surface) }]}>
      <MenuHeader isPanel />
      <Together>
        <RedPacketEntry />
        <MenuBars />
      </Together>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    zIndex: 2,
    marginTop: -rpx(SCENE_OVERLAP),
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
  },
})
