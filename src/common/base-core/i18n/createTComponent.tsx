import {
  Children,
  type ComponentType,
  cloneElement,
  isValidElement,
  memo,
  type ReactNode,
  useSyncExternalStore,
} from 'react'
import { shallowEqualCreator } from '@/common/base-core/hooks/shallowEqual'
import { componentManger } from './componentManger'
import { i18n, type Values } from './i18n'
import { t } from './t'

interface TranslationProps {
  children?: ReactNode
  /** Values for the placeholders, also for translated texts inside this one. */
  option?: Values
  /** Prefers the key that ends in "_" and this. */
  suffix?: string
  ns?: string
  /** Draws the children as they are, whatever happens to the language. */
  disableTranslate?: boolean
  /** Drawn instead of the children when there is such a key. */
  tKey?: string
}

function subscribe(redraw: () => void) {
  componentManger.addForceUpdateFunction(redraw)
  return () => componentManger.removeForceUpdateFunction(redraw)
}

function translate({ children, option, suffix, ns, tKey }: TranslationProps): ReactNode {
  const options = { ...option, ns }
  if (tKey && i18n.exists(tKey)) return t(tKey, options)
  return Children.map(children, (child) => {
    if (typeof child === 'string' || typeof child === 'number') {
      const key = `${child}_${suffix}`
      return t(suffix && i18n.exists(key) ? key : String(child), options)
    }
    if (!option || !isValidElement<{ option?: Values }>(child)) return child
    return cloneElement(child, { option: { ...option, ...child.props.option } })
  })
}

/** Makes a component that draws text follow the language. */
export function createTComponent<Props extends object>(Component: ComponentType<Props>) {
  type AllProps = Omit<Props, keyof TranslationProps> & TranslationProps

  function Translated({ children, option, suffix, ns, tKey, ...rest }: AllProps) {
    useSyncExternalStore(subscribe, componentManger.getVersion, componentManger.getVersion)
    return (
      <Component {...(rest as unknown as Props)}>
        {translate({ children, option, suffix, ns, tKey })}
      </Component>
    )
  }

  function TComponent({ disableTranslate, ...props }: AllProps) {
    if (!disableTranslate) return <Translated {...(props as AllProps)} />
    const { option: _option, suffix: _suffix, ns: _ns, tKey: _tKey, ...rest } = props
    return <Component {...(rest as unknown as Props)} />
  }

  return memo(TComponent, shallowEqualCreator(['style', 'option']))
}
