/*
 * Runs two popups that report to the server when they close: an invitation to a guild and the news
 * of a title. Invitations wait in guildData, and showNextInvitation takes the first one out and
 * opens the panel. Buttons and countdown just choose a reply and close the panel. OnClose then
 * sends the reply, settles the waiting invitations and after a pause shows the next one, if any is
 * left.
 */
#include "features/guild/joining/guildPopups.h"

#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "kernel/Method.h"
#include "tables/social/guildHelpers.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::title_helper;

DESCRIBE(GuildInvitePanel, GuildTerritoryTitleTips)

// ---- An invitation

void showNextInvitation() {
  auto& waiting = GuildManager::Instance()->guildData()->waitingInvitations;
  // One panel at a time. The rest keep waiting until OnClose leads back here.
  if (waiting.empty() || PanelManager::Instance()->isShownOrAwaited(PanelName::GuildInvitePanel)) return;
  const auto next = waiting.front();
  // Taken out before it is shown, so that answerWaiting finds just the others in the queue.
  waiting.erase(waiting.begin());
  ExtensionUtil::Show(PanelName::GuildInvitePanel, next);
}

static void refuseWaiting() {
  // The exchange empties the queue first, so the loop runs over a list of its own.
  for (const auto& one : std::exchange(GuildManager::Instance()->guildData()->waitingInvitations, {}))
    GuildManager::Instance()->ReplyInvitationReq(InviteReply::Refuse, one->inviter_dbid, one->alliance_dbid);
}

// A second tap on the same button would answer the next one unread. Another guild may have taken him in meanwhile.
static void showNextSoon() {
  constexpr uint32_t kPauseMs = 700;
  // The player may be gone or out of the world when the timer fires, so a handle is kept and
  // tested.
  TimerHeap::AddTimer(kPauseMs, 0, [player = Handle<PlayerAvatar>(PlayerAvatar::Player())] {
    if (!player || !player->isInWorld) return;
    // The refusals empty the queue, and the call below then finds nothing to show.
    if (player->alliance_state != 0) refuseWaiting();
    showNextInvitation();
  });
}

// His answer counts for the same guild's other invitations, too. After a yes or "none for today" no other one waits.
static void answerWaiting(const PbInviteMessage& answered, int32_t reply) {
  auto& waiting = GuildManager::Instance()->guildData()->waitingInvitations;
  const int32_t replyToOthers = reply == InviteReply::Agree ? InviteReply::Refuse : reply;
  // The queue is emptied and rebuilt in its old order. Say A, B, A wait and an invitation of A is
  // answered. Refuse: both A are refused and B waits on. Agree: B is refused, and the two A get no
  // reply of their own. RefuseThisLogin: all three get that same reply.
  for (const auto& other : std::exchange(waiting, {})) {
    const bool isSameGuild = other->alliance_dbid == answered.alliance_dbid;
    if (!isSameGuild && reply == InviteReply::Refuse)
      waiting.push_back(other);
    else if (!isSameGuild || reply != InviteReply::Agree)
      GuildManager::Instance()->ReplyInvitationReq(replyToOthers, other->inviter_dbid, other->alliance_dbid);
  }
}

int32_t GuildInvitePanel::refusal() const {
  return refuseAll_->on() ? InviteReply::RefuseThisLogin : InviteReply::Refuse;
}

void GuildInvitePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kSecondsLeftText = 20858;
  // The reply if the panel closes without a button or the countdown. It also clears the answer
  // given to the previous invitation.
  reply_ = InviteReply::Refuse;
  SetData(data);
  // Running out of time equals a tap on the refuse button, so the checkbox counts then, too.
  untilAnswer_.start(
      int32_t(GameData::global_params_helper::GetAutoCloseGuildInvitePanelTime()),
      [this](int32_t left) { timeLeft_->text(ExtensionUtil::ToLanguage(kSecondsLeftText, left)); },
      bind(this, &GuildInvitePanel::OnClickRefuseBtn));
  BasePanel::OnShow(data);
}

void GuildInvitePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kInvitationText = 20854;
  invitation_ = cast<PbInviteMessage>(data.object());
  // Without an invitation OnClose sends no reply.
  if (!invitation_) return;
  const std::string post = GameData::alliance_position_helper::GetPostName(int32_t(invitation_->inviter_post));
  content_->text(ExtensionUtil::ToLanguage(kInvitationText, nameOf(invitation_->alliance_name), post,
                                           nameOf(invitation_->inviter_name)));
}

