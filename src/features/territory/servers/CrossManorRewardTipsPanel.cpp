/*
 * Shows what a territory has brought, with one list of players by score and one by kills. OnShow
 * hands the data to SetData, which keeps it because the button that draws the reward needs the
 * territory's id later. That button, the close button and the back key all end in OnClickCloseBtn,
 * which closes the panel and then tells CrossManorData to go on.
 */
#include "features/territory/servers/CrossManorRewardTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/item/item_reward_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleCrossManor {

DESCRIBE(CrossManorScoreItem, CrossManorKillItem, CrossManorRewardTipsPanel)

// ---- A player

void CrossManorScoreItem::Refresh() {
  constexpr int32_t kName = 57397;
  if (!record()) return;
  const std::string name = TessikProtoUtils::ParseByteArrToString(record()->role_name);
  // Index counts from 0, so the first row is given the number 1.
  name_->text(ExtensionUtil::ToLanguage(kName, Index + 1, name));
  // Virtual: the kill row changes only this text and keeps the rest of Refresh.
  value_->text(valueText());
}

std::string CrossManorScoreItem::valueText() const {
  constexpr int32_t kScore = 57398;
  return ExtensionUtil::ToLanguage(kScore, record()->show_value);
}

std::string CrossManorKillItem::valueText() const { return toText(record()->show_value); }

// ---- The panel

void CrossManorRewardTipsPanel::OnCreate() {
  reward_->Context = PanelName::CrossManorRewardTips;
  for (const auto* window : {&scores_, &kills_}) {
    (*window)->ScrollRect()->vertical = false;
    (*window)->ContentList()->SetColumns(1);
  }
}

void CrossManorRewardTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

template<class Item>
static void fill(const Child<KScrollView>& window, const std::vector<Ref<PbCrossRankRoleData>>& players) {
  // An empty list hides its whole window, but is still passed on to Fill.
  window.show(!players.empty());
  window->ContentList()->Fill<Item>(players);
}

void CrossManorRewardTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kTitle = 57395;
  // With no reward in the data, _data is null: the old texts and lists stay, and OnClickGetBtn
  // sends no request.
  _data = cast<PbCrossTerritoryReward>(data.object());
  if (_data) {
    const auto territory = GameData::cross_territory_helper::GetCfgData(int32_t(_data->territory_id));
    // A territory that the tables don't know gives reward 0 here and an empty name in the title.
    const auto rewards = GameData::item_reward_helper::ofPlayer(territory ? territory->reward() : 0);
    title_->text(ExtensionUtil::ToLanguage(kTitle, territory ? ExtensionUtil::ToLanguage(territory->name()) : ""));
    // Only the first item of the reward is shown; null is passed when there is none.
    reward_->SetItemDataWithBaseItemInfo(rewards->size() > 0 ? (*rewards)[0] : nullptr);
    fill<CrossManorScoreItem>(scores_, _data->score_datas);
    fill<CrossManorKillItem>(kills_, _data->kills_datas);
  }
  BasePanel::SetData(data);
}

// Also when a new map closes it: the next reward must not wait for it.
void CrossManorRewardTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  ofPlayer<CrossManorData>()->IsShowCrossTerritoryReward = false;
  BasePanel::OnClose();
}

void CrossManorRewardTipsPanel::OnClickGetBtn() {
  SCRIPTED(OnClickGetBtn);
  if (_data) CrossManorManager::Instance()->CrossTerritoryRewardReq(int32_t(_data->territory_id));
  OnClickCloseBtn();
}

void CrossManorRewardTipsPanel::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  // Closing comes before the update, because CrossManorData may open the next reward in this same
  // panel.
  ClosePanel();
  ofPlayer<CrossManorData>()->UpdateCrossTerritoryReward(nullptr);
}

}  // namespace ModuleCrossManor
