/*
 * Runs the bars under a recipe. For items, buttons and keypad all end in choose(), which clamps
 * the count, refreshes buttons, text and cost, and tells the listeners; the limit must be worked
 * out before it is called. For runes, UpdateLevel redraws the requirements when a recipe is set or
 * the player's level changes. A click on the combine button is checked here and then passed on as
 * an event.
 */
#include "features/forge/synthesis/combineBars.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/kit/eventRows.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCombine {

using GameData::combine_helper;

DESCRIBE(CombineItemView, CombineRuneView, CombineEquipView)
OPEN_EVENT(CombineItemView, onNumChange);
OPEN_EVENT(CombineItemView, onClickCombine);
OPEN_EVENT(CombineRuneView, onClickCombine);
OPEN_EVENT(CombineEquipView, onClickAdd);
OPEN_EVENT(CombineEquipView, onClickCombine);

// ---- Items

void CombineItemView::SetInfo(const Ref<GameData::combine_items>& combineItem) {
  SCRIPTED(SetInfo, combineItem);
  items = combineItem;
  // Has to come before choose(), which clamps to it: with too few materials the starting count of
  // 1 becomes 0.
  maxCount_ = GetMaxCount();
  const auto extra = items->ext_cost();
  for (const auto part : {&costTitle_.node(), &costIcon_.node(), &cost_.node()}) part->active(extra->Count() > 0);
  // Only the last extra cost has an icon and a figure, though GetMaxCount weighs them all.
  if (extra->Count() > 0) costIcon_->SetIcon(GameData::item_helper::GetIcon(extra->keys[extra->Count() - 1]));
  choose(1);
}

// Needs a recipe from SetInfo, since GetMaxCount reads it unchecked. A count of 0 rises to 1 as
// soon as the materials allow it, and a count above the new limit drops to it.
void CombineItemView::countAnew() {
  const int64_t before = count_;
  const std::string typed = input_->text();
  maxCount_ = GetMaxCount();
  choose(std::max<int64_t>(count_, 1));
  // choose() has just overwritten the field. With an unchanged count the half-typed number is put
  // back; if the limit fell from 5 to 3 and 5 was chosen, the field shows 3 instead.
  if (count_ == before) input_->text(typed);  // the keypad may be open over it
}

// A need of 0 limits nothing.
int64_t CombineItemView::GetMaxCount() const {
  SCRIPTED(GetMaxCount);
  // Also the answer when nothing limits the count, so that a chosen count always fits the int32_t
  // that OnClickCombine sends.
  int64_t most = INT32_MAX;
  for (const Ref<IntIntDictionary>& needs : {items->materials(), items->base_items(), items->ext_cost()})
    for (const auto& [id, count] : *needs)
      if (count > 0) most = std::min(most, combine_helper::GetMaterialCount(id) / count);
  return most;
}

// The listeners are told even when the count has not changed. The minus button stops at 1; 0 is
// reached through the keypad or for want of materials.
void CombineItemView::choose(int64_t count) {
  count_ = std::clamp<int64_t>(count, 0, maxCount_);
  setUsable(*minus_, count_ > 1);
  setUsable(*plus_, count_ < maxCount_);
  setUsable(*most_, count_ < maxCount_);
  input_->text(toText(count_));
  UpdateCost();
  onNumChange.Invoke(count_);
}

void CombineItemView::UpdateCost() {
  SCRIPTED(UpdateCost);
  constexpr int32_t kEnough = 19001, kShort = 19002;
  if (!items) return;
  const auto extra = items->ext_cost();
  if (extra->Count() == 0) return;
  const size_t last = extra->Count() - 1;
  const int64_t owned = BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(extra->keys[last]);
  // At a count of 0 the price of one is shown: a cost of 50 reads 50 for 0 or 1, and 150 for 3.
  const int64_t total = extra->values[last] * std::max<int64_t>(count_, 1);
  cost_->text(ExtensionUtil::ToLanguage(owned >= total ? kEnough : kShort, owned, total));
}

