/*
 * Puts gear on and takes it off from the tooltip, and offers cast and replace actions for
 * companion gear. The item's type picks the receiver: EquipManager, RuneManager, SealManager or
 * MythManager for native kinds, scripts for ornaments and the gear of pets and mounts. Clicks send
 * requests, raise events, open panels or show a tip; no item is changed here. Putting on equipment
 * can take two steps, because losing a suit has to be confirmed; between them the piece waits in
 * equipInfo.
 */
#include "ui/tips/functions/wearFunctions.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/EventDispatcher.h"
#include "events/ForgeEvent.h"
#include "events/MythEvent.h"
#include "features/forge/EquipManager.h"
#include "features/functions/function_helper.h"
#include "features/pet/MythDataManager.h"
#include "features/pet/MythManager.h"
#include "features/runes/RuneManager.h"
#include "features/seals/SealManager.h"
#include "items/BagData.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "items/kinds/mythEquipment.h"
#include "items/kinds/seals.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/item/suitHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/functions/bagFunctions.h"
#include "ui/tips/toolTipsData.h"
#include "world/player/ofPlayer.h"

namespace ModuleCommonUI {

DESCRIBE(ToolTipsWearFunction, ToolTipsUndressFunction, ToolTipsMythWearFunction, ToolTipsCastPutOnFunction,
         ToolTipsCastTakeOutFunction, ToolTipsReplaceFunction, ToolTipsDischargeFunction, ToolTipsEquipedFunction)

namespace {
Ref<script::ScriptTable> ornamentData() { return scriptData("S_GetLuaOrnamentDataManager"); }
bool isForPetOrMount(int32_t type) { return type == BagItemType::PetEquip || type == BagItemType::RideEquip; }
bool isCompanionGear(int32_t type) {
  return type == BagItemType::MythAnimalsEquip || type == BagItemType::Ornament || isForPetOrMount(type);
}

bool isOnCast(const Ref<BaseItemInfo>& stack) {
  if (stack->Type() == BagItemType::MythAnimalsEquip) return ofPlayer<MythDataManager>()->IsOnCast(stack);
  if (stack->Type() == BagItemType::Ornament) return callOn<bool>(ornamentData(), "S_IsOnCast", stack);
  // Other types count as not on cast, so ToolTipsCastPutOnFunction shows for them and
  // ToolTipsCastTakeOutFunction does not.
  if (!isForPetOrMount(stack->Type())) return false;
  return callOn<bool>(scriptData("S_GetLuaPetDataManager"), "S_IsOnCast", stack);
}

void takeOffBeast(const Ref<MythEquipItemInfo>& piece) {
  constexpr int32_t kQuestionText = 33632;
  const int32_t beast = ofPlayer<MythDataManager>()->BagAnimalId;
  // The animal and the part are copied now, so a confirmation that comes later still acts on the
  // animal current at the click, even if BagAnimalId has changed.
  auto takeOff = [beast, part = piece->SubType()] { MythManager::Instance()->TakeOffEquipReq(beast, part); };
  if (ofPlayer<MythDataManager>()->IsAnimalInAssist(beast))
    askIfSure({.text = kQuestionText, .onSure = takeOff});
  else
    takeOff();
}
}  // namespace

Ref<EquipItemInfo> wornInPlaceOf(const EquipItemInfo& piece) {
  // The subtype of a piece serves as its position in the equip bag. An empty place gives null,
  // which keepsSuit accepts.
  return cast<EquipItemInfo>(BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(piece.SubType()));
}

bool keepsSuit(const EquipItemInfo& piece, const Ref<EquipItemInfo>& worn) {
  // Nothing worn, or a worn piece without a suit level, means there is no suit to lose.
  if (!worn || worn->SuitLevel() == 0) return true;
  // Held in a variable because a range-for over a dereferenced temporary does not keep its owner
  // alive before C++23.
  const auto scrolls = piece.SuitTypeDict();
  // The piece must accept the worn piece's scroll and also reach the star and quality its suit
  // needs. With needs of 2 stars and quality 5, a piece of 3 stars and quality 4 fails.
  for (const auto& scroll : *scrolls)
    if (scroll.value == worn->SuitScrollId())
      return piece.StarLevel() >= GameData::equip_suit_helper::GetSuitStarNeed(worn->SuitId()) &&
             piece.Quality() >= GameData::equip_suit_helper::GetSuitQualityNeed(worn->SuitId());
  return false;
}

bool ToolTipsWearFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const auto stack = tip->BaseItemInfo;
  // Seals are settled first, by subtype alone; the expiry and heart lock tests below apply to
  // equipment.
  if (const auto seal = cast<SealItemInfo>(stack)) return seal->SubType() != kSealWithoutSlot;
  return stack->Type() == BagItemType::Equip && !isSpareHeartLock(stack) && !hasExpired(*stack);
}

void ToolTipsWearFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kNoteText = 8034, kQuestionText = 24072;
  // Equipment tooltips take the path with the suit check; a seal is requested directly. Any other
  // tooltip falls through without effect.
  if (const auto equipTip = cast<EquipToolTipsDataWrapper>(tip)) {
    // Stored in the object because OnSureWear, called later by the dialog, gets no arguments. A
    // new click overwrites it.
    equipInfo = equipTip->EquipItemInfo();
    if (CheckInheritSuit())
      OnSureWear();
    else
      ask({.title = kNoteText,
           .text = kQuestionText,
           .onSure = bind(this, &ToolTipsWearFunction::OnSureWear),
           .onCancel = bind(this, &ToolTipsWearFunction::OnCancel)});
  } else if (const auto seal = cast<SealItemInfo>(tip->BaseItemInfo)) {
    SealManager::Instance()->RequireSealEquip(seal->SubType(), seal->Id(), seal->GridPosition());
  }
}

