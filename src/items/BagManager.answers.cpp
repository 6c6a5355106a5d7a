// What the server says about the bags, and the red dots that follow from it.
#include "items/BagManager.h"
#include "core/action_config.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "events/BagEvents.h"
#include "events/EventDispatcher.h"
#include "events/HandbookEvent.h"
#include "events/MythEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/handbook/HandbookDataManager.h"
#include "features/pet/PetManager.h"
#include "features/seals/SealDataManager.h"
#include "features/seals/SealManager.h"
#include "features/settings/SettingData.h"
#include "frame/updateDelegates.h"
#include "items/bag/BagPanel.h"
#include "net/paid.h"
#include "net/TessikWorld.h"
#include "tables/activity/lottery_type_helper.h"
#include "tables/item/combine_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/EquipWearNoticeManager.h"
#include "ui/tips/ItemGainNoticeManager.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerDataManager.h"

namespace Modules::Mgr {
using GameData::combine_helper;
using GameData::Function;
using Dot = FunctionIdEnum;

// Goes to the kept bag, so that Fill and UpdateItem change what others read;
// BagDataManager::ofPlayer could give a passing empty one.
static Ref<BagData> bagOfType(uint32_t type) { return ofPlayer<BagDataManager>()->GetBagData(int32_t(type)); }

void BagManager::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  InitStateDic2();
  // Taken out first, so entering again without a leave in between doesn't leave two entries, which
  // would run Update twice in a pass.
  TessikWorld::UnregisterUpdate("BagManager.Update", bind(this, &BagManager::Update));
  TessikWorld::RegisterUpdate<BagManagerUpdateDelegate>("BagManager.Update", bind(this, &BagManager::Update));
}

void BagManager::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  TessikWorld::UnregisterUpdate("BagManager.Update", bind(this, &BagManager::Update));
  // The ids become 0 with the deletion, so a later DelTimer isn't given one that is long gone. The
  // marks in stateDic are kept.
  TimerHeap::DelTimer(std::exchange(useNoticeTimer_, 0));
  TimerHeap::DelTimer(std::exchange(roomTimer_, 0));
  ItemGainNoticeManager::Instance()->OnLeaveWorld();
  EquipWearNoticeManager::Instance()->OnLeaveWorld();
}

ANSWER(OnItemResp, BagManager, OnItemResp)
void BagManager::OnItemResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnItemResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_PKG_DATAS_REQ, &BagManager::onSnapshot},
          {ACTION_USE_ITEMS_REQ, &BagManager::onUsed},
          {ACTION_SORT_PKG_REQ, &BagManager::onArranged},
          {ACTION_PKG_CELL_OPTION, &BagManager::UpdateGrid},
          {ACTION_ADD_ITEMS_NOTICE, &BagManager::onGained}});
}

void BagManager::onUsed() {
  constexpr int32_t kUsedTip = 32030;
  SystemInfoManager::Instance()->Show(kUsedTip);
  EventDispatcher::TriggerEvent(BagEvents::UseItem);
}

void BagManager::onArranged(const Ref<PbPkgData>& pkgData) {
  // Sorting skips FillBagData, and with it the red dot checks that a snapshot starts.
  bagOfType(pkgData->stype)->Fill(pkgData);
  EventDispatcher::TriggerEvent(MythEvent::ARRANGE_BAG);
}

void BagManager::onGained(const Ref<PbItemNotice>& notice) { ItemGainNoticeManager::Instance()->ItemGainResp(notice); }

void BagManager::FreshBagRoleName() {
  SCRIPTED(FreshBagRoleName);
  const auto panels = PanelManager::Instance();
  const auto panel = cast<ModuleBag::BagPanel>(panels->GetPanel(PanelName::Bag));
  if (panel && panels->IsPanelShowing(PanelName::Bag)) panel->freshRoleName();
}

// ---- a whole bag

void BagManager::onSnapshot(const Ref<PbPkgData>& pkgData) {
  bagOfType(pkgData->stype)->Fill(pkgData);
  FillBagData(pkgData);
}

