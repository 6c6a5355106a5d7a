/*
 * Lays out the bottom bar: up to five functions of the current page, the toggle between two pages,
 * and the experience bar. _page decides which part of _functionList the slots show, so turnTo has
 * to come before UpdateFunctions. Events for notices, guides and newly opened functions lead back
 * to the same two methods.
 */
#include "ui/hud/buttons/FunctionNormalView.h"

#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "tables/combat/levelTables.h"
#include "ui/hud/hudBasics.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(FunctionNormalView)

void FunctionNormalView::OnCreate() {
  for (const auto& arrow : greyArrows_) arrow->alpha(0);
  backdrop_->hit = false;
  glow_->Init(&experience_.node(), "Fx/UI/fx_ui_zhujiemian_jingyantiao.prefab", "bar", "fx_ui_zhujiemian_jingyantiao");
}

void FunctionNormalView::OnEnable() {
  showBackdrop(false);
  UpdateExp();
  hud::watchPlayer(this, {"exp", "level"}, &Self::UpdateExp);
  listen(MainUIEvents::UPDATE_NOTICE, &Self::UpdateNotice);
  listen(MainUIEvents::CHECK_SHOW_GUIDE, &Self::OnCheckShowGuide);
}

void FunctionNormalView::OnDestroy() { glow_->OnDestroy(); }

// ---- The pages

void FunctionNormalView::SetFunctionList(const FunctionRows& functionList) {
  SCRIPTED(SetFunctionList, functionList);
  // Five functions still fit on one page; the sixth switches the toggle on.
  const bool hasTwoPages = functionList->size() > kSlots;
  _functionList = functionList;
  enableToggle(hasTwoPages);
  if (!hasTwoPages) {
    // Without this a list that shrank while the second page was open would leave all slots empty.
    turnTo(0);
    showBackdrop(false);
  }
  UpdateFunctions(false);
}

void FunctionNormalView::enableToggle(bool isEnabled) {
  toggle_->enabled(isEnabled);
  for (const auto& arrow : arrows_) arrow->alpha(isEnabled ? 1 : 0);
  for (const auto& arrow : greyArrows_) arrow->alpha(isEnabled ? 0 : 1);
}

void FunctionNormalView::showBackdrop(bool isSecond) {
  firstBackdrop_.show(!isSecond);
  secondBackdrop_.show(isSecond);
}

void FunctionNormalView::turnTo(int32_t page) {
  _page = page;
  toggle_->on(page == 1);
  firstPageMark_.show(page == 0);
}

// Empty slots slide into the last filled one.
void FunctionNormalView::UpdateFunctions(bool isTween) {
  SCRIPTED(UpdateFunctions, isTween);
  // With eight functions the second page starts at 5 and fills 3 slots. The lower bound of 0
  // covers a page that starts beyond the end of the list.
  const int32_t first = _page * kSlots, filled = std::clamp(functionCount() - first, 0, kSlots);
  for (int32_t i = 0; i < filled; i++) {
    // SetFunction moves the button to its slot, so the place where it stood is noted first.
    const Vec3 before = slots_[i].node().localPos();
    slots_[i]->TweenShow(slots_[i]->OrignalPos, isTween);
    slots_[i]->SetFunction((*_functionList)[first + i]);
    if (isTween) slots_[i].node().localPos(before);  // else it is seen in its slot for a frame before it slides there
  }
  // With three filled, slots 3 and 4 slide to slot 2. With none filled each hides at its own
  // place.
  for (int32_t i = filled; i < kSlots; i++)
    slots_[i]->TweenHide(slots_[filled > 0 ? filled - 1 : i]->OrignalPos, isTween);
  for (int32_t i = 0; i < filled; i++) slots_[i]->AddFunctionListener();
  toggleDot_.show(HasNotice());
}

void FunctionNormalView::OnClickBtn(KToggle* toggle, bool isOn) {
  SCRIPTED(OnClickBtn, toggle, isOn);
  showBackdrop(isOn);
  // The page flips from _page; isOn only picks the backdrop.
  turnTo(_page == 0 ? 1 : 0);
  // Slides still under way are stopped before new ones start from where the buttons stand now.
  StopTween();
  UpdateFunctions(true);
}

void FunctionNormalView::OnCheckShowGuide(int32_t funcId) {
  SCRIPTED(OnCheckShowGuide, funcId);
  // Index 7 lies on page 7 / 5 = 1, so the bar turns only if page 0 is showing. The second
  // argument is the state that the toggle will have after the turn.
  for (int32_t i = 0; i < functionCount(); i++)
    if ((*_functionList)[i]->id() == funcId && i / kSlots != _page) return OnClickBtn(toggle_.get(), _page == 0);
}

void FunctionNormalView::OnFunctionOpenEffect(const FunctionRow& function, const FunctionRow& parent, eng::Node* rect) {
  SCRIPTED(OnFunctionOpenEffect, function, parent, rect);
  constexpr Vec3 kBeyondTheLast{130, 0, 0};
  const int32_t index = GetIndex(parent);
  stopShow();
  turnTo(index >= kSlots ? 1 : 0);
  // No tween here: the buttons must stand in their slots before the slides below begin.
  UpdateFunctions(false);
  const int32_t slot = index - _page * kSlots;
  // For index 7 the slot is 2: buttons 2 to 4 each move one place on, the last one 130 beyond its
  // slot, and slot 2 is free for the icon.
  if (needsNewButton(function, parent))
    for (int32_t i = slot; i < kSlots; i++)
      slide(*slots_[i], i + 1 < kSlots ? slots_[i + 1]->OrignalPos : slots_[i]->OrignalPos + kBeyondTheLast);
  // Index 10 would give slot 5, which does not exist, so the icon flies to the last one.
  fly(*rect, slots_[std::min(slot, kSlots - 1)]->OrignalPos);
}

void FunctionNormalView::UpdateNotice(int32_t location) {
  SCRIPTED(UpdateNotice, location);
  if (location == 1) toggleDot_.show(HasNotice());
}

bool FunctionNormalView::HasNotice() const {
  SCRIPTED(HasNotice);
  // Looks at the page that is not showing: from 5 on while page 0 is open, else from 0.
  const int32_t first = _page == 0 ? kSlots : 0;
  return hasNoticeAmong(first, first + kSlots);
}

// ---- Experience

void FunctionNormalView::UpdateExp() {
  SCRIPTED(UpdateExp);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  if (!player) return;  // the panel was loaded ahead
  const auto level = GameData::avatar_level::table[player->level()];
  const int64_t needed = level ? level->next_level_exp() : 0;
  // A level without a row, or one that needs nothing, shows a full bar. Otherwise 300 of 1200
  // gives 0.25; the division is in double, as whole numbers would give 0.
  experience_->Value(needed == 0 ? 1 : float(double(player->exp()) / double(needed)));
  // At 0.25 on a bar 400 wide the glow sits at 100.
  glow_->Position({experience_->Value() * experience_.node().makeRect().width(), 0, 0});
}

}  // namespace ModuleMainUI
