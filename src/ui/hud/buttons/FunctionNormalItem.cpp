/*
 * Fills one slot of the bottom bar with a function and answers taps on it. The slot's place is
 * read once at creation; the bar slides its buttons to and from it, so SetFunction first puts the
 * button back there.
 */
#include "ui/hud/buttons/FunctionNormalItem.h"

#include "engine/Rectangle.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

using GameData::function_helper;

DESCRIBE(FunctionNormalItem, FunctionView)

void FunctionNormalItem::OnCreate() {
  OrignalPos = node().localPos();
  FunctionButton::OnCreate();
}

void FunctionNormalItem::SetFunction(const FunctionRow& function) {
  SCRIPTED(SetFunction, function);
  node().localPos(OrignalPos);
  takeFunction(function);
  showIcon(function->icon());
  CheckShowGuide(guidedFunction());
}

Found<eng::Node> FunctionNormalItem::Rect() const {
  GETTER(Rect);
  return &node();
}

void FunctionNormalItem::placeEntryEffect(eng::Node& effect) {
  eng::Rectangle& rect = effect.makeRect();
  // Anchored to all four corners with no extra size, the effect covers the button exactly and
  // follows its size.
  rect.anchors({0, 0}, {1, 1});
  rect.at({});
  rect.extra({});
}

void FunctionNormalItem::OnClickBtn() {
  SCRIPTED(OnClickBtn);
  constexpr int32_t kJoinGuild = 88;
  endGuide();
  if (!func) return;
  if (!function_helper::IsOpen(func, false, false)) {
    function_helper::CheckFunctionLimit(func, true);  // tells him why
    return;
  }
  // Either the id or em may name the guild. A player without one is sent to function 88 instead.
  const bool needsGuild = func->id() == FunctionIdEnum::Guild || func->em() == FunctionIdEnum::Guild;
  const bool lacksGuild = needsGuild && PlayerAvatar::Player()->alliance_state == 0;
  openFunction(lacksGuild ? function_helper::GetFunction(kJoinGuild) : func);
}

}  // namespace ModuleMainUI
