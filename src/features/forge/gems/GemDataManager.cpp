/*
 * Decides whether a gem in the item bag could improve a socket of a worn piece, and publishes the
 * answer as a notice. The checks narrow from all worn pieces to one piece, to one socket, and end
 * in gemsFor, which the gem list also uses, so red dots and offered gems follow the same rule.
 */
#include "features/forge/gems/GemDataManager.h"

#include "events/EventDispatcher.h"
#include "events/ForgeEvent.h"
#include "features/forge/forgeRules.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionData.h"
#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(GemDataManager)

bool GemDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  const bool canImprove = CheckInlayNotice();
  // The notice is stored before the event goes out, because listeners such as GemPanel read it
  // from FunctionData when they hear the event.
  ofPlayer<FunctionData>()->UpdateFunctionSubIndexNotice(GEM_FUNCTION_ID, INLAY_INDEX, canImprove);
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_UpdateToggleRedPoint);
  return canImprove;
}

bool GemDataManager::CheckInlayNotice() const {
  SCRIPTED(CheckInlayNotice);
  // IsOpen comes first, so the worn pieces are not searched while the feature is closed.
  return IsOpen() && std::ranges::any_of(wornEquipment(), [this](const Piece& piece) { return ShowTip(piece); });
}

bool GemDataManager::IsOpen() const {
  SCRIPTED(IsOpen);
  return GameData::isOpen(GEM_FUNCTION_ID);
}

bool GemDataManager::ShowTip(const Piece& _data) const {
  SCRIPTED(ShowTip, _data);
  const auto gems = _data->AttatchGemList();
  return std::ranges::any_of(std::vector(_data->SlotList()->items), [&](int32_t slot) {
    // A slot with no entry among the inlaid gems counts as empty and is passed on as gem 0.
    const auto gem = std::ranges::find(gems, uint32_t(slot), [](const auto& inlay) { return inlay->slot_id; });
    return CanGetBetterGemInbag(_data, gem == gems.end() ? 0 : int32_t((*gem)->gem_id));
  });
}

bool GemDataManager::CanGetBetterGemInbag(const Piece& _data, int32_t gem_id) const {
  SCRIPTED(CanGetBetterGemInbag, _data, gem_id);
  return !gemsFor(*_data, gem_id).empty();
}

std::vector<Ref<GemItemInfo>> GemDataManager::gemsFor(const EquipItemInfo& piece, int32_t gemId) {
  std::vector<Ref<GemItemInfo>> gems;
  const auto inlaid = gemId == 0 ? nullptr : GameData::item_gem_helper::GetCfgData(gemId);
  if (gemId != 0 && !inlaid) return gems;  // it has no level that another could exceed
  // An inlaid gem sets the type itself; for an empty socket the type follows from the kind of
  // piece.
  const int32_t type = inlaid ? inlaid->gem_type() : GameData::global_params_helper::GetInlayGemType(piece.SubType());
  // The level must be strictly higher: for an inlaid gem of level 3, a stack of level 3 is left
  // out and one of level 4 is kept. For an empty socket each level will do.
  for (const auto stacks = BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Gem);
       const auto& stack : *stacks)
    if (const auto gem = cast<GemItemInfo>(stack);
        gem && gem->SubType() == type && (!inlaid || gem->Level() > inlaid->gem_level()))
      gems.push_back(gem);
  return gems;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Gem, GemFunction, ofPlayer<GemDataManager>()->CheckNotice())
