/*
 * Keeps the small news buttons of the main panel in step with the player's data. Events and
 * watched properties call the handlers, which mostly ignore what the event was about, ask the data
 * again and then set a button, its dot and sometimes a tween. A press opens the matching panel,
 * and for several buttons it also takes the notice down. The visible state of a button is itself
 * used as memory: some methods compare with it to find out whether anything has changed, and the
 * kill record gives way to a visible proposal, so the proposal has to be settled first.
 */
#include "ui/hud/main/MainUIPanel.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/ChatEvents.h"
#include "events/ConvoyEvents.h"
#include "events/CopyEvents.h"
#include "events/CustomerServiceEvents.h"
#include "events/FriendEvent.h"
#include "events/MailEvents.h"
#include "events/MainUIEvents.h"
#include "events/MallEvents.h"
#include "events/RedEnvelopeEvents.h"
#include "events/TeamEvents.h"
#include "features/chat/ChatData.h"
#include "features/dungeon/CopyData.h"
#include "features/escort/ConvoyDataManager.h"
#include "features/functions/function_helper.h"
#include "features/guild/RedEnvelopeData.h"
#include "features/guild/RedEnvelopeManager.h"
#include "features/mall/MallDataManager.h"
#include "features/marriage/MarryData.h"
#include "features/social/FriendData.h"
#include "features/social/MailDataManager.h"
#include "features/social/service/CustomerServiceData.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/tweens/smallTweens.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

// ShowAllianceChatView opens the first channel. The other two decide in OnReceiveContent which
// button a message concerns.
constexpr int32_t kGuildChannel = 12, kPrivateChannel = 15, kServiceChannel = 17;
constexpr int32_t kFriendsFunction = 2, kServiceFunction = 4, kMailFunction = 6, kEnvelopesFunction = 84;

// Only the value 1 counts as being in a guild, while OnAllianceStateChanged clears the envelopes
// only at 0. Any other value gives neither effect.
static bool isInGuild() { return PlayerAvatar::Player()->alliance_state == 1; }

void MainUIPanel::listenForNews() {
  listen(TeamEvents::ON_APPLY_LIST_CHANGE, &Self::OnTeamApplyListChange);
  listen(TeamEvents::ON_INVITE_LIST_CHANGE, &Self::OnTeamInviteListChange);
  listen(MailEvents::REFRESH_MAIN_UI_MAIL_MSG, &Self::RefreshMailsMsg);
  listen(FriendEvent::REFRESH_FRIEND_NOTICE, &Self::RefreshFriendNotice);
  listen(ChatEvents::RECEIVE_CONTENT, &Self::OnReceiveContent);
  listen(ChatEvents::READ_CHAT_NEW_MSG, &Self::OnReadChatNewMsg);
  // All these events lead to the same method, since the button depends on several conditions and
  // each of them has to be tested again whichever one changed. The watch on total_charge below
  // joins them for the same reason.
  listen(CustomerServiceEvents::ACTION_GSKF_INFO_REQ, &Self::CheckShowGskfBtn);
  listen(CustomerServiceEvents::ACTION_GSKF_ONLINE_RESP, &Self::CheckShowGskfBtn);
  listen(CustomerServiceEvents::ACTION_GSKF_OFFLINE_RESP, &Self::CheckShowGskfBtn);
  listen(RedEnvelopeEvents::ACTION_RED_ENVELOPE_TELL_REQ, &Self::UpdateRedEnvelopeBtnStatus);
  listen(RedEnvelopeEvents::CLOSE_RED_ENVELOPE_BTN, &Self::CloseRedEnvelopeBtn);
  listen(CopyEvents::REFRESH_SHOW_KILL_RECORD_BTN, &Self::ShowPkRecordBtn);
  listen(MallEvents::REFRESH_SHOW_MYSTERY_MALL, &Self::CheckToShowMysteryMall);
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &Self::CheckToShowMysteryMallById);
  listen(ConvoyEvents::CONVONY_TASK_PROCESS, &Self::UpdateConvoyState);
  listen(MainUIEvents::LOAD_EXTERNAL_PROGRESS_CHANGE, &Self::OnLoadExternalProgressChange);
  listen(MainUIEvents::ALL_EXTERNAL_LOADED, &Self::AllExternalLoaded);
  hud::watchPlayer(this, {"alliance_state"}, &Self::OnAllianceStateChanged);
  hud::watchPlayer(this, {"total_charge"}, &Self::CheckShowGskfBtn);
}

