/*
 * Keeps offers to wear better equipment from the bag, at most one for each place, and shows one at
 * a time in a panel. Cell changes enter through UpdateGrid: a piece in the bag may add or replace
 * an offer, a piece put on may end one, and then the next offer is shown or the panel closed.
 * Entries of rechargeOffers go before the others. Bag pieces can move or vanish, so the offers are
 * matched with the bag before one is compared or shown.
 */
#include "ui/tips/EquipWearNoticeManager.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "items/BagData.h"
#include "items/BaseItemInfo.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/functions/bagFunctions.h"
#include "ui/tips/functions/wearFunctions.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(EquipNoticeTipWrapper, EquipWearNoticeManager)

static Ref<EquipItemInfo> pieceOffered(const EquipWearNoticeManager::Offer& offer) {
  return offer->EquipToolTipsWrapper->EquipItemInfo();
}

void EquipWearNoticeManager::UpdateGrid(const Ref<PbCellOption>& cellOption) {
  SCRIPTED(UpdateGrid, cellOption);
  // Deletions need no work here: an offer whose piece is gone is dropped at the next match with
  // the bag.
  if (cellOption->exec_type == CellExecType::Delete ||
      !GameData::item_helper::IsEquip(int32_t(cellOption->cell_item->item_data->item_id)))
    return;
  if (cellOption->pkg_type == BagType::ItemBag) CheckAndAddNotice(cellOption);
  if (cellOption->pkg_type == BagType::EquipBag) CheckAndRemoveNotice(cellOption);
}

void EquipWearNoticeManager::CheckAndAddNotice(const Ref<PbCellOption>& cellOption) {
  SCRIPTED(CheckAndAddNotice, cellOption);
  const auto stack = ItemInfoCreator::CreateItemInfoByPbCellItem(cellOption->cell_item);
  const auto piece = cast<EquipItemInfo>(stack);
  if (!piece || piece->IsForbid() || ModuleCommonUI::hasExpired(*piece) ||
      piece->UsageLevelRequired() > PlayerAvatar::Player()->level())
    return;
  const auto worn = ModuleCommonUI::wornInPlaceOf(*piece);
  // A worn piece of a suit gives way only to one that keeps the suit and scores higher. It has to
  // be tested here, because below an existing offer takes the place of the worn piece in the
  // comparison.
  if (worn && worn->SuitLevel() != 0 && (!ModuleCommonUI::keepsSuit(*piece, worn) || piece->Score() <= worn->Score()))
    return;
  // Done before comparing, or the offer of a piece already sold could beat a weaker one that is
  // still there.
  dropOffersOfLostPieces();
  const auto rival = offers_.has(piece->SubType()) ? pieceOffered(offers_[piece->SubType()]) : worn;
  // A tie changes nothing: against an offer of 120, a piece of 120 is passed over and one of 121
  // replaces it.
  if (!rival || piece->Score() > rival->Score()) {
    const auto offer = make<EquipNoticeTipWrapper>();
    offer->EquipToolTipsWrapper = make<EquipToolTipsDataWrapper>(stack);
    offer->ToolTipsFunction =
        ModuleCommonUI::ToolTipsFunctionManager::GetFunction(ModuleCommonUI::ToolTipsFunctionType::Wear);
    offers_.set(piece->SubType(), offer);
  }

  // Runs even if the new piece lost, since offers may just have been dropped.
  TryShowNextNotice();
}

void EquipWearNoticeManager::CheckAndRemoveNotice(const Ref<PbCellOption>& cellOption) {
  SCRIPTED(CheckAndRemoveNotice, cellOption);
  const auto worn = cast<EquipItemInfo>(ItemInfoCreator::CreateItemInfoByPbCellItem(cellOption->cell_item));
  // Here a tie does count: putting on a piece of 120 ends an offer of 120, while one of 121 stays.
  if (!worn) return;
  if (const int32_t place = worn->SubType();
      offers_.has(place) && worn->Score() >= pieceOffered(offers_[place])->Score())
    offers_.remove(place);
  TryShowNextNotice();
}

