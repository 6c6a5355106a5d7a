/*
 * Ties menu entries to object kinds and holds the handlers behind them. A handler asks its kind
 * for the objects at the moment of the call, counts or destroys them, and leaves its report
 * through SetCurResult. DestroyObjects and destroyNodes spare whatever isOfTools recognises, since
 * the menu that runs them would otherwise take itself away. Only the destruction by type name
 * reads its target from the words of the command line.
 */
#include "developer/menu/DevTools.h"
#include "developer/menu/GMPanel.h"
#include "engine/Camera.h"
#include "engine/ui/Graphic.h"

// The groups "统计" and "销毁": what there is, and what it looks like without.

void GMPanel::AddGMItems_Stats() {
  using namespace kinds;
  addForKinds("统计/组件统计/基础组件/", {&kNode, &kComponent, &kBehaviour, &kScript, &kTransform, &kRectangle},
              &GMPanel::PrintObjectNum);
  addForKinds("统计/组件统计/2D 渲染/", {&kCanvas, &kGraphic}, &GMPanel::PrintObjectNum);
  addForKinds("统计/组件统计/3D 渲染/", {&kRenderer, &kMeshRenderer, &kSkinnedRenderer, &kParticleRenderer},
              &GMPanel::PrintObjectNum);
  addForKinds("统计/组件统计/物理/", {&kCollider, &kMeshCollider}, &GMPanel::PrintObjectNum);
  addForKinds("统计/组件统计/动作/", {&kAnimator, &kAnimation, &kSkinnedRenderer}, &GMPanel::PrintObjectNum);
  addForKinds("统计/组件统计/其它/", {&kSound}, &GMPanel::PrintObjectNum);
  addOwn({{"统计/业务统计/Canvas 信息", &GMPanel::ActiveCanvasInfos}});
  addForKinds("统计/业务统计/", {&kComponent, &kBehaviour, &kScript}, &GMPanel::PrintMethodNum, ".update 数");
}

void GMPanel::PrintObjectNum(const ObjectKind& kind) {
  SetCurResult(fmt("{0} 个数：{1}", kind.name, int32_t(kind.count())));
}
void GMPanel::PrintMethodNum(const ObjectKind& kind) {
  const auto all = kind.components();
  // Counts living components, not classes: three components of one class that has the kUpdate
  // trait add three to the total.
  const auto updates = std::ranges::count_if(all, [](const auto& one) { return one->type().traits & eng::kUpdate; });
  SetCurResult(fmt("总计 {0} 个", int32_t(updates)));
}

void GMPanel::ActiveCanvasInfos() {
  std::string lines = "\n";
  for (const eng::Canvas* canvas : activeOf<eng::Canvas>())
    lines += fmt("Canvas {0}\n   Renderer: {1}/{2}\n\n", std::string(canvas->node().name),
                 int32_t(canvas->node().below<eng::Graphic>().size()),
                 int32_t(canvas->node().below<eng::Graphic>(true).size()));
  SetCurResult(lines);
}

void GMPanel::AddGMItems_Destroy() {
  using namespace kinds;
  addForKinds("销毁/基础组件/", {&kScript, &kBehaviour, &kComponent}, &GMPanel::DestroyObjects);
  // Nodes are no components, so this kind needs a handler of its own that walks nodes() instead of
  // components().
  addOwn({{std::string("销毁/基础组件/") + kNode.name, &GMPanel::destroyNodes}});
  addForKinds("销毁/2D 渲染/", {&kCanvas, &kGraphic}, &GMPanel::DestroyObjects);
  addForKinds("销毁/3D 渲染/", {&kRenderer, &kMeshRenderer, &kSkinnedRenderer, &kParticleRenderer, &kTerrain},
              &GMPanel::DestroyObjects);
  addForKinds("销毁/动作/", {&kAnimator, &kAnimation, &kSkinnedRenderer}, &GMPanel::DestroyObjects);
  addForKinds("销毁/物理/", {&kCollider}, &GMPanel::DestroyObjects);
  addOwn({{"销毁/自定义类型", &GMPanel::DestoryObjectsOfType, "Destory Type"}});
}

static bool isOfTools(const eng::Node& node) {
  // An Overlay on the way up marks a node as part of a tool window. DevTools may not exist yet, so
  // its instance is tested before its node is asked for.
  return node.above<eng::Overlay>() || (DevTools::instance && node.isBelow(&DevTools::instance->node()));
}

void GMPanel::DestroyObjects(const ObjectKind& kind) {
  int32_t count = 0;
  for (const auto& one : kind.components()) {
    // A handle can be empty by the time its turn comes, so that test stands before the cast and
    // node(). Cameras stay, whatever kind was chosen.
    if (!one || cast<eng::Camera>(one.get()) || isOfTools(one->node())) continue;
    eng::destroy(one.get());
    count++;
  }
  SetCurResult(fmt("销毁了 {0} 个 {1}", count, kind.fullName));
}

void GMPanel::destroyNodes() {
  int32_t count = 0;
  for (const auto& node : kinds::kNode.nodes()) {
    // The nodes above DevTools are spared as well as those below it, because destroying a parent
    // takes its children along. Cameras are no exception here: a node that carries one goes too.
    if (!node || isOfTools(*node) || (DevTools::instance && DevTools::instance->node().isBelow(node.get()))) continue;
    eng::destroy(node.get());
    count++;
  }
  SetCurResult(fmt("销毁了 {0}个 {1}", count, kinds::kNode.name));
}

void GMPanel::DestoryObjectsOfType() {
  if (!CheckArgsLen(2)) return;
  const Type* type = Type::find(mCurArgs[1]);
  // Accepts only component classes from outside the engine: a name such as eng.Canvas is refused
  // by its prefix, and a plain data class by the last test.
  if (!type || type->name.starts_with("eng.") || !type->is(typeOf<eng::Component>()))
    return SetCurResult("找不到类型 " + mCurArgs[1]);
  int32_t count = 0;
  for (const auto& one : kinds::kComponent.components()) {
    // Classes derived from the named one match as well, so naming a base class clears its whole
    // family.
    if (!one || !one->type().is(*type)) continue;
    eng::destroy(one.get());
    count++;
  }
  SetCurResult(fmt("销毁了 {0}个 {1}", count, mCurArgs[1]));
}