// The functions whose red dot depends on what lies in a bag.
static std::vector<int32_t> dotsOf(int32_t bagType) {
  // Used in two ways: a snapshot has these checked at once, a cell change only marks them for a
  // later round of Update.
  switch (bagType) {
    case BagType::ItemBag:
      return {Dot::Pet,
              Dot::Ride,
              Dot::RoleInfo,
              Dot::Wing,
              Dot::MagicTreasure,
              Dot::SuperWeapon,
              Dot::MagicArrary,
              Dot::SwitchWing,
              Dot::SwitchMagicTreasure,
              Dot::SwitchSuperWeapon,
              Dot::SwitchMagicArrary,
              Dot::Fashion,
              Dot::Weapon,
              Dot::Sword,
              Dot::Bubble,
              Dot::Rahmen,
              Dot::OpenServerActivity,
              Dot::BabyRaising,
              Dot::HeartLockPromote,
              Dot::Artifact,
              Dot::Seals};
    case BagType::EquipBag: return {Dot::Pet, Dot::HeartLockPromote};
    case BagType::RuneBag:
    case BagType::InlayRuneBag: return {Dot::Inlay, Dot::RuneDecompose};
    case BagType::LotteryDepot: return {Dot::Lottery};
    case BagType::SealBag:
    case BagType::InlaySealBag: return {Dot::Seals};
    case BagType::PetEquipBag:
    case BagType::InlayPetEquipBag:
    case BagType::RideEquipBag:
    case BagType::InlayRideEquipBag: return {Dot::Pet, Dot::Ride};
    case BagType::HandBookItemBag: return {Dot::Handbook};
    default: return {};
  }
}

// The main interface has these checked when a cell changes, but not for a whole bag.
static std::vector<int32_t> moreDotsOfSnapshot(int32_t bagType) {
  switch (bagType) {
    case BagType::ItemBag:
    case BagType::EquipBag: return {Dot::Gem, Dot::Suit, Dot::Strengthen};
    case BagType::MythAnimalEquipBag: return {Dot::MythAnimal};
    default: return {};
  }
}

void BagManager::FillBagData(const Ref<PbPkgData>& pkgData) {
  SCRIPTED(FillBagData, pkgData);
  constexpr uint32_t kUseNoticeDelay = 5000;
  const auto bagType = int32_t(pkgData->stype);
  EventDispatcher::TriggerEvent(BagEvents::Init, bagType);
  for (const int32_t function : dotsOf(bagType)) Function::CheckNotice(function);
  for (const int32_t function : moreDotsOfSnapshot(bagType)) Function::CheckNotice(function);
  if (bagType == BagType::ItemBag) {
    // A second snapshot within the five seconds restarts the wait, so the notice is looked at
    // once, after the last one.
    TimerHeap::DelTimer(useNoticeTimer_);
    useNoticeTimer_ =
        TimerHeap::AddTimer(kUseNoticeDelay, 0, [] { ItemGainNoticeManager::Instance()->CheckUseNotice(); });
  }

  const auto bags = ofPlayer<BagDataManager>();
  // The first check of the syntheses needs three bags, whatever the order of their snapshots. If
  // the item, seal and equipment bags come in that order, the first two calls return in the loop
  // and the third goes on. Once the flag is set, later snapshots stop here.
  if (bags->hasCheckNotice) return;
  for (int32_t needed : {BagType::ItemBag, BagType::EquipBag, BagType::SealBag})
    if (!bags->GetBagData(needed)->hasInitial) return;
  bags->hasCheckNotice = true;
  combine_helper::CheckAllNotice();
}

// ---- one cell

static const auto& eventOfChange(int32_t execType) {
  // Whatever is neither Add nor Modify counts as a deletion, just as BagData::UpdateItem leaves
  // the cell empty for it.
  if (execType == CellExecType::Add) return BagEvents::AddItem;
  return execType == CellExecType::Modify ? BagEvents::ModifyItem : BagEvents::DelItem;
}

