/*
 * Shows what entering an instance costs beside what the player owns, and lets him agree. SetData
 * stores the price and fills the panel, and RefreshContent fills it again from the stored price
 * whenever his things or money change. Agreeing closes the panel and calls back with the instance
 * id. The other button closes it too, and for a HomeOfBoss instance leads on to another screen.
 */
#include "features/boss/BossConsumeTip.h"

#include "core/ExtensionUtil.h"
#include "features/functions/function_helper.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_helper.h"
#include "tables/shop/mall_helper.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleBoss {

DESCRIBE(BossConsumeTip)

using GameData::instance_helper;
using GameData::item_helper;

void BossConsumeTip::OnEnable() {
  keepCurrent(this, {kHisThings, "money_gold", "money_diamond", "money_bind_diamond"}, &BossConsumeTip::RefreshContent);
}

void BossConsumeTip::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data of another type leaves the stored price alone but still reaches the base class.
  if (const auto price = cast<BossConsumeTipDataWrapper>(data.object())) {
    _data = price;
    instance_->text(instance_helper::GetInstName(price->instId));
    RefreshContent();
  }
  BasePanel::SetData(data);
}

bool BossConsumeTip::leadsHome() const {
  // An instance without a configuration does not count as HomeOfBoss, and its chapter type is not
  // asked for.
  return instance_helper::GetInstanceCfg(_data->instId) &&
         instance_helper::GetChapterType(_data->instId) == GameData::ChapterType::HomeOfBoss;
}

void BossConsumeTip::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kCancel = 53004, kMoreVip = 17802, kFreeFrom = 17801, kCosts = 17759;
  // A change of money can come before SetData has brought a price.
  if (!_data) return;
  // Elsewhere the level is -1, which empties the line on free entry.
  const int32_t freeLevel = leadsHome() ? instance_helper::FindFreeVipLv(_data->instId) : -1;
  vipLabel_->text(ExtensionUtil::ToLanguage(leadsHome() ? kMoreVip : kCancel));
  freeEntry_->text(freeLevel == -1 ? "" : ExtensionUtil::ToLanguage(kFreeFrom, freeLevel));

  const int64_t owned = item_helper::GetMyMoneyCountByItemId(_data->itemId);
  const std::string count = ExtensionUtil::ToShort(owned) + "/" + ExtensionUtil::ToShort(_data->itemCnt);
  const bool isShort = owned < _data->itemCnt;
  cell_->SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfo(_data->itemId, 0));
  count_->text(isShort ? ExtensionUtil::ToForbidString(count) : count);
  item_->text(ExtensionUtil::ToLanguage(kCosts) + item_helper::GetItemName(_data->itemId).value_or(""));
  purchase_->text(isShort ? textOfPurchase() : "");
}

// What is missing can be bought on the way in, where the mall sells it.
std::string BossConsumeTip::textOfPurchase() const {
  constexpr int32_t kMissingCosts = 17760;
  const auto row = item_helper::GetItemConfig(_data->itemId);
  if (!row || row->is_exchange() != 1) return "";
  const auto prices = GameData::mall_helper::GetItemPriceByItemId(_data->itemId);
  if (!prices || prices->entries.empty()) return "";
  const int64_t held = itemRules::heldByPlayer(_data->itemId);
  // Only the missing part is priced: of 5 needed with 3 held, at 20 each, it costs 40. The
  // shortage was judged by another count than the one held here, so max keeps the difference from
  // falling below 0.
  const int64_t missing = std::max<int64_t>(_data->itemCnt - held, 0);
  return ExtensionUtil::ToLanguage(kMissingCosts, missing * int64_t((*prices->entries.begin()).value));
}

void BossConsumeTip::OnClickGo() {
  SCRIPTED(OnClickGo);
  // Kept in a local before closing, so the callback and the id do not depend on what ClosePanel
  // does to _data.
  const auto agreed = _data;
  ClosePanel();
  if (agreed) agreed->resultCallBack.callIfAlive(agreed->instId);
}

void BossConsumeTip::GoToVipPanel() {
  SCRIPTED(GoToVipPanel);
  constexpr int32_t kVip = 101;
  // Also read before closing, since leadsHome() needs _data. For other instances the button only
  // closes the panel, in keeping with its kCancel label.
  const bool isAboutVip = _data && leadsHome();
  ClosePanel();
  if (isAboutVip) GameData::navigate(kVip);
}

}  // namespace ModuleBoss
