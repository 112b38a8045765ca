/*
 * Draws its children at once and asks for the experiment when it is mounted. The answer is first
 * reported as shown and then handed to the parent, which picks the content to pass in. Since
 * `getAbTest` answers a failure with the default version, the parent hears of that too, and the
 * report then has no id.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { classStyles, registerClasses } from '@/common/base-core/styleClasses'
import { abOnLoad } from './abReports'
import type { Experiment } from './abTestApi'
import { type ExperimentRequest, getAbTest } from './getAbTest'

interface AbTestViewProps extends ExperimentRequest {
  onGetAbVersion(version: string, experiment: Experiment): void
  className?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

registerClasses({ 'cpt-translate-in': { width: '100%' } })

/** A place whose content depends on an experiment: finds out the version and reports that it is seen. */
export function AbTestView(props: AbTestViewProps) {
  const { className, style, children } = props
  // Reads the props of the latest drawing, so a parent that passes a new function each time is
  // called through its current one.
  const onAnswer = useEffectEvent((experiment: Experiment) => {
    const { abTestId: id, bigData: abVersion, version } = experiment
    abOnLoad({ id, positionId: props.functionName, abVersion })
    props.onGetAbVersion(version, experiment)
  })
  // With the empty list, a later change of group, name or city asks nothing; another experiment
  // needs a newly mounted view.
  useEffect(() => {
    // An answer that comes after unmounting is neither reported nor passed on.
    let gone = false
    getAbTest(props).then((experiment) => gone || onAnswer(experiment))
    return () => {
      gone = true
    }
  }, [])
  return <View style={[classStyles('cpt-translate-in'), classStyles(className), style]}>{children}</View>
}