void BagManager::UpdateGrid(const Ref<PbCellOption>& cellOption) {
  SCRIPTED(UpdateGrid, cellOption);
  const auto bagType = int32_t(cellOption->pkg_type), change = int32_t(cellOption->exec_type);
  const auto bag = bagOfType(cellOption->pkg_type);
  const auto cell = cellOption->cell_item;
  // The old count has to be read now, as UpdateItem disposes of that stack.
  const auto old = bag->GetItemInfo(int32_t(cell->cell_idx));
  const int64_t oldCount = old ? old->StackCount() : 0;
  int32_t oldId = 0, newId = 0;
  bag->UpdateItem(cellOption, oldId, newId);

  if (change == CellExecType::Add) makeRoom();
  if (bagType == BagType::ItemBag && newId != 0) {
    // Growth needs the same item before and after: 5 to 8 is a gain, 8 to 5 isn't, nor is a Modify
    // that puts another id into the cell.
    const bool hasGrown = newId == oldId && oldCount < int64_t(cell->item_data->item_cnt);
    if (change == CellExecType::Add || hasGrown) ItemGainNoticeManager::Instance()->AddToItemBag(cell->item_data);
  }
  EventDispatcher::TriggerEvent(eventOfChange(change), bagType, cell->cell_idx);
  EventDispatcher::TriggerEvent(BagEvents::Update, bagType, cell->cell_idx);
  tellFeatures(cellOption, oldId, newId);
}

// Before the bags are full, the pet devours spare equipment and spare seals are resolved. A reward of several things
// comes here with each of them. What a request names lies in the bag until its answer: another one would name it again,
// and be refused. So what has come meanwhile is looked at a second later. Nothing else would do it: in a full bag
// nothing arrives any more.
void BagManager::makeRoom() {
  constexpr uint32_t kPause = 1000;
  // Both states are read before anything is sent. Read later, a request sent just now would look
  // like one still open and start the timer for no reason.
  const bool isDevouring = isStillPaying(ACTION_PET_DEVOUR_REQ), isResolving = isStillPaying(ACTION_SIGNET_BREAK_REQ);
  if (!isDevouring) devourSpareEquipment();
  if (!isResolving) resolveSpareSeals();
  if (!isDevouring && !isResolving) return;
  // One timer serves all arrivals: a further one within the second puts it off. If a request is
  // still open when it fires, makeRoom sets the next, so the look is repeated until neither is.
  TimerHeap::DelTimer(roomTimer_);
  roomTimer_ = TimerHeap::AddTimer(kPause, 0, bind(this, &BagManager::makeRoom));
}

void BagManager::devourSpareEquipment() const {
  constexpr int32_t kReserveParam = 5123, kPet = 1;
  if (ofPlayer<SettingData>()->GetSettingValue(SettingType::AutoDevour) != SettingData::AUTO) return;
  const auto reserve = parse<int32_t>(GameData::global_params_helper::GetGlobalParam(kReserveParam));
  // If GetBagFreeCellCount() gives 100 and the reserve is 10, nothing happens up to 90 occupied
  // cells, and the 91st starts it.
  if (bagOfType(BagType::ItemBag)->GetAllItemCount() <= GetBagFreeCellCount() - reserve) return;
  const ItemStacks spare = GetAutoDevourEquipList();
  if (spare->size() > 0) PetManager::Instance()->RequirePetEquipmentDevour(kPet, spare);
}

void BagManager::resolveSpareSeals() const {
  constexpr int32_t kSealsBeforeAutoResolve = 85, kSealsBeforeScrap = 40, kScrapSeal = 12;
  const auto seals = bagOfType(BagType::SealBag);
  const auto resolve = [](const ItemStacks& spare) {
    if (spare->size() > 0) SealManager::Instance()->RequireSealResolve(spare);
  };
  // Stays empty when the automatic step is off or under its limit, so the filter below then lets
  // every scrap seal through.
  ItemStacks resolved = make<List<Ref<BaseItemInfo>>>();
  if (ofPlayer<SealDataManager>()->IsAutoResolveSeal && seals->GetAllItemCount() > kSealsBeforeAutoResolve) {
    resolved = GetAutoResolveSealList();
    resolve(resolved);
  }
  // The seals just sent still count, as they lie in the bag until the answer: with 86 seals both
  // steps may run.
  if (seals->GetAllItemCount() <= kSealsBeforeScrap) return;
  // Keeps a seal out of the second request if the first has named it.
  const auto isLeft = [&](const auto& scrap) { return !GameData::holds(resolved->items, scrap); };
  resolve(GameData::filtered(seals->GetSubTypeItems(kScrapSeal), isLeft));
}

