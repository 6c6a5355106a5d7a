/*
 * Decides when the forge shows its red dots and what can be done with a piece in strengthening,
 * enchanting and cast soul. CheckNotice runs one check for each of the three, keeps the results in
 * flags, passes them to FunctionData and announces them by an event. The checks go over the worn
 * pieces and ask the small questions about a single piece, which views such as SoulMiddleView ask
 * too. Those questions change nothing and answer no for a null piece.
 */
#include "features/forge/StrengthenData.h"

#include "events/ForgeEvent.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/forge/forgeRules.h"
#include "features/forge/worn/wornPieces.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/item/enchantHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/GuideData.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

using GameData::cast_soul_stair_helper;
using GameData::enchant_data_helper;
using GameData::global_params_helper;

DESCRIBE(StrengthenData)

bool StrengthenData::CheckNotice() {
  SCRIPTED(CheckNotice);
  // Each check runs and is stored on its own before anything is combined. Joining the calls with
  // || would stop at the first true and leave the later flags stale for UpdateFunctionNotice.
  IsStrengthenNoticeShow = CheckStrenthenNotice();
  IsEnchantNoticeShow = CheckEnchantNotice();
  IsSoulNoticeShow = CheckSoulNotice();
  UpdateFunctionNotice();
  return IsStrengthenNoticeShow || IsEnchantNoticeShow || IsSoulNoticeShow;
}

void StrengthenData::UpdateFunctionNotice() {
  SCRIPTED(UpdateFunctionNotice);
  const std::pair<int32_t, bool> notices[] = {{STRENGTHEN_FUNCTION_ID, IsStrengthenNoticeShow},
                                              {ENCHANT_FUNCTION_ID, IsEnchantNoticeShow},
                                              {SOUL_FUNCTION_ID, IsSoulNoticeShow}};
  // A function without a table row is passed over, as its tab is not known.
  for (const auto& [id, isShown] : notices)
    if (const auto row = GameData::function_helper::GetFunction(id))
      ofPlayer<FunctionData>()->UpdateFunctionSubIndexNotice(PARENT_ID, row->tab(), isShown);
  // Comes after the loop, so that listeners find the new state of all the tabs.
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_UpdateToggleRedPoint);
}

bool StrengthenData::IsStrengthenOpen() const {
  SCRIPTED(IsStrengthenOpen);
  return GameData::isOpen(STRENGTHEN_FUNCTION_ID);
}
bool StrengthenData::IsEnchantOpen() const {
  SCRIPTED(IsEnchantOpen);
  return GameData::isOpen(ENCHANT_FUNCTION_ID);
}
bool StrengthenData::IsCastSoulOpen() const {
  SCRIPTED(IsCastSoulOpen);
  return GameData::isOpen(SOUL_FUNCTION_ID);
}

// ---- Strengthening

bool StrengthenData::CheckStrenthenNotice() const {
  SCRIPTED(CheckStrenthenNotice);
  return global_params_helper::CheckCanShowStrenthenNotice() && IsStrengthenOpen() &&
         std::ranges::any_of(wornEquipment(), [this](const Piece& piece) { return CanStrengthen(piece); });
}

bool StrengthenData::CanStrengthen(const Piece& item) const {
  SCRIPTED(CanStrengthen, item);
  // A piece at its highest level stops here, before a cost is looked up for it.
  if (!item || item->StrengthenLevel() >= item->StrengthenMax()) return false;
  const auto cost = GameData::strengthen_helper::GetStrengthenNeedMaterial(item->SubType(), item->StrengthenLevel());
  // Each material has to be owned in full. An empty list passes, so a level that costs nothing
  // counts as possible.
  return std::ranges::all_of(cost->items,
                             [](const auto& material) { return ownsMaterial(material->Id(), material->StackCount()); });
}

// ---- Enchanting

