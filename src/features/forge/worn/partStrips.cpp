/*
 * Orders the two strips of worn parts, for enchanting and for the cast soul, and draws their rows.
 * PartStripItem does what both rows share: it turns state() into cell, lock and opening mark,
 * leaves the texts to showState(), and sends a tap to refusal() or open(). The strips supply
 * records, a first choice and a level test, which WornStrip uses when it fills the list or
 * chooses.
 */
#include "features/forge/worn/partStrips.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "events/BagEvents.h"
#include "features/forge/CastSoulManager.h"
#include "features/forge/EnchantManager.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/item/enchantHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleForge {

using GameData::global_params_helper;

DESCRIBE(PartStripItem, EnchantListViewItem, EnchantListView, SoulListItem, SoulListView)

void PartStripItem::Refresh() {
  SCRIPTED(Refresh);
  const int32_t now = state();
  const auto place = Data().to<Ref<WornPlace>>();
  // The cell stays empty until the part is unlocked, but the name is shown before that. A place
  // without a piece is named after its position.
  showPiece(now == EquipEnchantState::Unlocked ? piece() : nullptr,
            piece() ? piece()->ColorName() : global_params_helper::GetEquipTypeName(place->Position));
  // Relies on the order of the state values: whatever lies below CanUnlocked counts as closed.
  // OnPointerClick() uses the same limit.
  locked_.show(now < EquipEnchantState::CanUnlocked);
  openable_.show(now == EquipEnchantState::CanUnlocked);
  showState(now);
}

void PartStripItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  const int32_t now = state();
  if (now < EquipEnchantState::CanUnlocked) TessikUtils::FloatTips(refusal(now));
  if (now == EquipEnchantState::CanUnlocked) open();
  // Runs in every state, also after a refusal or a request to open, so the tap still counts as a
  // click on the row.
  Click();
}

// ---- Enchanting

void EnchantListViewItem::OnEnable() { listen(BagEvents::ModifyItem, &EnchantListViewItem::OnModifyItemRsep); }
void EnchantListViewItem::OnModifyItemRsep(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnModifyItemRsep, bagType, cell);
}

bool EnchantListViewItem::hasRedPoint() const {
  const auto data = ofPlayer<StrengthenData>();
  // Places without a piece get here too, so both checks are handed an empty piece for them.
  return state() == EquipEnchantState::CanUnlocked || data->IsFirstSlotCanUnlock(piece()) ||
         data->CanEnchantUpgrade(piece());
}

void EnchantListViewItem::showState(int32_t state) {
  constexpr int32_t kNoPiece = 21617, kLevelNeeded = 21620, kLines = 21610;
  // Has to be tested first, because the other branches read piece(). A part that can be opened
  // shows its number of lines just like an open one.
  if (state == EquipEnchantState::NotEquiped)
    state_->text(ExtensionUtil::ToLanguage(kNoPiece));
  else if (state == EquipEnchantState::Locked)
    state_->text(
        ExtensionUtil::ToLanguage(kLevelNeeded, GameData::enchant_data_helper::GetPartUnlockLevel(piece()->SubType())));
  else
    state_->text(ExtensionUtil::ToLanguage(kLines, int32_t(piece()->EnchantList().size())));
}

// Only sends the request. The row keeps its look until it is refreshed with a new state.
void EnchantListViewItem::open() { EnchantManager::Instance()->RequestUnlockPart(piece()->SubType()); }

// The panel given here is the one WornStrip tests: while it isn't showing, changes to the bag or
// the player are ignored, and OnEnable() fills the strip anew.
EnchantListView::EnchantListView() : WornStrip(PanelName::StrengthenPanel, 17113, EnchantListViewItem::classType()) {}

// Those that are open come first, then those that can be opened.
WornStrip::Records EnchantListView::records() {
  auto places = wornPlaces<EnChantEquipWrapper>(global_params_helper::EnchantPositionList()->items);
  std::ranges::stable_sort(places, {}, [](const auto& place) {
    const Piece piece = place->piece();
    const bool isOpen = piece && piece->EnchantPartOpened() != 0;
    // Compared from left to right, with false before true. An open piece at position 5 gives (0,
    // 0, 0, 5), and an empty place at 1 gives (1, 1, 0, 1) and comes after it. Among unopened
    // pieces the negated state puts the higher state first; position settles the rest.
    return std::tuple(!piece, !isOpen, piece && !isOpen ? -piece->EnchantState() : 0, place->Position);
  });
  return {places.begin(), places.end()};
}

