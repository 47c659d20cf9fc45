/** React Native's renderer of native views, as a plain tree. Nothing is laid out: every view has one size. */
import {
  accepts,
  type Callback,
  coreModule,
  type Device,
  expoModule,
  type Play,
  resolves,
} from './played'
import { keepShownPhoto } from './shownPhotos'
import { faultsOf, faultsOfPlace } from './viewFaults'

/**
 * What the app knows as a node stands for one of these. The tag survives cloning, so it is what
 * recognises a view from one drawing to the next.
 */
export interface View {
  tag: number
  name: string
  props: Record<string, unknown>
  children: View[]
}

/** What the app holds of a view. As on a phone, it can't look inside. */
type Node = object

export const windowSize = { width: 390, height: 844 }

export const safeArea = {
  insets: { top: 40, bottom: 24, left: 0, right: 0 },
  frame: { x: 0, y: 0, ...windowSize },
}

/**
 * A name with "Scroll" in it, such as RCTScrollView, gives 390 by 700, and any other view 390 by
 * 100.
 */
const sizeOf = ({ name }: View) => ({
  width: windowSize.width,
  height: name.includes('Scroll') ? 700 : 100,
})

/** The view and all that are inside it, in the order in which they are drawn. */
export const within = (view: View): View[] => [view, ...view.children.flatMap(within)]

/**
 * Only RCTRawText holds words. Its pieces are joined in drawing order without a separator, so
 * "Save" and " all" read "Save all".
 */
export const textOf = (view: View): string =>
  within(view)
    .map(({ name, props }) => (name === 'RCTRawText' ? props.text : ''))
    .join('')

/**
 * Both comparisons are exact. Text counts only at an RCTText, or else every view around it would
 * match as well.
 */
export const isLabelled = (view: View, label: string) =>
  view.props.accessibilityLabel === label || (view.name === 'RCTText' && textOf(view) === label)

export class Views {
  /** The last drawing of each of the navigator's screens, by the name of its route. */
  readonly screens = new Map<string, View>()
  /** Called after each drawing. */
  onDrawn?: () => void
  /** The launch screen lies over all views until the app takes it away. */
  isCovered = true
  private roots: View[] = []
  /**
   * The tags of the last drawing. A view that vanishes and later returns counts as new again.
   */
  private shown = new Set<number>()
  /**
   * Held weakly, so that nodes which React has dropped can go together with their views.
   */
  private readonly views = new WeakMap<Node, View>()
  /** What React knows each view by, for its events. */
  private readonly handles = new Map<number, unknown>()
  /**
   * Does nothing until React registers its handler.
   */
  private dispatch: Callback = () => {}

  constructor(private readonly device: Device) {}

  all(): View[] {
    return this.roots.flatMap(within)
  }

  /**
   * The handle is looked up by tag, so a view kept from an earlier drawing still reaches the right
   * component. The payload is spread last and may replace the target.
   */
  send({ tag }: View, event: string, payload: object = {}): void {
    this.device.bridge.callBack(this.dispatch, this.handles.get(tag), event, {
      target: tag,
      ...payload,
    })
  }