bool StrengthenData::CheckEnchantNotice() const {
  SCRIPTED(CheckEnchantNotice);
  if (!IsEnchantOpen()) return false;
  const bool isAnyEnchanted =
      std::ranges::any_of(wornEquipment(), [](const Piece& piece) { return !piece->EnchantList().empty(); });
  // The player carries the number of free rolls already used: with 3 granted and 2 used, 1 is
  // left.
  const int32_t freeTimes = global_params_helper::GetEnchantFreeCount() - PlayerAvatar::Player()->enchant_free_count();
  // A free roll is worth a dot when some piece has lines and not all such pieces have the score
  // for their next stair.
  if (isAnyEnchanted && freeTimes >= 1 && !IsUnlockedEquipsMeetSore()) return true;
  return std::ranges::any_of(std::vector(GetEnchantEquipList()->items), [this](const auto& place) {
    // Can be null for a place with nothing worn; the three questions below accept that.
    const Piece piece = place->piece();
    return GetEnchantState(piece) == EquipEnchantState::CanUnlocked || IsFirstSlotCanUnlock(piece) ||
           CanEnchantUpgrade(piece);
  });
}

bool StrengthenData::IsUnlockedEquipsMeetSore() const {
  SCRIPTED(IsUnlockedEquipsMeetSore);
  return std::ranges::all_of(wornEquipment(), [this](const Piece& piece) {
    // Pieces without lines are passed over, so the answer is also true when nothing is enchanted.
    // CheckEnchantNotice therefore tests isAnyEnchanted separately.
    return piece->EnchantList().empty() || IsEnchantScoreMeet(piece);
  });
}

bool StrengthenData::IsEnchantScoreMeet(const Piece& item) const {
  SCRIPTED(IsEnchantScoreMeet, item);
  // 0 stands for no requirement to meet, be it for want of a piece or of a next stair, and gives
  // false. Without that test any score would be enough.
  const int32_t needed = item ? enchant_data_helper::GetNextLevelScore(item->SubType(), item->EnchantStair()) : 0;
  return needed != 0 && GetEnchantScore(item) >= needed;
}

bool StrengthenData::IsEnchantStairMeet(const Piece& item) const {
  SCRIPTED(IsEnchantStairMeet, item);
  // Follows the same rule as the score: 0 gives false, so CanEnchantUpgrade needs a real next
  // stair on both counts.
  const int32_t needed = item ? enchant_data_helper::GetNextLevelEquipStair(item->SubType(), item->EnchantStair()) : 0;
  return needed != 0 && item->Stairs() >= needed;
}

bool StrengthenData::CanEnchantUpgrade(const Piece& item) const {
  SCRIPTED(CanEnchantUpgrade, item);
  return IsEnchantScoreMeet(item) && IsEnchantStairMeet(item);
}

// What a line scores between its lowest and its highest grade, by where its value lies in its range.
static int32_t scoreOf(const PbEnchant& line) {
  const auto row = GameData::enchant_random_helper::GetConfig(int32_t(line.rand_cfg_id));
  // A line whose row is not in the table adds nothing to the score.
  if (!row) return 0;
  const auto values = row->range();
  const auto grades = row->attri_grade_range();
  const float low = (*values)[0], extent = (*values)[1] - low;
  // With a range of 10 to 30 and grades of 100 to 200, a value of 25 lies at 0.75 and scores 175.
  // A value under the range counts as its lowest. A range without extent gives the full grade,
  // which also avoids dividing by zero.
  const float part = extent == 0 ? 1 : std::max(line.rand_value - low, 0.f) / extent;
  return (*grades)[0] + int32_t(part * float((*grades)[1] - (*grades)[0]));
}

int32_t StrengthenData::GetEnchantScore(const Piece& item) const {
  SCRIPTED(GetEnchantScore, item);
  int32_t score = 0;
  if (item)
    for (const auto& line : item->EnchantList()) score += scoreOf(*line);
  return score;
}

int32_t StrengthenData::GetEnchantState(const Piece& item) const {
  SCRIPTED(GetEnchantState, item);
  return item ? item->EnchantState() : EquipEnchantState::NotEquiped;
}

bool StrengthenData::IsFirstSlotCanUnlock(const Piece& item) const {
  SCRIPTED(IsFirstSlotCanUnlock, item);
  constexpr int32_t kFirst = 1;
  // The level is that of the player, compared with what the part of this piece asks for.
  if (!item || PlayerAvatar::Player()->level() < enchant_data_helper::GetPartUnlockLevel(item->SubType())) return false;
  const auto lines = item->EnchantList();
  // Slot ids count from 1, and a line that already holds the first slot means there is nothing
  // left to open.
  if (std::ranges::any_of(lines, [](const auto& line) { return line->slot_id == kFirst; })) return false;
  const auto cost = enchant_data_helper::GetSlotUnlockCostBySlotId(item->SubType(), kFirst);
  // The cost is a pair of item id and amount: {501, 2} asks for two of item 501. Without a cost
  // entry the answer is no.
  return cost && ownsMaterial((*cost)[0], (*cost)[1]);
}