bool ToolTipsWearFunction::CheckInheritSuit() const {
  SCRIPTED(CheckInheritSuit);
  // Reads equipInfo, so ClickHandler must have set it first.
  return keepsSuit(*equipInfo, wornInPlaceOf(*equipInfo));
}

void ToolTipsWearFunction::OnSureWear() {
  SCRIPTED(OnSureWear);
  EquipManager::Instance()->RequestEquipPutOn(equipInfo->GridPosition(), equipInfo->Id());
}

// Cancelling sends nothing; the method only gives scripts a place to step in.
void ToolTipsWearFunction::OnCancel() { SCRIPTED(OnCancel); }

bool ToolTipsUndressFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  const int32_t type = tip->BaseItemInfo->Type();
  // A heart lock stays on: it is equipment but gets no undress button.
  if (type == BagItemType::Equip) return !cast<HeartLockEquipItemInfo>(tip->BaseItemInfo);
  return type == BagItemType::Rune || isCompanionGear(type);
}

void ToolTipsUndressFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  const auto stack = tip->BaseItemInfo;
  const int32_t type = stack->Type();
  if (type == BagItemType::Equip) EquipManager::Instance()->RequestEquipPutOff(stack->GridPosition(), stack->Id());
  if (type == BagItemType::Rune) RuneManager::Instance()->RequireRuneUndress(stack->GridPosition(), stack->Id());
  if (type == BagItemType::MythAnimalsEquip) takeOffBeast(cast<MythEquipItemInfo>(stack));
  // The ornament request names no item, unlike the others.
  if (type == BagItemType::Ornament) callOn(scriptManager("LuaCastSoulManager"), "S_UnEquipOrnamentReq");
  if (isForPetOrMount(type)) callOn(scriptManager("LuaPetManager"), "S_PutOffEquipReq", stack);
}

bool ToolTipsMythWearFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return isCompanionGear(tip->BaseItemInfo->Type()) && !hasExpired(*tip->BaseItemInfo);
}

void ToolTipsMythWearFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  const auto stack = tip->BaseItemInfo;
  const int32_t type = stack->Type();
  // The piece goes to the animal held in BagAnimalId at the click.
  if (type == BagItemType::MythAnimalsEquip)
    MythManager::Instance()->PutOnEquipReq(stack->GridPosition(), stack->Id(),
                                           ofPlayer<MythDataManager>()->BagAnimalId);
  if (type == BagItemType::Ornament) callOn(scriptManager("LuaCastSoulManager"), "S_EquipOrnamentReq", stack);
  if (isForPetOrMount(type)) callOn(scriptManager("LuaPetManager"), "S_PutOnEquipReq", stack);
}

bool ToolTipsCastPutOnFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return !isOnCast(tip->BaseItemInfo);
}

void ToolTipsCastPutOnFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  EventDispatcher::TriggerEvent(MythEvent::PUT_ON_CAST, tip->BaseItemInfo);
}

bool ToolTipsCastTakeOutFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return isOnCast(tip->BaseItemInfo);
}

void ToolTipsCastTakeOutFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  EventDispatcher::TriggerEvent(MythEvent::TAKE_OUT_CAST, tip->BaseItemInfo);
}

bool ToolTipsReplaceFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return isCompanionGear(tip->BaseItemInfo->Type());
}

void ToolTipsReplaceFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  const int32_t type = tip->BaseItemInfo->Type();
  if (isForPetOrMount(type)) {
    // Pet gear opens the panel with function 263, mount gear with 266.
    ExtensionUtil::Show(PanelName::PetEquipment,
                        GameData::function_helper::GetFunction(type == BagItemType::PetEquip ? 263 : 266));
  } else if (type == BagItemType::MythAnimalsEquip) {
    // In season the bag is asked for by an event carrying the item's subtype; otherwise the panel
    // is shown for the current animal.
    if (GameOfTheSeasonManager::IsInSeason())
      EventDispatcher::TriggerEvent(MythEvent::SHOW_SEASON_BAG, tip->BaseItemInfo->ItemData->SubType());
    else
      ExtensionUtil::Show(PanelName::MythEquipBagPanel, ofPlayer<MythDataManager>()->BagAnimalId);
  } else if (const auto data = ornamentData(); type == BagItemType::Ornament && data) {
    // Reached only with ornament data at hand, since both arguments are asked from it. They
    // describe the selection, not the tooltip's item.
    EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_SHOW_SMALL_BAG,
                                  callOn<int32_t>(data, "S_GetSelectedOrnamentPartId"),
                                  callOn<int32_t>(data, "S_GetSelectedOrnamentGridId"));
  }
}

bool ToolTipsDischargeFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  // The tooltip must hold a seal. Level 0 shows this button; from level 1 on
  // ToolTipsEquipedFunction takes its place.
  return cast<SealItemInfo>(tip->BaseItemInfo)->StrengthenLevel() < 1;
}

void ToolTipsDischargeFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  SealManager::Instance()->RequireSealUndress(tip->BaseItemInfo->GridPosition(), tip->BaseItemInfo->Id());
}

bool ToolTipsEquipedFunction::ButtonVisible(const Tip& tip) {
  SCRIPTED(ButtonVisible, tip);
  return cast<SealItemInfo>(tip->BaseItemInfo)->StrengthenLevel() > 0;
}

void ToolTipsEquipedFunction::ClickHandler(const Tip& tip) {
  SCRIPTED(ClickHandler, tip);
  constexpr int32_t kIsWornTip = 63060;
  // The click only explains; no request is sent.
  TessikUtils::FloatTips(kIsWornTip);
}

}  // namespace ModuleCommonUI
