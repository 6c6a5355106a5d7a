/*
 * Shows the suit tab: sub-tabs choose a suit level, a strip lists the worn pieces by their state
 * for it, and the main part shows the cost and bonuses of the chosen piece. ShowViewByIndex turns
 * a tab into a level and refreshes the strip, whose choice reaches SuitMainView through
 * EquipSelectChanged. The state is worked out once per row by SuitData and travels in an
 * EquipSuitWrapper, so strip and main part agree. Several tests rely on the numeric order of
 * EquipSuitState.
 */
#include "features/forge/SuitView.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "events/BagEvents.h"
#include "features/forge/EquipManager.h"
#include "features/forge/forgeRules.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleForge {

using GameData::equip_suit_helper;
using GameData::equip_suit_scroll_helper;
using GameData::global_params_helper;

DESCRIBE(SuitListItem, SuitListView, SuitMainView, SuitView)

// ---- The pieces

void SuitListItem::OnEnable() { listen(BagEvents::ModifyItem, &SuitListItem::OnModifyItemRsep); }
void SuitListItem::OnModifyItemRsep(int32_t bagType, uint32_t cell) { SCRIPTED(OnModifyItemRsep, bagType, cell); }

void SuitListItem::Refresh() {
  SCRIPTED(Refresh);
  showPiece(piece(), piece()->ColorName());
  state_->text(stateText());
}

bool SuitListItem::hasRedPoint() const { return state() == EquipSuitState::RedPoint; }

std::string SuitListItem::stateText() const {
  constexpr int32_t kFinished = 24066, kNext = 24067, kQuality = 24068, kStairs = 24069, kLevel = 24070;
  if (state() == EquipSuitState::Finished) return ExtensionUtil::ToLanguage(kFinished, piece()->SuitPrefixName());
  if (state() == EquipSuitState::LockedByLevel) return ExtensionUtil::ToLanguage(kLevel);
  const int32_t stairs = global_params_helper::GetSuitStairLimit();
  // Looks one level above what the piece has, which need not be the level chosen in the tabs.
  const int32_t scroll = piece()->SuitTypeDict()->entries.get(piece()->SuitLevel() + 1);
  const int32_t next = scroll == 0 ? 0 : equip_suit_scroll_helper::GetSuitId(scroll);
  // Of the states left, CanUpgrade and RedPoint name the suit that comes next; Locked goes on to
  // say what is missing.
  if (state() != EquipSuitState::Locked)
    return ExtensionUtil::ToLanguage(kNext, next == 0 ? "" : equip_suit_helper::GetSuitPrefixName(next));
  // Stairs are named first, and quality with stars only once the stairs suffice.
  if (piece()->Stairs() < stairs || next == 0) return ExtensionUtil::ToLanguage(kStairs, stairs);
  return ExtensionUtil::ToLanguage(
      kQuality, global_params_helper::GetEquipQualityName(equip_suit_helper::GetSuitQualityNeed(next)),
      equip_suit_helper::GetSuitStarNeed(next));
}

SuitListView::SuitListView() : WornStrip(PanelName::SuitPanel, 200056, SuitListItem::classType()) {}

void SuitListView::RefreshList(int32_t targetLevel) {
  SCRIPTED(RefreshList, targetLevel);
  // Has to be set before the refresh, because recordOf reads it for each row.
  curSuitLevelIndex = targetLevel;
  WornStrip::RefreshList();
}

Value SuitListView::recordOf(const Piece& piece) const {
  const auto row = make<EquipSuitWrapper>();
  row->state = ofPlayer<SuitData>()->GetSuitState(piece, curSuitLevelIndex);
  row->itemInfo = piece;
  return row;
}

WornStrip::Records SuitListView::records() {
  Records rows;
  for (const auto& piece : wornEquipment())
    if (piece->CanSuit()) rows.push_back(recordOf(piece));
  // The negated state puts the highest first: RedPoint (4), CanUpgrade (3), Finished (2), Locked
  // (1), LockedByLevel (0). Within a state SubType decides.
  std::ranges::stable_sort(rows, {}, [](const Value& row) {
    const auto wrapper = row.to<Ref<EquipSuitWrapper>>();
    return std::pair(-wrapper->state, wrapper->itemInfo->SubType());
  });
  return rows;
}

// ---- The making

void SuitMainView::OnCreate() {
  piece_->SetStrenLevelTextAnchor(int32_t(TextAlignment::MiddleRight));
  tips_.show(false);
  for (const Bonus& bonus : bonuses_) bonus.attributes->spacing(1.2f);
}

void SuitMainView::SetItem(const Ref<EquipSuitWrapper>& wrapper, int32_t index) {
  SCRIPTED(SetItem, wrapper, index);
  // This is the suit level, 1 or 2, and not the place of the tab; scroll() uses it as a key.
  toggleindex = index;
  equipItemInfo = wrapper ? wrapper->itemInfo : nullptr;
  // Without a piece the state is Locked, which hides the block and the button and leaves the cost
  // cells empty.
  state = wrapper ? wrapper->state : EquipSuitState::Locked;
  RefreshContent();
}

int32_t SuitMainView::scroll() const {
  return equipItemInfo ? equipItemInfo->SuitTypeDict()->entries.get(toggleindex) : 0;
}