Ref<List<Ref<ModuleForge::EnChantEquipWrapper>>> StrengthenData::GetEnchantEquipList() const {
  SCRIPTED(GetEnchantEquipList);
  using Place = ModuleForge::EnChantEquipWrapper;
  // The places come from the configured list of positions and not from what is worn, so an empty
  // place can be among them.
  return make<List<Ref<Place>>>(ModuleForge::wornPlaces<Place>(global_params_helper::EnchantPositionList()->items));
}

void StrengthenData::ShowEnchantGuide() {
  SCRIPTED(ShowEnchantGuide);
  constexpr int32_t kNone = 0, kForge = 25;
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, kNone);
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, kForge);
  ofPlayer<GuideData>()->fx_func_id = ENCHANT_FUNCTION_ID;
}

// ---- Cast soul. The ornaments on it are the scripts' own.

bool StrengthenData::CheckSoulNotice() const {
  SCRIPTED(CheckSoulNotice);
  if (!IsCastSoulOpen()) return false;
  const auto ornaments = scriptData("S_GetLuaOrnamentDataManager");
  // Asked before the pieces, since ornaments can call for a dot of their own whatever the pieces
  // allow.
  if (callOn<bool>(ornaments, "S_CheckOrnamentCastNotice")) return true;
  return std::ranges::any_of(wornEquipment(), [&](const Piece& piece) {
    // The first question concerns pieces whose soul is still closed, the others those where it is
    // open, so one piece cannot satisfy both kinds.
    return CanSoulUnlocked(piece) || CanSoulLevelUp(piece) || CanSoulStairUp(piece) ||
           (piece->IsSoulOpen() && callOn<bool>(ornaments, "S_CheckOrnamentInlayPartsNotice", piece));
  });
}

int32_t StrengthenData::soulState(const Piece& item) const {
  // The order matters: an open soul is reported before the unlock conditions are looked at, and
  // Locked is what remains.
  if (!item) return SoulState::NotEquiped;
  if (item->IsSoulOpen()) return SoulState::Unlocked;
  return CanSoulUnlocked(item) ? SoulState::CanUnlocked : SoulState::Locked;
}

bool StrengthenData::CanSoulUnlocked(const Piece& item) const {
  SCRIPTED(CanSoulUnlocked, item);
  // The player's level alone decides; no material is asked for.
  return item && !item->IsSoulOpen() &&
         PlayerAvatar::Player()->level() >= global_params_helper::GetSoulUnlockLevelByPart(item->SubType());
}

bool StrengthenData::CanSoulLevelUp(const Piece& item) const {
  SCRIPTED(CanSoulLevelUp, item);
  // At the limit of its stair a piece gains no more levels, and CanSoulStairUp takes over.
  if (!item || !item->IsSoulOpen() || item->SoulLevel() >= cast_soul_stair_helper::GetLevelLimitByStair(item))
    return false;
  const auto cost = GameData::cast_soul_level_helper::GetLevelUpCost(item);
  // Unlike in CanStrengthen, an empty cost means no, and the first entry is the one that is
  // compared.
  return cost->Count() > 0 && ownsMaterial(cost->keys[0], cost->values[0]);
}

bool StrengthenData::CanSoulStairUp(const Piece& item) const {
  SCRIPTED(CanSoulStairUp, item);
  // The opposite of CanSoulLevelUp on the level: with a limit of 10, level 9 can be true there and
  // level 10 here. The trial is tested as in SoulMiddleView::OnClickStairUp, so a change to that
  // rule belongs in both places.
  return item && item->IsSoulOpen() &&
         item->SoulStair() < cast_soul_stair_helper::GetStairUpLimitByPart(item->SubType()) &&
         item->SoulLevel() >= cast_soul_stair_helper::GetLevelLimitByStair(item) &&
         ofPlayer<CopyData>()->artisanGodMaxLevel() >= cast_soul_stair_helper::GetStairLevelUpLimit(item);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Strengthen, StrengthenFunction, ofPlayer<StrengthenData>()->CheckNotice())