// Picks the piece with the lowest score, the first of them on a tie. Empty places count as
// INT32_MAX, so they don't win against a lower score. An empty strip gives 0, which is no valid
// index; SelectFirstEquip() tests for that before it calls.
int32_t EnchantListView::firstChoice() {
  const auto items = this->items();
  const auto lowest = std::ranges::min_element(items, {}, [](const WornStripItem* item) {
    return item->piece() ? ofPlayer<StrengthenData>()->GetEnchantScore(item->piece()) : INT32_MAX;
  });
  return int32_t(lowest - items.begin());
}

bool EnchantListView::accepts(const Piece& piece) const {
  // Asks for the level alone, so a part that is not opened yet can be chosen too. `piece` must not
  // be empty; WornStrip tests that before it calls.
  return PlayerAvatar::Player()->level() >= GameData::enchant_data_helper::GetPartUnlockLevel(piece->SubType());
}

// ---- Cast soul

bool SoulListItem::hasRedPoint() const {
  const int32_t now = state();
  // Until the part is unlocked, the dot only says that it can be opened; upgrades count after
  // that.
  if (now != SoulState::Unlocked) return now == SoulState::CanUnlocked;
  return callOn<bool>(newScriptObject("LuaOrnamentDataManager"), "S_CheckOrnamentInlayPartsNotice", piece()) ||
         ofPlayer<StrengthenData>()->CanSoulLevelUp(piece()) || ofPlayer<StrengthenData>()->CanSoulStairUp(piece());
}

void SoulListItem::showState(int32_t state) {
  constexpr int32_t kNoPiece = 67551, kLevelNeeded = 67552, kOpenable = 67553, kLevel = 67509, kStair = 67534;
  // Level and stair are filled only for an open part, the hint only for one that isn't, so they
  // don't appear together.
  const bool isOpen = state == SoulState::Unlocked;
  level_->text(isOpen ? ExtensionUtil::ToLanguage(kLevel, piece()->SoulLevel()) : "");
  stair_->text(isOpen ? ExtensionUtil::ToLanguage(kStair, piece()->SoulStair()) : "");
  if (state == SoulState::NotEquiped)
    hint_->text(
        ColorDefine::GetColorHtmlStringByColorId(ColorDefine::COLOR_ID_WHITE, ExtensionUtil::ToLanguage(kNoPiece)));
  else if (state == SoulState::Locked)
    hint_->text(
        ExtensionUtil::ToLanguage(kLevelNeeded, global_params_helper::GetSoulUnlockLevelByPart(piece()->SubType())));
  else
    hint_->text(isOpen ? "" : ExtensionUtil::ToLanguage(kOpenable));
}

void SoulListItem::open() { CastSoulManager::Instance()->RequestUnlockPart(piece()->SubType()); }

SoulListView::SoulListView() : WornStrip(PanelName::StrengthenPanel, 67512, SoulListItem::classType()) {}

WornStrip::Records SoulListView::records() {
  auto places = wornPlaces<SoulEquipWrapper>(global_params_helper::GetSoulPartList()->items);
  std::ranges::stable_sort(places, {}, [](const auto& place) {
    const Piece piece = place->piece();
    // Unlike in the enchanting strip, unopened pieces are not sorted by state. An opened piece at
    // position 7 gives (0, 0, 7), an unopened one at 2 gives (0, 1, 2) and an empty place at 1
    // gives (1, 1, 1), so they appear in that order. Testing !piece first keeps SoulOpened() from
    // being called on an empty one.
    return std::tuple(!piece, !piece || piece->SoulOpened() == 0, place->Position);
  });
  return {places.begin(), places.end()};
}

int32_t SoulListView::firstChoice() {
  // Chooses the first part that can be raised. If there is none, firstItem() returns 0, the head
  // of the order made by records().
  return firstItem([](const WornStripItem* item) {
    return ofPlayer<StrengthenData>()->CanSoulStairUp(item->piece()) ||
           ofPlayer<StrengthenData>()->CanSoulLevelUp(item->piece());
  });
}

bool SoulListView::accepts(const Piece& piece) const {
  // The same level appears in the hint of a locked part, so text and refusal agree.
  return PlayerAvatar::Player()->level() >= global_params_helper::GetSoulUnlockLevelByPart(piece->SubType());
}

}  // namespace ModuleForge