void MainUIPanel::hideNews() {
  for (const auto* dot :
       {&privateChatDot_, &envelopeDot_, &proposalDot_, &pkRecordDot_, &limitedShopDot_, &vipServiceDot_})
    dot->show(false);
  for (const auto* button : {&teamNews_, &proposal_, &pkRecord_, &vipService_}) button->show(false);
  // These two are the buttons that get a tween in this file. It is stopped along with hiding the
  // news, so that none goes on running from before.
  for (const auto* button : {&teamNews_, &privateChat_}) TweenTreasureBox::Stop(&button->node());
  limitedShopGlow_->Stop();
  convoy_.show(false);
}

// ---- The team: applications to a captain, or invitations to one who is alone

void MainUIPanel::refreshTeamButton() {
  const TeamData& team = *ofPlayer<TeamData>();
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const bool hasNews =
      team.teamId() == 0 ? !team.teamInviteList.empty() : team.captainId() == player->dbid() && !team.teamApplyList.empty();
  const bool isShown =
      hasNews && player->level() >= teamLevel_ && hud::shows(&GameData::inst_type_operate_helper::IsShowTeamMsg);
  // The lists may change many times while the button stays up. Leaving early keeps the tween from
  // starting anew with every change.
  if (isShown == teamNews_->Visible()) return;
  teamNews_.show(isShown);
  if (isShown)
    TweenTreasureBox::Begin(&teamNews_.node());
  else
    TweenTreasureBox::Stop(&teamNews_.node());
}

void MainUIPanel::OnTeamApplyListChange() {
  SCRIPTED(OnTeamApplyListChange);
  refreshTeamButton();
}

void MainUIPanel::OnTeamInviteListChange() {
  SCRIPTED(OnTeamInviteListChange);
  refreshTeamButton();
}

void MainUIPanel::OnClickTeamMsg() {
  SCRIPTED(OnClickTeamMsg);
  ExtensionUtil::Show(PanelName::TeamApply);
  // The button goes away although the lists may still have entries. The next change of a list runs
  // the check again and can bring it back.
  teamNews_.show(false);
  TweenTreasureBox::Stop(&teamNews_.node());
}

// ---- Mail and friends

void MainUIPanel::RefreshMailsMsg() {
  SCRIPTED(RefreshMailsMsg);
  mail_.show(ofPlayer<MailDataManager>()->NewMailCount() > 0);
}

void MainUIPanel::ShowMailView() {
  SCRIPTED(ShowMailView);
  ExtensionUtil::Show(PanelName::MailPanel, GameData::function_helper::GetFunction(kMailFunction));
}

void MainUIPanel::RefreshPrivateChatBtn() {
  SCRIPTED(RefreshPrivateChatBtn);
  privateChat_.show(GameData::isOpen(kFriendsFunction));
}

void MainUIPanel::RefreshFriendNotice() {
  SCRIPTED(RefreshFriendNotice);
  const auto messages = ofPlayer<ChatData>()->ChatPrivateData;
  hasFriendMsg_ = ofPlayer<FriendData>()->newApplicationMsgSet->size() > 0;
  // This must come before IsHavePrivateMsg, so that the dot is decided by the messages that remain
  // after the removal.
  messages->RemovePrivateMsgNotFriend();
  const bool hasNews = hasFriendMsg_ || messages->IsHavePrivateMsg();
  privateChatDot_.show(hasNews);
  // The tween is only stopped here. It starts in OnReceiveContent, so a refresh that finds old
  // messages shows the dot without movement.
  if (!hasNews) TweenTreasureBox::Stop(&privateChat_.node());
}

void MainUIPanel::OnReceiveContent(int32_t channel, const Ref<PbChatInfoResp>& chatInfo) {
  SCRIPTED(OnReceiveContent, channel, chatInfo);
  // While the friend panel is showing, neither the private chat nor the customer service gets a
  // notice from here.
  if (PanelManager::Instance()->IsPanelShowing(PanelName::FriendPanel)) return;
  if (channel == kServiceChannel) RefreshGskfNotice();
  if (channel != kPrivateChannel) return;
  privateChatDot_.show(true);
  TweenTreasureBox::Begin(&privateChat_.node());
}

void MainUIPanel::ShowPrivateChatView() {
  SCRIPTED(ShowPrivateChatView);
  // The flag is read and cleared in one step, so applications come first and the next press goes
  // on to the friends. In the first case the tween keeps running, because messages may still wait
  // behind the applications.
  if (std::exchange(hasFriendMsg_, false)) {
    ExtensionUtil::Show(PanelName::FriendApplication);
  } else {
    GameData::navigate(kFriendsFunction);
    TweenTreasureBox::Stop(&privateChat_.node());
  }
  // The flag was cleared above, so unless it has been raised again meanwhile, the private messages
  // alone decide whether the dot stays.
  privateChatDot_.show(hasFriendMsg_ || ofPlayer<ChatData>()->ChatPrivateData->IsHavePrivateMsg());
}

