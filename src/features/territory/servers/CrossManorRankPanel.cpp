/*
 * Shows one of two rankings of players at a time, picked by a tab. Picking a tab hides the old
 * rows and sends a request with the rank type. When the answer's event comes, the panel reads the
 * ranking from CrossManorData and fills the list and the player's own line. Both kinds of line
 * write their columns through the same helper.
 */
#include "features/territory/servers/CrossManorRankPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CrossManorEvents.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/social/titleHelpers.h"
#include "world/player/ofPlayer.h"

namespace ModuleCrossManor {

DESCRIBE(CrossManorPlayerRankItem, MySelfRankView, CrossManorRankPanel)

// ---- A row

static void show(const RankColumns& columns, const PbCrossRankRoleData& player) {
  const auto realm = int32_t(player.role_realm);
  columns.show(
      {.place = int32_t(player.rank_index),
       .realm = realm,
       .texts = {GameData::realm_helper::GetRealmName(realm), TessikProtoUtils::ParseByteArrToString(player.role_name),
                 ServerListManager::GetServerName(int32_t(player.server_id)), toText(player.show_value)}});
}

void CrossManorPlayerRankItem::Refresh() {
  if (!record()) return;
  const uint32_t place = record()->rank_index;
  // Places count from 1 and medals from 0, so place 2 lights medals_[1]. Each medal is set either
  // way, which clears what an earlier record left.
  for (size_t i = 0; i < std::size(medals_); i++) medals_[i].show(place == i + 1);
  // The stripes begin after the medals: place 4 gets the even one, place 5 the odd one.
  odd_.show(place > std::size(medals_) && place % 2 == 1);
  even_.show(place > std::size(medals_) && place % 2 == 0);
  show(columns_, *record());
}

void MySelfRankView::SetData(const Ref<PbCrossRankRoleData>& row) {
  SCRIPTED(SetData, row);
  if (row)
    show(columns_, *row);
  else
    columns_.showNobody();
}

// ---- The panel

static constexpr int32_t kScores = 57393, kKills = 57394;  // the names of the rankings

void CrossManorRankPanel::OnCreate() {
  tabs_->SetLabels({ExtensionUtil::ToLanguage(kScores), ExtensionUtil::ToLanguage(kKills)});
}

void CrossManorRankPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_RANK_REQ, &CrossManorRankPanel::OnCrossTerritoryRankReq);
  tabs_->SelectIndex(0);
  // Called directly, so that the first request does not depend on SelectIndex reporting the
  // change. The listener above is in place by then.
  OnToggleGroupChanged(tabs_.get(), 0);
  BasePanel::OnShow(data);
}

void CrossManorRankPanel::OnToggleGroupChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnToggleGroupChanged, group, index);
  constexpr int32_t kScoreHead = 57389, kKillHead = 57392;
  const bool isFirst = index == 0;
  // The tabs run against the server's numbers: tab 0 is type 2, tab 1 is type 1.
  _curRankType = isFirst ? 2 : 1;
  title_->text(ExtensionUtil::ToLanguage(isFirst ? kScores : kKills));
  scoreHead_->text(ExtensionUtil::ToLanguage(isFirst ? kScoreHead : kKillHead));
  players_.show(false);
  me_.show(false);
  CrossManorManager::Instance()->CrossTerritoryRankReq(_curRankType);
}

// The answer may be that of the other tab.
void CrossManorRankPanel::OnCrossTerritoryRankReq() {
  SCRIPTED(OnCrossTerritoryRankReq);
  const auto ranking = ofPlayer<CrossManorData>()->pbCrossRankDatas;
  // After a quick change from tab 0 to tab 1, a late answer of type 2 is dropped here, and the
  // list stays hidden until type 1 comes.
  if (!ranking || int32_t(ranking->rank_type) != _curRankType) return;
  players_.show(!ranking->rank_datas.empty());
  if (!ranking->rank_datas.empty()) {
    players_->SetDataList<CrossManorPlayerRankItem>(ranking->rank_datas);
    players_->ClearSelected();
  }
  // The own line appears even when the ranking is empty; without a record it shows nobody.
  me_.show(true);
  me_->SetData(ranking->self_datas);
}

}  // namespace ModuleCrossManor