// At the first login of a day, expired guardians come before any offer.
void EquipWearNoticeManager::CheckRechargeNotice() {
  SCRIPTED(CheckRechargeNotice);
  if (PlayerDataManager::Instance()->IsTodayFirstLogin()) {
    const auto expired =
        BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoListBySecector([](Ref<BaseItemInfo> stack) {
          const auto piece = cast<EquipItemInfo>(stack);
          // A stamp of 0 is excluded explicitly, as it would otherwise compare as long past.
          return piece && piece->SubType() == EquipType::guardian && piece->OutDateTimeStamp() != 0 &&
                 piece->OutDateTimeStamp() < Global::serverTimeStampSecond();
        });
    if (expired->size() > 0) return ExtensionUtil::Show(PanelName::EquipOverduePanel, expired);
  }

  TryShowNextNotice();
}

void EquipWearNoticeManager::TryShowNextNotice() {
  SCRIPTED(TryShowNextNotice);
  if (const Offer next = GetNextNotice())
    ExtensionUtil::Show(PanelName::EquipWear, next);
  else
    ExtensionUtil::Close(PanelName::EquipWear);
}

// The offer is only looked at, not taken out, so the same one comes back until it is removed or
// replaced.
EquipWearNoticeManager::Offer EquipWearNoticeManager::GetNextNotice() {
  SCRIPTED(GetNextNotice);
  if (!rechargeOffers.empty()) return rechargeOffers.front();
  dropOffersOfLostPieces();
  return offers_.size() > 0 ? (*offers_.begin()).value : nullptr;
}

void EquipWearNoticeManager::RemoveNotice(const Offer& offer) {
  SCRIPTED(RemoveNotice, offer);
  // A recharge offer is done with here; it has no entry among the places.
  if (!offer || std::erase(rechargeOffers, offer) > 0) return;
  // By now the place may hold a newer offer, so the entry goes only if it is this very object. The
  // panel isn't refreshed here; that takes TryShowNextNotice.
  if (const int32_t place = pieceOffered(offer)->SubType(); offers_.has(place) && offers_[place] == offer)
    offers_.remove(place);
}

void EquipWearNoticeManager::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  offers_.clear();
  rechargeOffers.clear();
}

// Anything but equipment counts as 0, so every stack in the bag can be asked.
static int64_t scoreOf(const Ref<BaseItemInfo>& stack) {
  const auto piece = cast<EquipItemInfo>(stack);
  return piece ? piece->Score() : 0;
}

// An arrangement of the bag moves pieces, a sale takes them away.
bool EquipWearNoticeManager::follow(const Offer& offer) {
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  const Ref<BaseItemInfo> piece = offer->EquipToolTipsWrapper->BaseItemInfo;
  const auto isIt = [&](const Ref<BaseItemInfo>& stack) {
    // Pieces with the same id and score count as one: if the offered one is sold and its twin
    // remains, the offer passes to the twin.
    return stack && stack->Id() == piece->Id() && scoreOf(stack) == scoreOf(piece);
  };
  // The remembered cell is tried first, which spares a search of the whole bag when nothing has
  // moved.
  if (isIt(bag->GetItemInfo(piece->GridPosition()))) return true;
  const auto moved = bag->GetItemInfoListBySecector(isIt);
  if (moved->size() == 0) return false;
  // The offer now refers to the stack found in the bag, so the next check starts from that stack's
  // cell.
  offer->EquipToolTipsWrapper->BaseItemInfo = (*moved)[0];
  return true;
}

void EquipWearNoticeManager::dropOffersOfLostPieces() {
  // Lost places are gathered first, because removing entries inside the loop would disturb the
  // iteration.
  std::vector<int32_t> lost;
  for (const auto& [place, offer] : offers_)
    if (!follow(offer)) lost.push_back(place);
  for (int32_t place : lost) offers_.remove(place);
}