void BagManager::tellFeatures(const Ref<PbCellOption>& cellOption, int32_t oldId, int32_t newId) {
  const auto bagType = int32_t(cellOption->pkg_type);
  if (bagType == BagType::ItemBag || bagType == BagType::EquipBag) {
    combine_helper::CheckNotice(oldId, newId);
    // A delete has newId 0 as well but must go through; an Add or Modify with newId 0 is one whose
    // stack couldn't be made.
    const bool isLeftOut = newId == 0 && cellOption->exec_type != CellExecType::Delete;  // it has no stack to offer
    if (!isLeftOut) EquipWearNoticeManager::Instance()->UpdateGrid(cellOption);
  }
  // Marks instead of checking: ten changes in a row set the same marks again, and the next round
  // checks each dot once.
  mark(dotsOf(bagType));
  if (bagType == BagType::ItemBag) {
    // After a delete newId is 0, so the item that went decides.
    const int32_t itemId = newId != 0 ? newId : oldId;
    if (!GameData::lottery_type_helper::IsLotteryItemId(itemId)) return;
    Function::CheckNotice(GameData::lottery_type_helper::GetLotteryFunctionId(itemId));
    mark({Dot::Lottery});
  } else if (bagType == BagType::HandBookItemBag) {
    EventDispatcher::TriggerEvent(HandbookEvent::ITEM_NUM_CHANGE);
    // A cleared cell or the same item with another count refreshes the view; a new id in the cell
    // is announced as a gain of one, whatever the stack holds.
    if (newId == 0 || newId == oldId) return EventDispatcher::TriggerEvent(HandbookEvent::REFRESH_BAG);
    ofPlayer<HandbookDataManager>()->GainItemNotice(newId, 1);
  }
}

// ---- red dots

void BagManager::mark(const std::vector<int32_t>& functions) {
  // Needs the map that InitStateDic2 makes on entering the world.
  for (int32_t function : functions) stateDic->entries.set(function, true);
}

void BagManager::Update() {
  SCRIPTED(Update);
  // Waits until the sum passes timerThreshold: with a threshold of 1 and steps of 0.25, five calls
  // add up to 1.25 and the sixth does the round.
  if (timer <= timerThreshold) {
    timer += eng::delta();
    return;
  }
  // Reset before the test, so while the ItemGainFloat panel is up the round is dropped and the
  // marks wait for a later one.
  timer = 0;
  if (!stateDic || PanelManager::Instance()->IsPanelCanvasEnable(PanelName::ItemGainFloat)) return;
  std::vector<int32_t> marked;  // a check may set new marks
  for (const auto& [key, isMarked] : *stateDic)
    if (isMarked) marked.push_back(key);
  // Each key has an attempt of its own, so a check that fails doesn't keep the others from
  // running.
  for (int32_t key : marked) attempt(fmt("red dot {0}", key), [&] { checkMarked(key); });
}

void BagManager::checkMarked(int32_t key) {
  // The check of all syntheses is long: it waits while the player works in another panel.
  const auto panels = PanelManager::Instance();
  const bool isSynthesis = key == RedPointType_CheckAllNotices;
  // Returns with the mark still set, so the next round tries again.
  if (isSynthesis && panels->IsUIPanelShow() && !panels->IsPanelCanvasEnable(PanelName::Combine)) return;
  // Cleared before the check, so that a mark set by the check itself survives to the next round. A
  // check that fails isn't repeated until something marks it again.
  stateDic->entries.set(key, false);
  if (isSynthesis) return combine_helper::CheckAllNoticeNew();
  Function::CheckNotice(key);
}

void BagManager::InitStateDic2() {
  SCRIPTED(InitStateDic2);
  // Entering again keeps the marks left from before.
  if (stateDic && stateDic->size() > 0) return;
  stateDic = make<Marks>();
  for (const auto& function : Dot::names().entries()) stateDic->entries.set(int32_t(function.value), false);
  // This key shares the map with the function ids and must differ from them all, or checkMarked
  // would take that function for the synthesis.
  stateDic->entries.set(RedPointType_CheckAllNotices, false);
}

void BagManager::InitStateDic() {
  SCRIPTED(InitStateDic);
  // Touches no marks: the functions' names and numbers just go to the log.
  for (const auto& function : Dot::names().entries())
    LoggerHelper::Error(fmt("{0}={1}   GetType:int32", function.name, function.value));
}

}  // namespace Modules::Mgr
