/*
 * Runs the guild window: it picks the tab to open, shows the view that belongs to it and keeps the
 * red dots on the tabs up to date. OnShow registers the listeners and then calls SetData, which
 * reads the tab and the kind of ranking from the function's arguments. Each dot has its own
 * refresh method, run on opening and again when its event or player property changes.
 */
#include "features/guild/home/GuildInfoPanel.h"

#include "events/RedEnvelopeEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleGuild {
using GameData::function_helper;

DESCRIBE(GuildInfoPanel)

void GuildInfoPanel::OnCreate() {
  // The order has to match the values of GuildInfoTab, since the tabs are addressed by them: index
  // 3 is GuildRank and gets 20733, the text RefreshRankTips also uses.
  constexpr int32_t kTabs[] = {20730, 20731, 20732, 20733, 20863};
  std::vector<std::string> labels;
  for (const int32_t text : kTabs) labels.push_back(ExtensionUtil::ToLanguage(text));
  tabs_->SetLabels(labels);
  for (int32_t i = 0; i < int32_t(std::size(kTabs)); i++) (*tabs_)[i].SetGreenPoint(false);
}

void GuildInfoPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(GuildEvents::ACTION_ALLIANCE_APPLYERS_REQ, &GuildInfoPanel::RefreshApplyTips);
  listen(GuildEvents::ACTION_ALLIANCE_TERRITORY_REQ, &GuildInfoPanel::onTerritories);
  listen(GuildEvents::HAD_SUM, &GuildInfoPanel::RefreshRankTips);
  listen(RedEnvelopeEvents::ACTION_RED_ENVELOPE_LIST_REQ, &GuildInfoPanel::RefreshRedEnvelopeTips);
  watchPlayer(*this, "alliance_salary", bind(this, &GuildInfoPanel::RefreshDocTips));
  watchPlayer(*this, "alliance_rank_state", bind(this, &GuildInfoPanel::RefreshRankTips));
  RefreshRankTips();
  SetData(data);  // the ranking's tab puts its dot out
  GuildManager::Instance()->AllianceTerritoryReq();
  BasePanel::OnShow(data);
}

void GuildInfoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  int32_t tab = GuildInfoTab::GuildInfo;
  rankType_ = GuildRankType::GuildPersonRank;
  // Arguments "3" and a kind of ranking open the ranking tab on that kind; "2" alone opens the
  // applicants. Without a function or arguments the defaults above hold.
  if (const auto function = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(function);
    if (arguments->size() > 0) tab = parse<int32_t>((*arguments)[0]);
    if (arguments->size() > 1) rankType_ = parse<int32_t>((*arguments)[1]);
    // Cleared once read, so that these arguments don't decide the tab at a later opening.
    function_helper::ClearFunctionArgs(function);
  }
  tabs_->SelectIndex(tab);
  // Called directly, so the views are right whether or not SelectIndex raises the toggles'
  // callback.
  ShowGuildView(tab);
  RefreshDocTips();
  RefreshApplyTips();
  RefreshRedEnvelopeTips();
  BasePanel::SetData(data);
}

// What the tab of the red envelopes shows is the scripts' business.
void GuildInfoPanel::ShowGuildView(int32_t index) {
  SCRIPTED(ShowGuildView, index);
  // An index outside the tabs is ignored: with 7, tab_ and the view it stands for stay as they
  // were.
  if (index >= GuildInfoTab::GuildInfo && index <= GuildInfoTab::RedEnvelope) tab_ = index;
  home_.show(tab_ == GuildInfoTab::GuildInfo);
  members_.show(tab_ == GuildInfoTab::GuildMember);
  applicants_.show(tab_ == GuildInfoTab::GuildApply);
  ranks_.show(tab_ == GuildInfoTab::GuildRank);
  if (tab_ != GuildInfoTab::GuildRank) return;
  (*tabs_)[GuildInfoTab::GuildRank].SetGreenPoint(false);
  // rankType_ remains from the last SetData, so a later press on the ranking tab starts with that
  // kind too.
  ranks_->setPersonDefaultView(rankType_ == GuildRankType::GuildPersonRank);
}

// ---- Red dots

void GuildInfoPanel::RefreshDocTips() {
  SCRIPTED(RefreshDocTips);
  const auto data = GuildManager::Instance()->guildData();
  // Has to run before isCanGetSalary is read in the next statement.
  data->OnAllianceSalaryChanged();
  (*tabs_)[GuildInfoTab::GuildInfo].SetGreenPoint(data->isCanGetSalary);
}

void GuildInfoPanel::RefreshApplyTips() {
  SCRIPTED(RefreshApplyTips);
  (*tabs_)[GuildInfoTab::GuildApply].SetGreenPoint(GuildManager::Instance()->guildData()->isNewApplyMsg);
}

void GuildInfoPanel::RefreshRankTips() {
  SCRIPTED(RefreshRankTips);
  constexpr int32_t kRanking = 20733, kFightRanking = 20830;
  KToggle& tab = (*tabs_)[GuildInfoTab::GuildRank];
  tab.SetLabel(ExtensionUtil::ToLanguage(GuildManager::Instance()->isFightRankOpen() ? kFightRanking : kRanking));
  tab.SetGreenPoint(GuildManager::Instance()->guildData()->showRankMsg);
}

void GuildInfoPanel::RefreshRedEnvelopeTips() {
  SCRIPTED(RefreshRedEnvelopeTips);
  (*tabs_)[GuildInfoTab::RedEnvelope].SetGreenPoint(ofPlayer<RedEnvelopeData>()->hasSendOrGainRedEnvelope);
}

}  // namespace ModuleGuild