  readonly play: Play = ({ globals }) => {
    // Answers before it returns. The last two zeros are the place on the page, since every view
    // lies at the origin.
    const measure = (node: Node, done: Callback) => {
      const { width, height } = sizeOf(this.viewOf(node))
      done(0, 0, width, height, 0, 0)
    }
    // The clone shares its array of children with the original, so nothing may be appended to it.
    // A clone that gets other children comes from `emptied`, which starts an array of its own.
    const cloned = (node: Node, props?: object) => this.nodeOf(this.viewOf(node), props)
    const emptied = (node: Node, props?: object) =>
      this.nodeOf({ ...this.viewOf(node), children: [] }, props)
    globals.__nativeComponentRegistry__hasComponent = () => true
    globals.nativeFabricUIManager = {
      // The view starts without props and gets them in nodeOf, so that they are checked there like
      // those of a later clone. The handle is stored just once, because clones keep the tag.
      createNode: (tag: number, name: string, _root: number, props: object, handle: unknown) => {
        this.handles.set(tag, handle)
        return this.nodeOf({ tag, name, props: {}, children: [] }, props)
      },
      cloneNodeWithNewProps: cloned,
      cloneNodeWithNewChildren: (node: Node) => emptied(node),
      cloneNodeWithNewChildrenAndProps: emptied,
      // Checked here because this is the first moment at which both the inner and the outer view
      // are known.
      appendChild: (parent: Node, child: Node) => {
        const [outer, inner] = [this.viewOf(parent), this.viewOf(child)]
        faultsOfPlace(inner, outer).forEach((fault) => this.device.fault(fault))
        outer.children.push(inner)
      },
      createChildSet: () => [],
      appendChildToSet: (set: View[], child: Node) => set.push(this.viewOf(child)),
      // React hands over the finished set of top views, and it replaces the former tree as a
      // whole.
      completeRoot: (_root: number, set: View[]) => this.show(set),
      registerEventHandler: (dispatch: Callback) => (this.dispatch = dispatch),
      measure,
      measureInWindow: measure,
      ...accepts('dispatchCommand', 'sendAccessibilityEvent', 'setIsJSResponder', 'setNativeProps'),
      unstable_DiscreteEventPriority: 1,
      unstable_ContinuousEventPriority: 2,
      unstable_DefaultEventPriority: 0,
      unstable_IdleEventPriority: 3,
      // The same number as the default priority above, so React treats no update as urgent.
      unstable_getCurrentEventPriority: () => 0,
    }
    return [
      coreModule('NativeDOMCxx', {
        linkRootNode: () => ({}),
        // The app expects x, y, width and height in this order, so sizeOf must name the width
        // before the height.
        getBoundingClientRect: (node: Node) => [0, 0, ...Object.values(sizeOf(this.viewOf(node)))],
        measure,
        measureInWindow: measure,
        // The other view doesn't matter, since all views share one origin.
        measureLayout: (node: Node, _other: Node, _fail: Callback, done: Callback) =>
          measure(node, done),
        ...accepts('setNativeProps'),
      }),
      expoModule('expo-splash-screen', 'ExpoSplashScreen', {
        ...resolves('preventAutoHideAsync'),
        // `void` keeps the assigned false from becoming the answer.
        hide: () => void (this.isCovered = false),
      }),
    ]
  }

  /**
   * Makes a fresh, empty object for the app and files the changed view under it, leaving the
   * former view's props as they were. New props are laid over the old ones, so a prop that isn't
   * mentioned keeps its value. Without new props there is nothing to check, and a clone that only
   * changes children doesn't report the same faults twice.
   */
  private nodeOf(view: View, props?: object): Node {
    const node: Node = Object(this.device.bridge.toApp({}))
    const changed = { ...view, props: { ...view.props, ...props } }
    if (props) faultsOf(changed, this.device.os).forEach((fault) => this.device.fault(fault))
    this.views.set(node, changed)
    return node
  }

  private viewOf(node: Node): View {
    const view = this.views.get(node)
    if (!view) throw new Error('This is no native view')
    return view
  }

  /** Each new view reports what its native counterpart would. */
  private show(roots: View[]) {
    // Set before any event goes out, so that whoever reacts to one finds the new tree.
    this.roots = roots
    const views = this.all()
    // `shown` still holds the tags of the drawing before. A view that was merely cloned is in it,
    // and so doesn't report its layout again.
    for (const view of views.filter(({ tag }) => !this.shown.has(tag))) {
      const layout = { x: 0, y: 0, ...sizeOf(view) }
      if (view.props.onLayout) this.send(view, 'topLayout', { layout })
      if (view.name === 'RNCSafeAreaProvider') this.send(view, 'topInsetsChange', safeArea)
      if (view.name === 'RNCWebView') this.send(view, 'topLoadingFinish', { url: 'about:blank' })
      if (view.name === 'RCTModalHostView') this.send(view, 'topShow')
      keepShownPhoto(this.device.disk, view)
    }
    for (const view of views) {
      // The route is the leading word of the id: "Home-x1" gives "Home". Views without an id give
      // no match and are passed over. A screen that is no longer drawn keeps its last entry.
      const [route] = /^\w+/.exec(String(view.props.screenId ?? '')) ?? []
      if (route) this.screens.set(route, view)
    }
    this.shown = new Set(views.map(({ tag }) => tag))
    // Comes last, when the roots, the screens and the tags all belong to the new drawing.
    this.onDrawn?.()
  }
}