void GuildInvitePanel::OnClickAgreeBtn() {
  SCRIPTED(OnClickAgreeBtn);
  // Must be set before ClosePanel, since OnClose sends what reply_ holds.
  reply_ = InviteReply::Agree;
  ClosePanel();
}

void GuildInvitePanel::OnClickRefuseBtn() {
  SCRIPTED(OnClickRefuseBtn);
  reply_ = refusal();
  ClosePanel();
}

void GuildInvitePanel::OnClose() {
  SCRIPTED(OnClose);
  // Cleared while it is read, so a second OnClose can't answer the same invitation twice.
  if (const auto answered = std::exchange(invitation_, nullptr)) {
    GuildManager::Instance()->ReplyInvitationReq(reply_, answered->inviter_dbid, answered->alliance_dbid);
    answerWaiting(*answered, reply_);
    showNextSoon();
  }
  BasePanel::OnClose();
}

// ---- A title

void GuildTerritoryTitleTips::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  if (data.isNone()) LoggerHelper::Error("data==null");
  SetData(data);
  BasePanel::OnShow(data);
}

void GuildTerritoryTitleTips::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kConquestText = 20861;
  constexpr uint32_t kIsHeld = 1, kIsWonByGuild = 2;  // the others are still to be claimed
  constexpr int32_t kClaimText = 50006, kKnownText = 33015;
  news_ = cast<PbAllianceTitle>(data.object());
  if (!news_) return;
  const int32_t titleId = int32_t(news_->title_id);
  const std::string title = title_helper::GetTitleName(titleId);
  const std::string territory = GameData::alliance_territory_helper::GetManorName(int32_t(news_->territory_id));
  territory_->text(territory);
  title_->Show(titleId);
  fightForce_->text(toText(title_helper::GetTitleFightForce(titleId)));

  // Types 1 and 2 are mere news, any other value is a title to claim. This decides the short text,
  // the button's label and whether a countdown runs.
  const bool isNew = news_->notice_type != kIsHeld && news_->notice_type != kIsWonByGuild;
  longText_->text(ExtensionUtil::ToLanguage(kConquestText, nameOf(news_->alliance_name), territory, title));
  shortText_->text(ExtensionUtil::ToLanguage(isNew ? 20859 : 20860, news_->rank_id, title));
  // Both texts are filled above, but just one is visible: the long one for a title won by the
  // guild, otherwise the short one.
  longText_.show(news_->notice_type == kIsWonByGuild);
  shortText_.show(news_->notice_type != kIsWonByGuild);
  answerLabel_->text(ExtensionUtil::ToLanguage(isNew ? kClaimText : kKnownText));
  timeLeft_.show(isNew);
  // A countdown from earlier data must not go on, as it would close the panel under news that has
  // none.
  untilClaimed_.stop();
  if (isNew)
    untilClaimed_.start(
        GameData::global_params_helper::GetAllianceRankTitleAutoGetTime(), [this](int32_t left) { showTimeLeft(left); },
        bind(this, &GuildTerritoryTitleTips::OnClickGetOrKnowBtn));
}

void GuildTerritoryTitleTips::showTimeLeft(int32_t seconds) const {
  constexpr int32_t kTimeLeftText = 20862;
  // Splits into hours, minutes and seconds: 3725 gives 1, 2 and 5.
  timeLeft_->text(ExtensionUtil::ToLanguage(kTimeLeftText, seconds / 3600, seconds / 60 % 60, seconds % 60));
}

void GuildTerritoryTitleTips::OnClose() {
  SCRIPTED(OnClose);
  // Sent however the panel was closed, and for mere news as well. The type tells the server which
  // notice it was.
  if (news_) GuildManager::Instance()->GainTerritoryTitleReq(news_->notice_type);
  BasePanel::OnClose();
}

// Claiming and acknowledging share this button, and the countdown ends here, too. Closing is
// enough, because OnClose sends the request.
void GuildTerritoryTitleTips::OnClickGetOrKnowBtn() {
  SCRIPTED(OnClickGetOrKnowBtn);
  ClosePanel();
}

}  // namespace ModuleGuild
