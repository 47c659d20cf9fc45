// Runs in the page before the app, where React takes it for its developer tools and reports each commit.
// `all` counts the components that ran, `changes` those of them that no parent's run had caused.
window.benchDraws = { all: 0, changes: 0 }

const performedWork = 1
/** Functions, classes, `forwardRef` and `memo`. */
const componentTags = [0, 1, 11, 15]

function countDraws(fiber, isInsideChange) {
  const hasRun = componentTags.includes(fiber.tag) && (fiber.flags & performedWork) !== 0
  if (hasRun) window.benchDraws.all++
  if (hasRun && !isInsideChange) window.benchDraws.changes++
  // Children that React has not looked at still carry the flags of an earlier commit.
  if (fiber.child === fiber.alternate?.child) return
  for (let child = fiber.child; child; child = child.sibling) {
    countDraws(child, isInsideChange || hasRun)
  }
}

window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_renderer, root) => countDraws(root.current, false),
}