void MainUIPanel::ShowAllianceChatView() {
  SCRIPTED(ShowAllianceChatView);
  ExtensionUtil::Show(PanelName::Chat, kGuildChannel);
}

void MainUIPanel::ShowFriendApplication() { SCRIPTED(ShowFriendApplication); }
void MainUIPanel::FadeInMailMsg(const Value& tweener) { SCRIPTED(FadeInMailMsg, tweener); }
void MainUIPanel::FadeOutMailMsgt(const Value& tweener) { SCRIPTED(FadeOutMailMsgt, tweener); }

// ---- The customer service

void MainUIPanel::CheckShowGskfBtn() {
  SCRIPTED(CheckShowGskfBtn);
  // All four conditions must hold. The setting hides the button only when it is exactly "0"; any
  // other text leaves the decision to the charge, the service data and the function's state.
  vipService_.show(SystemConfig::GetValueInCfg("IsShowGskfBtn") != "0" &&
                   int64_t(PlayerAvatar::Player()->total_charge()) >= vipServiceCharge_ &&
                   ofPlayer<CustomerServiceData>()->GetGskfData() && GameData::isOpen(kServiceFunction));
}

void MainUIPanel::RefreshGskfNotice() {
  SCRIPTED(RefreshGskfNotice);
  // A hidden button leaves its dot untouched, so the dot's state means something only while the
  // button is visible.
  if (vipService_->Visible()) vipServiceDot_.show(ofPlayer<ChatData>()->ChatGskfData->IsHaveGskfMsg());
}

void MainUIPanel::OnReadChatNewMsg(int32_t channelId) {
  SCRIPTED(OnReadChatNewMsg, channelId);
  if (channelId == kServiceChannel) RefreshGskfNotice();
}

void MainUIPanel::OnClickGskfBtn() {
  SCRIPTED(OnClickGskfBtn);
  // The agent is fetched again at the press, and without one nothing happens. The friends function
  // gets his uid, his name and channel 17, all as text.
  if (const auto agent = ofPlayer<CustomerServiceData>()->GetGskfData())
    GameData::navigate(kFriendsFunction,
                       {toText(agent->uid), std::string(agent->name.view()), toText(kServiceChannel)});
}

// ---- Red envelopes

void MainUIPanel::UpdateRedEnvelopeBtnStatus() {
  SCRIPTED(UpdateRedEnvelopeBtnStatus);
  constexpr uint32_t kToSend = 1, kToOpen = 2;
  const RedEnvelopeData& data = *ofPlayer<RedEnvelopeData>();
  const auto news = data.redEnvelopeBroadcast;
  // An envelope in state 1 concerns only its sender, one in state 2 everybody in the guild. If
  // player 7 has sent one in state 1, player 8 of the same guild sees nothing until the state
  // becomes 2.
  const bool concernsHim = news && isInGuild() &&
                           (news->envelope_state == kToOpen ||
                            (news->envelope_state == kToSend && news->sender_dbid == PlayerAvatar::Player()->dbid()));
  // The list is asked for even when the broadcast doesn't concern him, as long as the envelope
  // view is open. The button, on the other hand, stays hidden while that view is open.
  if (concernsHim || data.isOpenRedEnvelopeView) RedEnvelopeManager::Instance()->RedEnvelopeListReq();
  envelope_.show(concernsHim && !data.isOpenRedEnvelopeView);
  envelopeDot_.show(envelope_->Visible());
}

void MainUIPanel::CloseRedEnvelopeBtn() {
  SCRIPTED(CloseRedEnvelopeBtn);
  envelope_.show(false);
  envelopeDot_.show(false);
}

void MainUIPanel::OnAllianceStateChanged() {
  SCRIPTED(OnAllianceStateChanged);
  if (PlayerAvatar::Player()->alliance_state != 0) return;
  ofPlayer<RedEnvelopeData>()->ClearRedEnvelopeStatus();
  CloseRedEnvelopeBtn();
}

void MainUIPanel::ShowRedEnvelopeView() {
  SCRIPTED(ShowRedEnvelopeView);
  constexpr int32_t kNoGuildTip = 35908;
  // The notice goes away in either case, also when he is no longer in a guild and gets only the
  // tip.
  CloseRedEnvelopeBtn();
  if (isInGuild())
    GameData::navigate(kEnvelopesFunction, {"4"});
  else
    SystemInfoManager::Instance()->Show(kNoGuildTip);
}

// ---- A proposal, and the record of who has killed him. They share a place; the proposal wins.

