/*
 * Shows or hides what hangs on an item of a scrolling list, by whether the item's rectangle lies
 * inside the windows around it. Scrolling, a move of the item, enabling and UpdateMaskEffect lead
 * to ControlMaskObject, which asks CheckGameObjectValid and then calls ProcessInRect or
 * ProcessOutRect of the subclass. The windows are looked up at the first check and kept from then
 * on. Until a rectangle has been handed over, the checks change nothing.
 */
#include "ui/widgets/effects/maskItems.h"

#include "common/nodes/rectangleOf.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "script/ScriptTable.h"
#include "ui/kit/lists/KScrollPage.h"
#include "ui/kit/lists/KScrollView.h"

DESCRIBE(MaskObjectItemBase, MaskEffectItem, MaskModelItem)

void MaskObjectItemBase::findWindows() {
  // An empty list also counts as looked up, so a failed search logs its error once and no scroll
  // view gets a second listener.
  if (windows_) return;
  windows_.emplace();
  for (eng::Node* above = &node(); above; above = above->parent()) {
    const auto view = above->get<KScrollView>();
    if (!view || !view->ScrollRect()) continue;
    windows_->push_back(&view->ScrollRect()->node());
    view->ScrollRect()->changed.add(bind(this, &MaskObjectItemBase::onScrolled));
  }
  // A page counts only where no scroll view was found. Just this path sets pageContent_, which is
  // what makes update() poll the page.
  if (!windows_->empty()) return;
  const auto pages = node().above<KScrollPage>();
  if (!pages) return LoggerHelper::Error("MaskObjectItemBase Can not find Scroll View or Scroll page Component !!!");
  windows_->push_back(pages->GetChild("mask"));
  pageContent_ = pages->GetChild("mask/content");
}

void MaskObjectItemBase::SetAttachObjectGo(eng::Node* attachObjectGo) {
  SCRIPTED(SetAttachObjectGo, attachObjectGo);
  attached_ = attachObjectGo;
}

void MaskObjectItemBase::UpdateMaskEffect() {
  SCRIPTED(UpdateMaskEffect);
  ControlMaskObject();
}

void MaskObjectItemBase::enable() { ControlMaskObject(); }

// `last` moves only when a move is reported, so slow drift adds up: at 0.0004 a frame the third
// frame, at 0.0012, reports it.
static bool hasMovedFrom(Vec2& last, Vec2 now) {
  if (std::abs(now.x - last.x) < 0.001f && std::abs(now.y - last.y) < 0.001f) return false;
  last = now;
  return true;
}

// A scroll view tells when it moves; a page does not.
void MaskObjectItemBase::update() {
  // Worked out before the condition below, because behind its || it would be skipped whenever the
  // item itself moved, and the next frame would test again.
  const bool hasTurned = pageContent_ && hasMovedFrom(lastContentPos_, pageContent_->makeRect().at());
  if (hasMovedFrom(lastItemPos_, node().localPos().xy()) || hasTurned) ControlMaskObject();
}

bool MaskObjectItemBase::CheckGameObjectValid() {
  findWindows();
  return !windows_->empty() && attached_;
}

void MaskObjectItemBase::ControlMaskObject() {
  SCRIPTED(ControlMaskObject);
  if (!CheckGameObjectValid()) return;
  const bool isInside = std::ranges::all_of(*windows_, [&](const Handle<eng::Node>& window) {
    constexpr float kRounding = 0.01f;  // edges that touch are inside
    // The item is measured in each window's own coordinates, and the smallest of its four margins
    // decides: 0.005 over an edge is still inside, 0.02 is not.
    const Rect item = rectangleOf(*attached_).boxIn(*window), room = rectangleOf(*window).box();
    const Vec2 before = item.min() - room.min(), behind = room.max() - item.max();
    return std::min({before.x, before.y, behind.x, behind.y}) > -kRounding;
  });
  isInside ? ProcessInRect() : ProcessOutRect();
}

// ----

void MaskEffectItem::Init(eng::Node* attachEffectGo, const CheckCanShowEffectCallback& callback,
                          bool processMaskImmediately) {
  SCRIPTED(Init, attachEffectGo, callback, processMaskImmediately);
  SetAttachObjectGo(attachEffectGo);
  // Counts down so that the first child with a KParticle wins: with one on children 1 and 3, the 3
  // is overwritten by the 1.
  for (int i = attachEffectGo->childCount(); i-- > 0;)
    if (const auto effect = attachEffectGo->child(i)->get<KParticle>()) effect_ = effect;
  canShow_ = callback;
  if (processMaskImmediately) UpdateMaskEffect();
}

void MaskEffectItem::InitByLua(eng::Node* attachEffectGo, const std::string& name,
                               const Ref<script::ScriptTable>& luaScritp, bool processMaskImmediately) {
  SCRIPTED(InitByLua, attachEffectGo, name, luaScritp, processMaskImmediately);
  // Set before Init, which may test at once and would otherwise decide without the script's
  // answer.
  if (luaScritp) luaCanShow_ = luaScritp->function("S_" + name);
  Init(attachEffectGo, CheckCanShowEffectCallback(canShow_), processMaskImmediately);
}

void MaskEffectItem::follow(KParticle* effect) {
  effect_ = effect;
  // Without an effect the rectangle is emptied too, so the base check ends the test before the
  // missing effect is logged as an error.
  SetAttachObjectGo(effect ? &node() : nullptr);
  UpdateMaskEffect();
}

bool MaskEffectItem::CheckGameObjectValid() {
  if (!MaskObjectItemBase::CheckGameObjectValid()) return false;
  if (!effect_) LoggerHelper::Error("Can not find KParticle component go at attach effect game object's children !!!");
  return bool(effect_);
}

void MaskEffectItem::ProcessInRect() {
  auto allows = [](const CheckCanShowEffectCallback& callback) { return !callback.dead() && callback(); };
  const bool mayShow = (!canShow_ && !luaCanShow_) || allows(canShow_) || allows(luaCanShow_);
  effect_->Visible(mayShow);
}

void MaskModelItem::Init(eng::Node* attachModelGo, Handle<eng::Node> modelGo, bool processMaskImmediately) {
  SCRIPTED(Init, attachModelGo, modelGo, processMaskImmediately);
  SetAttachObjectGo(attachModelGo);
  // Must come before the immediate test, which does nothing while model_ is empty.
  model_ = modelGo;
  if (processMaskImmediately) UpdateMaskEffect();
}
