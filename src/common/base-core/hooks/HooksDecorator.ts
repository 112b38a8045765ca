import type { Component, EffectCallback } from 'react'
import { type Scope, useScopeCreator } from './scope'
import { hooksHelperCreator, type Slots } from './slots'

type Setter<Value> = (next: Value | ((current: Value) => Value)) => void

/** What a class component's `render` may use, as a function component uses its hooks. */
export interface ComponentHooks extends Slots {
  useState<Value>(initial: Value): [value: Value, set: Setter<Value>]
  /** Runs a moment after the mount or update that followed the drawing. */
  useEffect(effect: EffectCallback, dependencies?: readonly unknown[]): void
  useScope(): Scope
  [injected: string]: any
}

type Injected = Record<string, (this: ComponentHooks, ...args: any[]) => any>

interface Effect {
  /** Waits for the next pass. */
  ef?: EffectCallback
  /** Ends what the last run began. */
  uef?: ReturnType<EffectCallback>
}

interface Lifecycle {
  __hooksEffect(unmount?: boolean): void
  __hooksReset(): void
}

/** An update that follows a mount at once belongs to the same pass. */
const effectDelay = 20

function createHooks(component: Component, injected: Injected): ComponentHooks & Lifecycle {
  const slots = hooksHelperCreator()
  const effects: Effect[] = []
  let sttId: ReturnType<typeof setTimeout> | undefined

  function runEffects(unmount: boolean) {
    for (const entry of effects) {
      const { ef, uef } = entry
      entry.ef = undefined
      if (!ef && !unmount) continue
      uef?.()
      entry.uef = unmount ? undefined : ef?.()
    }
  }

  const hooks: ComponentHooks & Lifecycle = Object.assign(
    () => {
      hooks.__hooksReset()
      return hooks
    },
    slots,
    {
      useState<Value>(initial: Value): [Value, Setter<Value>] {
        const value = slots.useRef(initial)
        const set = slots.useEvent<Setter<Value>>((next) => {
          const changed = next instanceof Function ? next(value.current) : next
          if (Object.is(changed, value.current)) return
          value.current = changed
          component.setState((state: any) => ({ $_HooksData: (state?.$_HooksData ?? 0) + 1 }))
        })
        return [value.current, set]
      },
      useEffect(effect: EffectCallback, dependencies?: readonly unknown[]) {
        const entry = slots.useMemo(() => {
          const added: Effect = {}
          effects.push(added)
          return added
        }, [])
        slots.useMemo(() => {
          entry.ef = effect
        }, dependencies)
      },
      // biome-ignore lint/correctness/useHookAtTopLevel: it makes a hook and is none
      useScope: useScopeCreator(slots),
      __hooksEffect(unmount = false) {
        clearTimeout(sttId)
        sttId = setTimeout(() => runEffects(unmount), effectDelay)
      },
      __hooksReset: slots.startUse,
    },
  )
  for (const [name, operation] of Object.entries(injected)) hooks[name] = operation.bind(hooks)
  return hooks
}

type ComponentClass = new (...args: any[]) => Component<any, any>

/** Gives a class component its own `$hook`; what is injected becomes part of it. */
export function HooksDecoratorCreator({ injectHooks = {} }: { injectHooks?: Injected } = {}) {
  return <Base extends ComponentClass>(Base: Base) =>
    class extends Base {
      readonly $hook: ComponentHooks & Lifecycle

      constructor(...args: any[]) {
        super(...args)
        this.$hook = createHooks(this, injectHooks)
      }

      override componentDidMount() {
        this.$hook.__hooksEffect()
        super.componentDidMount?.()
      }

      override componentDidUpdate(...args: Parameters<NonNullable<Component['componentDidUpdate']>>) {
        this.$hook.__hooksEffect()
        super.componentDidUpdate?.(...args)
      }

      override componentWillUnmount() {
        this.$hook.__hooksEffect(true)
        super.componentWillUnmount?.()
      }

      override render() {
        this.$hook.__hooksReset()
        return super.render()
      }
    }
}

/** `const Sheet = HooksDecorator(class extends Component { declare $hook: ComponentHooks … })` */
export const HooksDecorator = HooksDecoratorCreator()