void MainUIPanel::ShowProposeBtn() {
  SCRIPTED(ShowProposeBtn);
  const MarryData* marriage = ofPlayer<MarryData>().get();
  // The end is exclusive: with a proposeTime of 1000 and a proposeRespCD of 60 the button shows at
  // 1059 and is gone at 1060. Without marriage data it counts as not waiting.
  const bool waits = marriage && Global::serverTimeStampSecond() < marriage->proposeTime + marriage->proposeRespCD;
  if (waits == proposal_->Visible()) return;
  proposal_.show(waits);
  // The place has just been taken or set free, so the record's button must be decided again, and
  // only after proposal_ has its new state.
  CheckToShowPkRecord();
}

void MainUIPanel::OnClickProposeBtn() {
  SCRIPTED(OnClickProposeBtn);
  if (const auto proposer = ofPlayer<MarryData>()->proposerInfo) ExtensionUtil::Show(PanelName::MarryMe, proposer);
}

void MainUIPanel::CheckToShowPkRecord() {
  SCRIPTED(CheckToShowPkRecord);
  pkRecord_.show(!proposal_->Visible() && !ofPlayer<CopyData>()->showKillRecordDataList.empty());
  // The dot is only ever switched on here. ShowPkRecord and hideNews switch it off, so a repeated
  // check can't lose a notice he has not looked at.
  if (pkRecord_->Visible() && !PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(PanelName::PkRecord))
    pkRecordDot_.show(true);
}

void MainUIPanel::ShowPkRecordBtn() {
  SCRIPTED(ShowPkRecordBtn);
  ShowProposeBtn();
  // ShowProposeBtn returns early if the proposal's state is unchanged and then doesn't look at the
  // record, so the check is needed here as well.
  CheckToShowPkRecord();
}

void MainUIPanel::ShowPkRecord() {
  SCRIPTED(ShowPkRecord);
  ExtensionUtil::Show(PanelName::PkRecord);
  pkRecordDot_.show(false);
}

// ---- The limited shop

void MainUIPanel::CheckToShowMysteryMall() {
  SCRIPTED(CheckToShowMysteryMall);
  limitedShop_.show(ofPlayer<MallDataManager>()->CheckMysteryMallBtn());
  limitedShopGlow_->Visible(ofPlayer<MallDataManager>()->IsShowMysteryMallNotice);
}

void MainUIPanel::CheckToShowMysteryMallById(int32_t marketId) {
  SCRIPTED(CheckToShowMysteryMallById, marketId);
  constexpr int32_t kLimitedShop = 10;
  const auto goods = ofPlayer<MallDataManager>()->MallDataDict->entries.get(marketId);
  // The event names a single article. Ids that aren't in the dictionary and goods of other mall
  // types are ignored, as they can't change this button.
  if (goods && goods->MallType() == kLimitedShop) CheckToShowMysteryMall();
}

void MainUIPanel::ShowMysteryMallPanel() {
  SCRIPTED(ShowMysteryMallPanel);
  ExtensionUtil::Show(PanelName::MysteryMallPanel);
}

// ---- The escort

void MainUIPanel::UpdateConvoyState() {
  SCRIPTED(UpdateConvoyState);
  startTimer(0, 1000, &Self::showConvoyTime);
}

void MainUIPanel::showConvoyTime() {
  // ConvoyLeftTime is a moment in server time and not a duration: with 5000 there and a clock at
  // 4970 the text is "30s". Widening it before the subtraction lets a moment that has passed give
  // a negative number instead of wrapping round.
  const int64_t secondsLeft = int64_t(ofPlayer<ConvoyDataManager>()->ConvoyLeftTime) - Global::serverTimeStampSecond();
  convoy_.show(secondsLeft > 0);
  // The timer ends itself here, after the clock has been hidden. UpdateConvoyState has to start it
  // again for the next escort.
  if (secondsLeft <= 0) return stopTimer(&Self::showConvoyTime);
  convoyTime_->text(fmt("{0}s", secondsLeft));
}

void MainUIPanel::OnClickConvoyBtn() {
  SCRIPTED(OnClickConvoyBtn);
  ExtensionUtil::Show(PanelName::Convoy);
}

// ---- The download in the background

void MainUIPanel::OnLoadExternalProgressChange(int32_t current, int32_t total, const std::string& currentLoadName) {
  SCRIPTED(OnLoadExternalProgressChange, current, total, currentLoadName);
  // The share is rounded down: 3 of 8 gives 300 / 8 and so "37%". The product is taken in 64 bits
  // to keep large counts from overflowing, and a total of 0 gives 0% instead of a division by
  // zero.
  downloaded_->text(fmt("{0}%", total > 0 ? int64_t(current) * 100 / total : 0));
}

void MainUIPanel::AllExternalLoaded() {
  SCRIPTED(AllExternalLoaded);
  download_.show(false);
}

void MainUIPanel::OnClickBackgroundLoad() {
  SCRIPTED(OnClickBackgroundLoad);
  ExtensionUtil::Show(PanelName::BackgroundLoadTips);
}

}  // namespace ModuleMainUI
