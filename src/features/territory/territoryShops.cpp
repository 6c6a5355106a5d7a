/*
 * Shows the goods of one mall type, which the derived panel passes to the constructor. The list is
 * filled at once from the goods at hand, and again on each mall update or new level.
 */
#include "features/territory/territoryShops.h"

#include "events/MallEvents.h"
#include "features/mall/MallManager.h"
#include "features/mall/MallPanel.h"
#include "kernel/Method.h"
#include "tables/shop/mall_helper.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleManor {

DESCRIBE(TerritoryShopPanel, ManorMallPanel)

void TerritoryShopPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MallEvents::MALL_INFO_UPDATE, &TerritoryShopPanel::UpdateMallInfo);
  keepCurrent(this, {"level", "vip_right_level"}, &TerritoryShopPanel::onNewLevel);
  SetData(data);
  // Sends the version that the client has. The listener is set before this, so an update that
  // follows refills the list.
  MallManager::Instance()->RequireMallVersion(GameData::mall_helper::GetClientVersion());
  BasePanel::OnShow(data);
}

void TerritoryShopPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  head_->SetData(_manorMallType);
  UpdateMallInfo();
  ModuleMall::mall().SetMallPanelOpened(_manorMallType);
  BasePanel::SetData(data);
}

void TerritoryShopPanel::onNewLevel() {
  // The mall's data is renewed before the list reads it again.
  ModuleMall::mall().UpdateMallData(false);
  UpdateMallInfo();
}

void TerritoryShopPanel::UpdateMallInfo() {
  SCRIPTED(UpdateMallInfo);
  constexpr int32_t kOnlySubType = 0;
  const auto goods = ModuleMall::mall().goodsOf(_manorMallType, kOnlySubType);
  // Without goods an empty list is passed, so that no old ones stay.
  goods_->Fill<ModuleMall::MallListItem>(goods ? goods->items : std::vector<Ref<MallItemData>>());
}

ManorMallPanel::ManorMallPanel() : TerritoryShopPanel(MarketType::ManorMall) {}

}  // namespace ModuleManor

namespace ModuleCrossManor {

DESCRIBE(CrossManorMallPanel)

CrossManorMallPanel::CrossManorMallPanel() : TerritoryShopPanel(MarketType::CrossManorMall) {}

}  // namespace ModuleCrossManor