void CombineItemView::OnClickMinus() {
  SCRIPTED(OnClickMinus);
  choose(count_ - 1);
}
void CombineItemView::OnClickAdd() {
  SCRIPTED(OnClickAdd);
  choose(count_ + 1);
}
void CombineItemView::OnClickMax() {
  SCRIPTED(OnClickMax);
  choose(maxCount_);
}

void CombineItemView::OnClickCombine() {
  SCRIPTED(OnClickCombine);
  constexpr int32_t kTooFew = 19000;
  if (count_ < 1) return TessikUtils::FloatTips(kTooFew);
  onClickCombine.Invoke(int32_t(count_));
}

void CombineItemView::OnClickNumInputBtn() {
  SCRIPTED(OnClickNumInputBtn);
  openNumberPad(pad_.node(), bind(this, &CombineItemView::UpdateInputValue),
                bind(this, &CombineItemView::ConfirmInputValue));
}

// While the player types only the text follows; count_, the cost and the listeners wait for
// ConfirmInputValue.
void CombineItemView::UpdateInputValue(double inputValue) {
  SCRIPTED(UpdateInputValue, inputValue);
  input_->text(toText(std::clamp(inputValue, 0.0, double(maxCount_))));
}

void CombineItemView::ConfirmInputValue(double inputValue) {
  SCRIPTED(ConfirmInputValue, inputValue);
  // Clamped while still a double, so that a huge entry is cut to the limit before it is converted
  // to an integer.
  choose(trunc64(std::clamp(inputValue, 0.0, double(maxCount_))));
}

// ---- Runes

void CombineRuneView::OnCreate() {
  // The original places are kept because UpdateLevel moves both labels from them; adding to the
  // current position would shift them further with each call.
  titleAt_ = title_.node().localPos();
  levelAt_ = level_.node().localPos() + Vec3(0, 2, 0);
}

void CombineRuneView::OnEnable() { watchPlayer(*this, "level", bind(this, &CombineRuneView::UpdateLevel)); }

void CombineRuneView::SetInfo(const Ref<GameData::combine_rune>& combineRune) {
  SCRIPTED(SetInfo, combineRune);
  rune = combineRune;
  UpdateLevel();
}

void CombineRuneView::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  constexpr int32_t kTower = 19026, kTooLow = 19019;
  // The player's level may change before a recipe has been set.
  if (!rune) return;
  const int32_t floor = combine_helper::GetCombineRuneTowerUnlockLevel(rune);
  towerHint_.show(floor > 0);
  if (floor > 0) towerHint_->text(ExtensionUtil::ToLanguage(kTower, floor));
  // Without the tower hint the title and level move up by 25.
  const Vec3 raised(0, floor > 0 ? 0 : 25, 0);
  title_.node().localPos(titleAt_ + raised);
  level_.node().localPos(levelAt_ + raised);
  level_->text(PlayerAvatar::Player()->level() < rune->level_need()
                   ? ExtensionUtil::ToLanguage(kTooLow, rune->level_need())
                   : toText(rune->level_need()));
}

void CombineRuneView::OnClickCombine() {
  SCRIPTED(OnClickCombine);
  constexpr int32_t kTowerFirst = 19027;
  if (!rune) return;
  // A floor above 0 means that the tower still bars this rune, so the click only brings up a tip.
  // The level is not checked here.
  if (const int32_t floor = combine_helper::GetCombineRuneTowerUnlockLevel(rune); floor > 0)
    TessikUtils::FloatTips(kTowerFirst, floor);
  else
    onClickCombine.Invoke();
}

// ---- Equipment

void CombineEquipView::SetInfo(const Ref<GameData::combine_equips>& equips) { SCRIPTED(SetInfo, equips); }

}  // namespace ModuleCombine
