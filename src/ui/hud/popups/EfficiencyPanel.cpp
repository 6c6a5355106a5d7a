/*
 * Lists the experience potions and lets the player drink one. The panel collects item ids in
 * dataList and refills its rows from it, on SetData and again when the things it watches change;
 * each row then draws itself from its record. A tap drinks at once, or after a notice if the buff
 * of another experience potion is running.
 */
#include "ui/hud/popups/EfficiencyPanel.h"

#include "combat/buffs/BufferManager.h"
#include "core/ExtensionUtil.h"
#include "items/BagManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(EfficiencyData, EfficiencyItem, EfficiencyPanel)

using GameData::global_params_helper;

namespace {
// The ids come from the global parameters, so they are compared one by one. For any other item the
// result is empty, and the row leaves its bonus text untouched.
std::optional<int32_t> bonusPercentOf(int32_t itemId) {
  if (itemId == global_params_helper::GetExpItem1Id()) return 100;
  if (itemId == global_params_helper::GetExpItem2Id()) return 50;
  if (itemId == global_params_helper::GetExpItem3Id()) return 200;
  return {};
}

// One that he has comes out of its cell. A request without a cell would buy another one, unasked, as long as the bag
// still counts the one that he has just drunk.
void drinkPotion(int32_t itemId) {
  constexpr int32_t kNoCell = 0;
  const auto own = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(itemId);
  // The panel is closed by the callback, not as soon as the request is sent.
  BagManager::Instance()->RequestUseItem(own ? own->GridPosition() : kNoCell, itemId, 1, BagManager::kAnyOrBought,
                                         [] { ExtensionUtil::Close(PanelName::Efficiency); });
}
}  // namespace

void EfficiencyItem::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kBonusText = 53043;
  // A row may be refreshed before it has a record; it is then left as it is.
  if (!record()) return;
  const int32_t itemId = record()->item_id;
  if (const auto bonus = bonusPercentOf(itemId)) bonus_->text(ExtensionUtil::ToLanguage(kBonusText, *bonus));
  // Made from the number he holds, which may be 0, so that the cell shows a potion he has yet to
  // buy.
  const auto stack = ItemInfoCreator::CreateItemInfo(itemId, itemRules::heldByPlayer(itemId));
  cell_->SetItemDataWithBaseItemInfo(stack);
  cell_->SetNumTextAnchor(int32_t(TextAlignment::MiddleRight));
  // Usable if he holds one or it has a price: none held with a price can be tapped, none held
  // without a price cannot.
  setUsable(*use_, stack->StackCount() != 0 || stack->BuyPrice());
}

void EfficiencyItem::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  constexpr int32_t kNoteText = 8034, kReplaceText = 53045;
  const int32_t itemId = record()->item_id;
  if (!IsOverrideBuff()) return drinkPotion(itemId);
  // The id is captured by value, so the answer applies to the potion that was tapped even if the
  // row has another record by then.
  tell({.title = kNoteText, .text = kReplaceText, .onSure = [itemId] { drinkPotion(itemId); }});
}

bool EfficiencyItem::IsOverrideBuff() const {
  SCRIPTED(IsOverrideBuff);
  const Ref<BufferManager> running = PlayerAvatar::Player()->bufferManager;
  const int32_t own = global_params_helper::GetItemIdToBuffId(record()->item_id);
  // The potion's own buff does not count: drinking the same kind again brings no notice, while a
  // running buff of another kind does. Without a buffer manager nothing is replaced.
  return running && std::ranges::any_of(*global_params_helper::GetExpItemBuffIdList(),
                                        [&](int32_t buff) { return buff != own && running->ContainsBuffer(buff); });
}

void EfficiencyItem::Show() {
  SCRIPTED(Show);
  RefreshInfo();
}

void EfficiencyPanel::OnCreate() { scrollView_->ScrollRect()->movement = eng::ScrollArea::Movement::Clamped; }

void EfficiencyPanel::OnEnable() { keepCurrent(this, {kHisThings}, &EfficiencyPanel::RefreshList); }

void EfficiencyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshInfo();
  BasePanel::SetData(data);
}

void EfficiencyPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  RefreshList();
}

// The rows stay as long as they can: his finger may be on one.
void EfficiencyPanel::RefreshList() {
  SCRIPTED(RefreshList);
  // The list is rebuilt before Refill reads it.
  InitData();
  potions_->Refill<EfficiencyItem>(dataList);
}

// The strongest potion is listed only while the player has one.
void EfficiencyPanel::InitData() {
  SCRIPTED(InitData);
  // This runs on every refresh, so without clearing the potions would pile up.
  dataList.clear();
  if (const int32_t strongest = global_params_helper::GetExpItem3Id(); itemRules::heldByPlayer(strongest) > 0)
    dataList.push_back(make<EfficiencyData>(strongest));
  // These two are listed even if he holds none, after the strongest, so there are two or three
  // rows.
  dataList.push_back(make<EfficiencyData>(global_params_helper::GetExpItem1Id()));
  dataList.push_back(make<EfficiencyData>(global_params_helper::GetExpItem2Id()));
}

}  // namespace ModuleMainUI
