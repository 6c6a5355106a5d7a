/*
 * Shows who holds the three territories, how the player's guild stands, and the titles and
 * fighters of the chosen territory. SetData requests the territories and the titles, and their
 * answers come back as events. A choice also travels as an event: ManorInfoView::choose() sends
 * it, the three views move the mark, and the panel's onChosen switches between the view for a held
 * territory and that for a free one. onTerritories ends with such a choice, so the lower part is
 * filled without a tap.
 */
#include "features/territory/guilds/ManorTitlePanel.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/random.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleManor {
using GameData::alliance_territory_helper;

DESCRIBE(ManorInfoView, ManorTitleNoAllianceView, ManorTitleAllianceView, ManorTitlePanel)

static constexpr int32_t kNone = 57224;
static std::string textOf(int32_t languageId) { return ExtensionUtil::ToLanguage(languageId); }

// ---- A territory

void ManorInfoView::OnEnable() {
  // Each view hears every choice and compares the id with its own, so choosing one territory also
  // clears the mark on the others.
  listen(ManorEvents::REFRESH_TERRITORY_ALLIANCE_INFO, &ManorInfoView::markIfChosen);
  listen(ManorEvents::REFRESH_NOOCCUPY_TERRITORY_INFO, &ManorInfoView::markIfChosen);
}

void ManorInfoView::SetInfo(const Ref<PbTerritory>& territory) {
  SCRIPTED(SetInfo, territory);
  constexpr int32_t kHolder = 57213;
  _data = territory;
  held_.show(bool(territory));
  holder_.show(bool(territory));
  free_.show(!territory);
  freeText_.show(!territory);
  if (territory)
    holder_->text(ExtensionUtil::ToLanguage(kHolder, TessikProtoUtils::ParseByteArrToString(territory->alliance_name)));
}

// Changes nothing itself. The record kept by SetInfo decides which event goes out, and the
// listeners do the rest.
void ManorInfoView::choose() {
  if (_data)
    EventDispatcher::TriggerEvent(ManorEvents::REFRESH_TERRITORY_ALLIANCE_INFO, territoryId, _data);
  else
    EventDispatcher::TriggerEvent(ManorEvents::REFRESH_NOOCCUPY_TERRITORY_INFO, territoryId);
}

// ---- Its titles and its best fighters

void ManorTitleNoAllianceView::SetData(int32_t territoryId) {
  SCRIPTED(SetData, territoryId);
  const auto territory = alliance_territory_helper::GetCfgData(territoryId);
  // Places beyond the row's titles get 0: with two titles, the third holder is given 0. The same
  // goes for all three if the territory has no row.
  for (size_t i = 0; i < std::size(titles_); i++) {
    const auto titles = territory ? territory->post_title() : nullptr;
    titles_[i]->Show(titles && i < titles->size() ? (*titles)[i] : 0);
  }
}

// Flattens the blocks into two lists, so that an index stands for a rank. If the first block had
// four names, index 4 would be the first name of the second block. Names and forces must come in
// the same order, because RefreshFightRank writes both with one index.
void ManorTitleAllianceView::OnCreate() {
  const auto collect = [](Texts& all, const Child<eng::Node>& block) {
    for (eng::Text* text : block->below<eng::Text>(true)) all.emplace_back(text);
  };
  for (const auto& block : names_) collect(_playerNameList, block);
  for (const auto& block : forces_) collect(_playerFightList, block);
  if (front_.get()) front_->getOrAdd<ReorderUISortingOrder>();
}

void ManorTitleAllianceView::OnEnable() {
  listen(ManorEvents::ACTION_TERRITORY_FIGHT_RANK_REQ, &ManorTitleAllianceView::RefreshFightRank);
}

// The fighters of the territory before would stay if the server refused the answer.
void ManorTitleAllianceView::SetData(int32_t territoryId) {
  SCRIPTED(SetData, territoryId);
  constexpr int32_t kFighters = 10;
  showRows(0);
  ManorManager::Instance()->TerritoryFightRankReq(territoryId, kFighters);
  // The override replaces the base method, so the titles have to be filled by this call.
  ManorTitleNoAllianceView::SetData(territoryId);
}

void ManorTitleAllianceView::showRows(size_t count) {
  for (const auto* texts : {&_playerNameList, &_playerFightList})
    for (size_t i = 0; i < texts->size(); i++) (*texts)[i]->node().active(i < count);
}

void ManorTitleAllianceView::RefreshFightRank() {
  SCRIPTED(RefreshFightRank);
  constexpr int32_t kForce = 53105;
  const auto fighters = ofPlayer<ManorData>()->fightRankList;
  if (!fighters) return;
  // The shortest of the three sets the number of rows: ten fighters with nine name labels and ten
  // force labels give nine rows. So the loop stays within each list.
  const size_t rows = std::min({fighters->size(), _playerNameList.size(), _playerFightList.size()});
  showRows(rows);
  for (size_t i = 0; i < rows; i++) {
    const PbFightRankItem& fighter = *(*fighters)[i];
    _playerNameList[i]->text(TessikProtoUtils::ParseByteArrToString(fighter.member_name));
    _playerFightList[i]->text(ExtensionUtil::ToLanguage(kForce, fighter.member_fight));
  }
}

// ---- The page

