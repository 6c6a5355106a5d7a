/*
 * Lets the player choose an equipment recipe, and then a stack for one of its cells. Neither
 * chooser changes the recipe itself: a click on a part sends out the recipe's id, and a selected
 * stack goes out with the index of the cell that show() was opened for. When no stack fits, a text
 * built from the first accepted piece says what is wanted.
 */
#include "features/forge/synthesis/combineChoosers.h"

#include "core/ExtensionUtil.h"
#include "events/CombineEvents.h"
#include "kernel/Method.h"
#include "tables/equipment/holyScarTables.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

namespace ModuleCombine {

using GameData::item_helper;

DESCRIBE(CombinePartItem, CombineSelectPartView, CombineSelectEquipItem, CombineSelectEquipView)

// ---- The part

void CombinePartItem::Refresh() {
  SCRIPTED(Refresh);
  const auto products = record()->complex();
  name_->text(ExtensionUtil::ToLanguage(record()->tittle()));
  // The first product stands for the recipe; one without products gets icon 0.
  icon_->SetIcon(products->Count() == 0 ? 0 : item_helper::GetIcon(products->keys[0]));
}

void CombinePartItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  // Read before Click(), so that the event does not depend on what record() holds once the click
  // has been handled.
  const int32_t recipe = record()->id();
  Click();
  EventDispatcher::TriggerEvent(CombineEvents::SELECT_EQUIP_PART, recipe);
}

void CombineSelectPartView::SetPart(const Ref<GameData::combine_tabs>& tabs) {
  SCRIPTED(SetPart, tabs);
  // No tab and no recipes come to the same thing: the list is emptied, so no parts of an earlier
  // tab remain.
  const auto recipes = tabs ? GameData::combine_helper::GetEquipsByThirdTab(tabs) : nullptr;
  if (recipes)
    list_->Fill<CombinePartItem>(recipes);
  else
    list_->RemoveAll();
}

// ---- The stack

void CombineSelectEquipItem::Refresh() {
  SCRIPTED(Refresh);
  name_->text(record()->Name());
  cell_->SetItemDataWithBaseItemInfo(record());
}

void CombineSelectEquipView::show(const EquipRecipe& recipe, int32_t index, const Stacks& used) {
  index_ = index;
  // Kept in the order of the rows, because OnSelectedIndexChanged finds the chosen stack by its
  // row index. It has to be replaced together with the list.
  stacks_ = recipe.candidates(used);
  scroll_.show(!stacks_.empty());
  empty_.show(stacks_.empty());
  emptyHint_.show(stacks_.empty());
  if (stacks_.empty()) empty_->text(emptyText(recipe));
  list_->Fill<CombineSelectEquipItem>(stacks_);
  Visible(true);
}

std::string CombineSelectEquipView::emptyText(const EquipRecipe& recipe) const {
  using Params = GameData::global_params_helper;
  constexpr int32_t kSeal = 19879, kHolyScar = 72598, kEquip = 19024, kStars = 20069;
  // Only the first piece is described, even if the recipe accepts several.
  const auto ids = recipe.pieces();
  if (ids.empty()) return "";
  if (item_helper::IsSeal(ids[0])) return ExtensionUtil::ToLanguage(kSeal);
  const auto describe = [](int32_t text, int32_t quality, int32_t star, int32_t stairs) {
    // The star texts must have consecutive ids from kStars on: 3 stars use text 20072.
    return ExtensionUtil::ToLanguage(text, Params::GetQualityName(quality), ExtensionUtil::ToLanguage(kStars + star),
                                     Params::GetStairName(stairs));
  };
  // A holy scar without a row in its table falls through to the equipment check below, and the
  // text stays empty if that finds nothing either.
  if (item_helper::IsHolyScar(ids[0]))
    if (const auto row = GameData::item_holyscar::table[ids[0]])
      return describe(kHolyScar, row->quality(), row->star(), row->stairs());
  const auto row = item_helper::IsEquip(ids[0]) ? item_helper::GetEquipConfig(ids[0]) : nullptr;
  return row ? describe(kEquip, row->quality(), row->equ_star(), row->stairs()) : "";
}

void CombineSelectEquipView::OnClose() {
  SCRIPTED(OnClose);
  Visible(false);
}

void CombineSelectEquipView::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  // index_ is the cell being filled, index the row in the list. The chooser is not hidden here;
  // OnClose does that.
  EventDispatcher::TriggerEvent(CombineEvents::PUT_ON, index_, stacks_.at(index));
}

}  // namespace ModuleCombine
