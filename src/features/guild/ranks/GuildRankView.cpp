/*
 * Draws the ranking tab and the plain guild list that takes its place while the fights for ranks
 * are closed. Enabling the tab subscribes to two answers and one player property, then asks for
 * the territories. The answers, the property and the switch button all end in FreshView, which
 * rebuilds the tab from GuildManager's data and isPerson_, the one piece of state the tab keeps.
 * The plain list runs beside it, with its own event and its own rows.
 */
#include "features/guild/ranks/GuildRankView.h"

#include "core/Global.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/fightForce.h"

namespace ModuleGuild {

DESCRIBE(GuildRankItem, GuildAllianceRankCommonView, GuildRankView)

// ---- The plain list

void GuildRankItem::Look::show(const PbAllianceRankData& guild, int32_t rank) const {
  place->ShowRankNum(rank);
  name->text(nameOf(guild.alliance_name));
  leader->text(nameOf(guild.leader_name));
  level->text(toText(guild.alliance_level));
  members->text(membersOf(guild));
  force->text(toText(forceOf(guild)));
}

// The online look is the default. The offline one shows only when RefreshOfflineContent is called
// instead.
void GuildRankItem::Refresh() { RefreshOnlineContent(); }

void GuildRankItem::RefreshOnlineContent() {
  SCRIPTED(RefreshOnlineContent);
  online_.node.show(true);
  offline_.node.show(false);
  // The place comes from the row's position, not from the record: Index 0 is shown as place 1. The
  // nodes are switched before this test, so a row without a record shows the online look with its
  // texts untouched.
  if (record()) online_.show(*record(), Index + 1);
}

void GuildRankItem::RefreshOfflineContent() {
  SCRIPTED(RefreshOfflineContent);
  offline_.node.show(true);
  online_.node.show(false);
  if (record()) offline_.show(*record(), Index + 1);
}

void GuildRankItem::Show() { SCRIPTED(Show); }
void GuildRankItem::Hide() { SCRIPTED(Hide); }
void GuildRankItem::Dispose() { SCRIPTED(Dispose); }

void GuildAllianceRankCommonView::OnEnable() {
  // Subscribed before the list begins, so that an answer to its request finds the listener in
  // place.
  listen(GuildEvents::ACTION_ALLIANCE_RANK_REQ, &GuildAllianceRankCommonView::OnAllianceRankResp);
  guilds_.begin();
}

void GuildAllianceRankCommonView::OnAllianceRankResp() {
  SCRIPTED(OnAllianceRankResp);
  guilds_.show<GuildRankItem>(GuildManager::Instance()->guildData()->allianceData);
}

// ---- The tab

// What is known of his guild's place may be yesterday's: he hears of it when the answer has come.
void GuildRankView::OnEnable() {
  // The ranking answer needs only a redraw. The territory answer goes through OnAllianceTerritory,
  // because it may also bring up the message box.
  listen(GuildEvents::ACTION_ALLIANCE_FIGHT_RANK_REQ, &GuildRankView::FreshView);
  listen(GuildEvents::ACTION_ALLIANCE_TERRITORY_REQ, &GuildRankView::OnAllianceTerritory);
  watchPlayer(*this, "alliance_rank_state", bind(this, &GuildRankView::FreshView));
  GuildManager::Instance()->AllianceTerritoryReq();
}

void GuildRankView::setPersonDefaultView(bool isPerson) {
  SCRIPTED(setPersonDefaultView, isPerson);
  // Must be stored before FreshView, which reads it to choose the side.
  isPerson_ = isPerson;
  // Beside the guilds stands his own place, which comes with the list of the members.
  if (!isPerson && GuildManager::Instance()->isFightRankOpen()) GuildManager::Instance()->AllianceFightRankReq(1);
  // Draws at once from what is already held. The answer to the request above calls FreshView again
  // through the listener.
  FreshView();
}

void GuildRankView::OnChangeState() {
  SCRIPTED(OnChangeState);
  // Sends no request: the other side is drawn from data that GuildManager holds.
  isPerson_ = !isPerson_;
  FreshView();
}

void GuildRankView::OnAllianceTerritory() {
  SCRIPTED(OnAllianceTerritory);
  CheckMessageBox();
  FreshView();
}

// Beside the ranking of the members stands the rank of the guild, and the other way round.
void GuildRankView::FreshView() {
  SCRIPTED(FreshView);
  constexpr int32_t kUnranked = 13105, kAmongFirst = 20852;
  const bool isOpen = GuildManager::Instance()->isFightRankOpen();
  // While the ranking is closed isPerson_ has no say, so exactly one of the three lists is
  // visible: plain_ when closed, otherwise members_ or guilds_.
  const bool showsMembers = isOpen && isPerson_;
  members_.show(showsMembers);
  guilds_.show(isOpen && !isPerson_);
  plain_.show(!isOpen);
  bar_.show(isOpen);
  otherLabel_->text(ExtensionUtil::ToLanguage(showsMembers ? 20848 : 20840));
  // The rest fills only texts inside bar_, which is hidden by now.
  if (!isOpen) return;

  const int32_t rank =
      showsMembers ? GuildManager::Instance()->GetMyAllianceFightRank() : GuildManager::Instance()->GetMyFightRank();
  // Rank 0 means no place. A guild ranked 1 to 3 gets a common wording instead of its number, as
  // the first three are shown as equals: guild rank 2 gives that wording, guild rank 4 gives "4",
  // but the player's own rank 2 stays "2".
  const std::string rankText = rank == 0                   ? ExtensionUtil::ToLanguage(kUnranked)
                               : showsMembers && rank <= 3 ? ExtensionUtil::ToLanguage(kAmongFirst)
                                                           : toText(rank);
  rank_->text(ExtensionUtil::ToLanguage(showsMembers ? 20846 : 20838) + rankText);
  const auto territories = GuildManager::Instance()->guildData()->pbTerritoryDatas;
  // The guild's force travels with the territory data, so it reads 0 until that has arrived.
  const uint64_t force = !showsMembers ? playersFightForce()
                         : territories ? territories->extra("fight_force_64", uint64_t(0))
                                       : 0;
  force_->text(ExtensionUtil::ToLanguage(showsMembers ? 20847 : 20839) + toText(force));
}

void GuildRankView::CheckMessageBox() {
  SCRIPTED(CheckMessageBox);
  constexpr int32_t kAmongFirst = 20849, kConfirm = 10;
  if (GuildManager::Instance()->CheckRankhadSum()) {
    const auto onSeen = [] {
      // Cleared before the event and the two notice checks, so that whoever reads the flag in
      // response finds it already down.
      GuildManager::Instance()->guildData()->showRankMsg = false;
      EventDispatcher::TriggerEvent(GuildEvents::HAD_SUM);
      GameData::Function::CheckNotice(FunctionIdEnum::Guild);
      GameData::Function::CheckNotice(FunctionIdEnum::GuildInfo);
    };
    ask({.text = kAmongFirst,
         .sure = kConfirm,
         .onSure = onSeen,
         .onCancel = nullptr,
         .hasCross = false,
         .closesBeside = false});
  }
  // Written whether or not the question was asked, and only after the check above has run.
  GuildManager::Instance()->lastTimeEnterRank(int32_t(Global::serverTimeStampSecond()));
}

}  // namespace ModuleGuild