void ManorTitlePanel::OnCreate() {
  // The ids have to be there before the first answer, since they are the keys for looking up a
  // territory's record.
  for (int32_t i = 0; i < 3; i++) territories_[i]->territoryId = i + 1;
}

void ManorTitlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Forgets the choice of the last opening, so the first answer picks a territory at random.
  chosen_ = 0;
  // The listeners come before SetData, whose requests they wait for. They also have to be in place
  // before onTerritories calls choose(), which reaches onChosen only through them.
  listen(ManorEvents::ACTION_TERRITORY_DATAS_REQ, &ManorTitlePanel::onTerritories);
  listen(ManorEvents::REFRESH_TERRITORY_ALLIANCE_INFO, &ManorTitlePanel::onChosen);
  listen(ManorEvents::REFRESH_NOOCCUPY_TERRITORY_INFO, &ManorTitlePanel::onFreeChosen);
  listen(TitleEvents::InitTitleData, &ManorTitlePanel::RefreshPostTitle);
  listen(TitleEvents::UpdateTitleData, &ManorTitlePanel::RefreshPostTitle);
  keepCurrent(this, {"alliance_state", "alliance_rank_state"}, &ManorTitlePanel::SetAllianceRankBtnStatus);
  SetData(data);
  BasePanel::OnShow(data);
}

void ManorTitlePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  SetAllianceRankBtnStatus();
  ManorManager::Instance()->TerritoryDatasReq();
  TitleManager::Instance()->RequestTitleBag();
  BasePanel::SetData(data);
}

void ManorTitlePanel::SetAllianceRankBtnStatus() {
  SCRIPTED(SetAllianceRankBtnStatus);
  guildRanks_.refresh();
  memberRanks_.refresh();
}

// 0 stands for no rank. Ranks 1 to 3 share one text, and from 4 on the number itself is shown,
// such as "8".
static std::string rankText(int32_t rank) {
  constexpr int32_t kAmongFirst = 57221;
  return rank == 0 ? textOf(kNone) : rank <= 3 ? textOf(kAmongFirst) : toText(rank);
}

// An id of 0 and one without a name in the table both read as none.
static std::string territoryText(int32_t territory) {
  const std::string name = territory > 0 ? alliance_territory_helper::GetManorName(territory) : "";
  return name.empty() ? textOf(kNone) : name;
}

// What the next settlement brings: only the first three guilds get a territory.
static int32_t expectation(bool hasTerritory, bool isAmongFirst) {
  // A guild with a territory and rank 5 gets kLoses; one without a territory at rank 2 gets kWins.
  constexpr int32_t kWins = 57228, kKeepsOne = 57229, kLoses = 57230, kStaysWithout = 57231;
  if (hasTerritory) return isAmongFirst ? kKeepsOne : kLoses;
  return isAmongFirst ? kWins : kStaysWithout;
}

void ManorTitlePanel::onTerritories() {
  constexpr int32_t kFirstDay = 57214, kLaterDays = 57215, kRank = 57232, kGuildRank = 57220, kTerritory = 57223,
                    kExpected = 57227;
  if (!Canvas()->enabled()) return;  // another panel covers it
  const auto state = ofPlayer<ManorData>();
  const int32_t rank = state->myAllianceRank;
  changes_->text(textOf(TessikTimeUtil::GetServerOpenDays() == 1 ? kFirstDay : kLaterDays));
  rank_->text(textOf(kRank) + toText(state->myFightRank));
  guildRank_->text(textOf(kGuildRank) + rankText(rank));
  territory_->text(textOf(kTerritory) + territoryText(state->myTerritoryId));
  // The lower bound matters: a guild without a rank has 0, which would otherwise count as among
  // the first three.
  expected_->text(textOf(kExpected) + textOf(expectation(state->myTerritoryId > 0, rank >= 1 && rank <= 3)));
  for (const auto& territory : territories_)
    territory->SetInfo(state->territoryDict->entries.get(territory->territoryId));
  const bool hasChosen = chosen_ >= 1 && chosen_ <= 3;
  // Comes after SetInfo, because choose() decides by the record stored there. An earlier choice is
  // repeated on each answer, so the lower part follows a change of holder: chosen_ 2 picks index
  // 1. Otherwise the random index has to lie between 0 and 2.
  territories_[hasChosen ? chosen_ - 1 : eng::range(0, 3)]->choose();
}

void ManorTitlePanel::onChosen(int32_t territoryId, const Ref<PbTerritory>& territory) {
  // Kept for the next answer, when onTerritories repeats the choice.
  chosen_ = territoryId;
  // One of the two views is visible at a time. Showing comes before SetData, so that held_ can be
  // enabled and listening before it asks for the fighters.
  held_.show(bool(territory));
  free_.show(!territory);
  if (territory)
    held_->SetData(territoryId);
  else
    free_->SetData(territoryId);
}

void ManorTitlePanel::RefreshPostTitle() {
  SCRIPTED(RefreshPostTitle);
  constexpr int32_t kOwnTitle = 57235;
  const int32_t title = ofPlayer<TitleData>()->GetOwnedAllianceTitle();
  // With a title the text stops after its heading, as title_ shows the title itself; without one,
  // the word for none follows.
  titleText_->text(textOf(kOwnTitle) + (title > 0 ? "" : textOf(kNone)));
  title_->Show(title);
}

}  // namespace ModuleManor
