/*
 * Lists the branches of a company in a sheet that other code opens by name. While mounted, the
 * component registers a handle with DataControl; opening through it stores the company, whose name
 * becomes the title and whose branches become the rows. Presses on a row go to the onItemClick
 * that the parent passed in.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { getArea, screen, ypx } from '@/common/base-core/metrics'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { EnterpriseItem, type EnterpriseItemProps } from './EnterpriseItem'

interface SubEnterprisePopupHandle {
  onOpen(options?: { zIndex?: number; enterprise?: EnterpriseRecord }): void
  onClose(): void
}

/**
 * Adds this popup's name and handle type to the shared NamedLayers interface, so the key and the
 * handle given to setLayers can be typed.
 */
declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    subEnterprisePopup: SubEnterprisePopupHandle
  }
}

interface SubEnterprisePopupProps extends Omit<EnterpriseItemProps, 'data'> {
  /** The name under which others open it. */
  comId: 'subEnterprisePopup'
}

/**
 * For example, a height of 800, a top of 40 and a headerHeight of 88 give 800 - 40 - 44 = 716.
 */
const bodyHeight = () => {
  const { height, top } = getArea()
  return height - top - screen.headerHeight / 2
}

/** The branches of a company, of which the customer belongs to one. */
export function SubEnterprisePopup({ comId, ...item }: SubEnterprisePopupProps) {
  const sheet = useRef<FloatLayout>(null)
  const [enterprise, setEnterprise] = useState<EnterpriseRecord>({})
  useEffect(() => {
    const handle: SubEnterprisePopupHandle = {
      onOpen({ zIndex = 1002, enterprise } = {}) {
        // Opened without a company, the sheet keeps the one shown last; before the first it has an
        // empty record, thus no title and no rows.
        if (enterprise) setEnterprise(enterprise)
        sheet.current?.open({ zIndex })
      },
      onClose: () => sheet.current?.close(),
    }
    DataControl.setLayers({ [comId]: handle })
    // Takes the name back on unmount, so that no handle stays registered whose sheet is gone.
    return () => DataControl.setLayers({ [comId]: undefined })
  }, [comId])
  return (
    <FloatLayout
      ref={sheet}
      headerType="big"
      title={enterprise.enterpriseName}
      scrollY
      maxRate={1}
      style={{ height: bodyHeight() }}
    >
      <View style={styles.body}>
        {enterprise.subEnterpriseList?.map((branch) => (
          <EnterpriseItem key={branch.enterpriseCode} {...item} data={branch} />
        ))}
      </View>
    </FloatLayout>
  )
}

const styles = StyleSheet.create({
  body: { paddingTop: ypx(6.5), paddingHorizontal: ypx(15), paddingBottom: ypx(11) },
})
