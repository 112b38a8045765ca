export { type ComponentHooks, HooksDecorator, HooksDecoratorCreator } from './HooksDecorator'
export { getRootScopeSync, getWrapperScope, getWrapperScopeSync, type Scope, useScope } from './scope'
export { shallowEqual, shallowEqualCreator } from './shallowEqual'
export { hooksHelperCreator, hooksMethodCreator, type Slots } from './slots'
