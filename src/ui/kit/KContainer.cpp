/*
 * Leads a view through its life: each engine hook calls the view's own method and then that of its
 * script extension, if one is registered under the type's name. Listeners are recorded in
 * bindings_ together with the step that removes them, and disabling or destroying the view undoes
 * them all.
 */
#include "ui/kit/KContainer.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "script/KContainerLuaExtend.h"

DESCRIBE(KContainer, KDeferredContainer, KComponentComment)
OPEN_GETTER(KContainer, luaExtend, &KContainer::luaExtend);

KContainer::Extensions::Extensions() {
  getIKContainerExnted = [](const std::string& scriptName, const Ref<eng::Component>& view) -> Ref<IKContainerExnted> {
    return make<KContainerLuaExtend>(scriptName, view);
  };
}

void KContainer::wake() {
  // The view is set up before its extension is made, so the script meets a view whose OnCreate has
  // run.
  OnCreate();
  const Extensions& scripts = extensions();
  if (const std::string* scriptName = scripts.luaExtendDict.tryGet(type().name))
    luaExtend_ = scripts.getIKContainerExnted(std::string(*scriptName), this);
}

void KContainer::enable() {
  OnEnable();
  if (luaExtend_) luaExtend_->OnEnable();
}

void KContainer::disable() {
  unbind();
  OnDisable();
  if (luaExtend_) luaExtend_->OnDisable();
}

void KContainer::destroy() {
  unbind();
  OnDestroy();
  // The member is emptied before the script is told, so a repeated destroy finds no extension to
  // call.
  if (const auto extension = std::exchange(luaExtend_, nullptr)) extension->OnDestroy();
}

void KContainer::listenWhileShown(TessikEngine::Events::EventName event, const TessikEngine::Events::Signature& types,
                                  const AnyCallback& listener, const AnyCallback& method) {
  // The event name is copied because the binding outlives this call. The signature is held by
  // reference and has to live as long as the binding.
  const auto leave = [event = std::string(event.text), &types, listener] {
    EventDispatcher::RemoveEventListener(event, types, listener);
  };
  if (whileShown(event.text, method, leave)) EventDispatcher::AddEventListener(event, types, listener);
}

bool KContainer::whileShown(std::string_view event, const AnyCallback& method, std::function<void()> undo) {
  // The same method on the same event is refused, and the caller then adds no listener. Bindings
  // without a method are not compared, so each of them is kept.
  for (const Binding& binding : bindings_)
    if (method && binding.method == method && binding.event == event) return false;
  if (!active()) node().onGone.addOnce(bind(this, &KContainer::onNodeGone));  // it may never wake, and get no hook
  bindings_.push_back({std::string(event), method, std::move(undo)});
  return true;
}

void KContainer::unbind() {
  // The list is emptied before the undo steps run, so a step that changes the bindings doesn't
  // disturb this loop.
  for (const Binding& binding : std::exchange(bindings_, {})) binding.undo();
}

void KContainer::RecalculateSize() {
  Vec2 extent;
  for (int i = 0; i < node().childCount(); i++) {
    const eng::Node& child = *node().child(i);
    // Hidden children and those without a rectangle take up no room.
    if (!child.activeSelf() || !child.rect()) continue;
    extent.x = std::max(extent.x, child.localPos().x + child.rect()->width());
    // Positions below the top are negative: a child at y = -40 with a height of 30 reaches down to
    // 30 + 40 = 70. This counts from the child's upper left corner, so it fits children with their
    // pivot there.
    extent.y = std::max(extent.y, child.rect()->height() - child.localPos().y);
  }
  ExtensionUtil::SetSize(&node(), extent);
}
