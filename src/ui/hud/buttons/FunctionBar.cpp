/*
 * Moves the buttons of a bar aside and flies the icon of a newly opened function into its slot. A
 * bar finds the slot with GetIndex, calls slide for the buttons that make room and fly for the
 * icon; the end of the flight leads to OnFinish, which clears the tweens and announces the
 * landing.
 */
#include "ui/hud/buttons/FunctionBar.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleMainUI {

DESCRIBE(FunctionBar)

static constexpr float kFlightSeconds = 1;

int32_t FunctionBar::GetIndex(const FunctionRow& function) const {
  SCRIPTED(GetIndex, function);
  // With the sequences 10, 20 and 30, a function of 20 gets index 1, one of 25 gets 2, and one of
  // 40 gets 3, the end of the list.
  int32_t index = 0;
  while (index < functionCount() && (*_functionList)[index]->sequence() < function->sequence()) index++;
  return index;
}

bool FunctionBar::hasNoticeAmong(int32_t first, int32_t end) const {
  for (int32_t i = first; i < std::min(end, functionCount()); i++)
    if (const FunctionRow function = (*_functionList)[i]; function && GameData::Function::IsNotice(function->id()))
      return true;
  return false;
}

bool FunctionBar::needsNewButton(const FunctionRow& function, const FunctionRow& parent) const {
  return function->id() == parent->id() ||
         std::ranges::count(_functionList->items, parent->id(), &GameData::function::id) == 0;
}

void FunctionBar::slide(FunctionButton& button, Vec3 to) {
  if (button.Visible()) show_.push_back(eng::tweenLocalPos(button.node(), to, kFlightSeconds));
}

void FunctionBar::fly(eng::Node& icon, Vec3 slot) {
  // The slot is given in the bar's own coordinates, but the icon moves in those of its parent, so
  // it goes by way of the world position.
  const Vec2 target = hud::placeOver(*Handle(icon.parent()), node().toWorld(slot));
  show_.push_back(
      eng::tweenLocalPos(icon, {target.x, target.y, 0}, kFlightSeconds, {.ended = bind(this, &Self::OnFinish)}));
}

void FunctionBar::OnFinish(eng::Tween* tween) {
  SCRIPTED(OnFinish, tween);
  stopShow();
  announceLanding();
}

// The first lets the show go on; at the second all bars are rebuilt, so that the function has its button.
void FunctionBar::announceLanding() {
  EventDispatcher::TriggerEvent(MainUIEvents::FUNCTION_OPEN_EFFECT_END);
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

void FunctionBar::stopShow() {
  // The list is emptied before the first tween is stopped, so a call that came back here would
  // find nothing left to stop.
  for (const auto& tween : std::exchange(show_, {})) tween->stop();
}

void FunctionBar::StopTween() {
  SCRIPTED(StopTween);
  constexpr int32_t kShow = PanelName::FunctionOpenEffect;
  const Ref<PanelManager> panels = PanelManager::Instance();
  // Has to be read before Close, which changes the answer. It is true for a panel that has been
  // asked for but isn't showing yet.
  const bool isLoading = panels->isShownOrAwaited(kShow) && !panels->IsPanelShowing(kShow);
  stopShow();
  ExtensionUtil::Close(kShow);
  if (isLoading) EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);  // else the panel does so as it closes
}

}  // namespace ModuleMainUI