void SuitMainView::RefreshContent() {
  SCRIPTED(RefreshContent);
  piece_->SetItemDataWithBaseItemInfo(equipItemInfo);
  name_->text(equipItemInfo ? equipItemInfo->ColorName() : "");
  finished_.show(state == EquipSuitState::Finished);
  RefreshCostItem();
  RefreshSuitAttr();
}

void SuitMainView::RefreshCostItem() {
  SCRIPTED(RefreshCostItem);
  // Only CanUpgrade and RedPoint show a cost; the lower states get an empty dictionary, so each
  // cell below is cleared and locked.
  const auto materials = state >= EquipSuitState::CanUpgrade ? equip_suit_scroll_helper::GetSuitMaterialsDict(scroll())
                                                             : make<ById<int32_t>>();
  const auto ids = materials->keys();
  // Runs over the cells and not the materials, so unused cells lose what an earlier piece left;
  // materials beyond the last cell aren't shown.
  for (size_t i = 0; i < std::size(costs_); i++) {
    const bool isNeeded = i < ids.size();
    costs_[i].lock.show(!isNeeded);
    if (!isNeeded) {
      costs_[i].cell->Clear();
      continue;
    }
    const int32_t item = ids[i].to<int32_t>();
    costs_[i].cell->SetItemDataWithGrey(item, GameData::item_helper::GetMyMoneyCountByItemId(item),
                                        materials->entries[item]);
  }
}

void SuitMainView::RefreshSuitAttr() {
  SCRIPTED(RefreshSuitAttr);
  constexpr int32_t kWorn = 24063, kPieces = 24071;
  // LockedByLevel passes when the piece has a scroll: its suit can be seen although the button is
  // of no use yet. Without a scroll there is no suit to look up.
  const bool isKnown = state != EquipSuitState::Locked && scroll() != 0;
  block_.show(isKnown);
  make_.show(isKnown);
  if (!isKnown) return;
  // Finished and LockedByLevel lie below CanUpgrade, so there the button is shown but can't be
  // used.
  setUsable(*make_, state >= EquipSuitState::CanUpgrade);

  const int32_t suit = equip_suit_scroll_helper::GetSuitId(scroll());
  const int32_t worn = equip_suit_helper::GetEquipedSuitPartCount(suit);
  suitName_->text(equip_suit_helper::GetSuitName(suit) + " " +
                  ExtensionUtil::ToLanguage(kWorn, fmt("{0}/{1}", worn, equip_suit_helper::GetSuitCount(suit))));
  // A suit may have fewer bonuses than there are places, so all are emptied before the loop fills
  // some.
  for (const Bonus& bonus : bonuses_)
    for (const Found label : {bonus.count.get(), bonus.attributes.get()}) label->text("");
  size_t i = 0;
  for (const auto effects = equip_suit_helper::GetSuitEffectDict(suit); const auto& [pieces, effect] : *effects) {
    // Keeps the index within bonuses_ when a suit has more effects than places.
    if (i == std::size(bonuses_)) break;
    const std::string text = join(GameData::attri_effect_helper::GetAttributeDescList(effect, "{0}+{1}")->items, "\n");
    // Each bonus is judged by itself: with 3 pieces worn, one for 2 pieces counts as met and one
    // for 5 doesn't.
    const int32_t colour = worn >= pieces ? ColorDefine::COLOR_ID_SUIT_MEET : ColorDefine::COLOR_ID_SUIT_NOT_MEET;
    bonuses_[i].attributes->text(ColorDefine::GetColorHtmlStringByColorId(colour, text));
    bonuses_[i++].count->text(ExtensionUtil::ToLanguage(kPieces, pieces));
  }
}

void SuitMainView::OnClickUpgrade() {
  SCRIPTED(OnClickUpgrade);
  // Only sends the request; the shown state changes when a new wrapper comes through SetItem.
  if (equipItemInfo) EquipManager::Instance()->RequestSuitUpgrade(equipItemInfo->GridPosition(), equipItemInfo->Id());
}

// ---- The whole

void SuitView::RefreshIndexList() {
  SCRIPTED(RefreshIndexList);
  const auto all = GameData::function_helper::GetTabList(SuitData::SUIT_ID, true);
  if (all) tabs_->Fill<SubToggleTypeOptionItem>(GameData::function_helper::GetOpenedFunction(all, false));
}

void SuitView::ShowViewByIndex(int32_t index) {
  SCRIPTED(ShowViewByIndex, index);
  const auto tabs = tabs_->Items<SubToggleTypeOptionItem>();
  if (tabs.empty()) return;
  // An index outside the tabs falls back to the first; -1 becomes a huge size_t and so falls back
  // too.
  const size_t chosen = size_t(index) < tabs.size() ? size_t(index) : 0;
  tabs_->SelectedIndex(int32_t(chosen));
  // The level comes from the tab's function id, because the tabs hold only opened functions and a
  // place says nothing certain: with 109 alone open, tab 0 means level 2.
  suitLevel_ = tabs[chosen]->record()->id() == SuitData::GOD_INDEX ? 2 : 1;
  // Comes after suitLevel_ is set, since EquipSelectChanged hands that level on with the chosen
  // piece.
  pieces_->RefreshList(suitLevel_);
}

void SuitView::EquipSelectChanged(const Ref<EquipSuitWrapper>& wrapper) {
  SCRIPTED(EquipSelectChanged, wrapper);
  main_->SetItem(wrapper, suitLevel_);
}

}  // namespace ModuleForge
