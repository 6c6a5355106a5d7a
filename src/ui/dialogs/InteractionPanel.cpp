/*
 * Shows what can be done with another player and sends the request that is chosen. The table
 * kPlayerActions has a row for each button, and buttons_ runs parallel to it, so one number finds
 * both. SetData hides the menu and asks for the level of the player; the answer comes through
 * OnRefreshInfo to Refresh, which shows the rows that apply, packs them without gaps and places
 * the menu. A press runs its row, after a question where there is one, and then closes the panel.
 */
#include "ui/dialogs/InteractionPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/EventDispatcher.h"
#include "events/LevelAttriEvents.h"
#include "events/MainUIEvents.h"
#include "features/character/LevelAttriManager.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/chat/ChatManager.h"
#include "features/functions/function_helper.h"
#include "features/guild/GuildManager.h"
#include "features/social/FriendData.h"
#include "features/social/FriendManager.h"
#include "features/social/socialRecords.h"
#include "features/social/TeamData.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "protocol/guild.h"
#include "protocol/rankings.h"
#include "tables/social/guildHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(InteractionPanel)

namespace {
using Other = const InteractionDataWrapper&;
// Posts, then the options of changePost, then rights. Equal numbers from different groups, such as
// kViceLeader and kGrant, have nothing to do with each other.
constexpr int32_t kViceLeader = 2, kDeacon = 3, kElite = 4, kRelieve = 1, kGrant = 2, kMayAppoint = 1, kMayExpel = 7;
constexpr int32_t kFriendsFunction = 4, kGiftsFunction = 19, kGuildFunction = 83;

// The second test needs his level, so rows that use this are right only once the level has been
// filled in.
bool isOpenToBoth(int32_t functionId, Other him) {
  const auto function = GameData::function_helper::GetFunction(functionId);
  return GameData::function_helper::IsOpen(function, false, false) &&
         GameData::function_helper::IsOpenByLevel(function, him.level);
}

// Only the legion panel of the season counts here; from any other panel the answer is false, even
// if the servers differ.
bool isOfAnotherServer(Other him) {
  return him.context == PanelName::SeasonLegionInfo &&
         TessikUtils::GetServerId(him.playerDbid) != TessikUtils::GetServerId(PlayerAvatar::Player()->dbid());
}

// The friend list is searched by the id of the owner, while the block list and the requests to
// FriendManager take playerDbid as it is.
uint64_t ownerOf(Other him) { return ChatInfoHelper::GetOwnerIdBySeasonDbid(him.playerDbid); }
bool isFriendOfMine(Other him) { return ofPlayer<FriendData>()->isFriend(ownerOf(him)); }
bool mayBefriend(Other him) { return !GameOfTheSeasonManager::IsInSeason() && isOpenToBoth(kFriendsFunction, him); }
bool mayTeamUp(Other him) {
  return !GameOfTheSeasonManager::IsInSeason() && !ofPlayer<TeamData>()->IsTeammate(him.playerDbid);
}
bool isBlocked(Other him) { return ofPlayer<FriendData>()->IsInBlackList(him.playerDbid); }

// Opened from one of these panels, the menu offers a friend private chat; from others it offers to
// delete him.
bool isChatContext(Other him) {
  return him.context == PanelName::Chat || him.context == PanelName::Rank || him.context == PanelName::GuildInfo ||
         him.context == PanelName::SeasonLegionInfo;
}

bool mayInviteToGuild(Other him) {
  if (him.data.is<PbAllianceMemberData>() || him.data.is<PbFightRankItem>() ||
      PlayerAvatar::Player()->alliance_id == 0 || him.allianceId != 0)
    return false;
  return !GameOfTheSeasonManager::IsInSeason() &&
         him.level >= GameData::function_helper::GetOpenLevel(GameData::function_helper::GetFunction(kGuildFunction));
}

// A smaller number is a higher post.
bool mayCommand(Other him, int32_t right, int32_t unlessHeIs = 0) {
  // Needs the record of a guild member and a post above his. With post 2 one may command post 4
  // but not another 2. unlessHeIs leaves out a member who already has the post to be given: with
  // 3, a member of post 3 is refused. The default 0 is none of the posts used here.
  const auto* member = cast<PbAllianceMemberData>(him.data.object());
  return him.context == PanelName::GuildInfo && member &&
         GameData::alliance_position_helper::HasRights(PlayerAvatar::Player()->alliance_post, right) &&
         PlayerAvatar::Player()->alliance_post < member->member_post && int32_t(member->member_post) != unlessHeIs;
}

// Unlike mayCommand this needs no member record, so it also applies in the legion panel of the
// season.
bool mayHandOver(Other him) {
  return (him.context == PanelName::GuildInfo || him.context == PanelName::SeasonLegionInfo) &&
         !him.data.is<PbFightRankItem>() && PlayerAvatar::Player()->alliance_post == 1;
}

// For buttons that stay hidden. Their rows still count: without them the later rows would move up,
// and the numbers in kRowsOfSlots would point to the wrong buttons.
bool never(Other) { return false; }

void viewDetails(Other him) {
  if (isOfAnotherServer(him))
    EventDispatcher::TriggerEvent(MainUIEvents::LegionLookCrossInfo, him.playerDbid);
  else
    ChatManager::Instance()->ChatQueryAvatarInfo(him.playerDbid);
}

void chatWith(Other him) {
  constexpr int32_t kNoFriendTip = 12040;
  // Looked up again on the press, as the friendship may have ended while the menu was open. Then a
  // tip is all that happens.
  if (std::ranges::count(ofPlayer<FriendData>()->myFriendList, ownerOf(him)) == 0)
    return TessikUtils::FloatTips(kNoFriendTip);
  ExtensionUtil::Show(PanelName::FriendChatPanel, std::vector<std::string>{toText(ownerOf(him)), him.playerName, "15"});
}

void giveGift(Other him) {
  if (GameData::function_helper::CheckFunctionLimit(GameData::function_helper::GetFunction(kGiftsFunction), true) != 0)
    return;
  const auto receiver = make<FriendGifData>();
  receiver->dbid = him.playerDbid;
  receiver->name = him.playerName;
  ExtensionUtil::Show(PanelName::Gif, receiver);
}

void inviteToGuild(Other him) {
  constexpr int32_t kInvitedTip = 35895;
  // The tip appears at once and does not wait for an answer to the request.
  SystemInfoManager::Instance()->Show(kInvitedTip);
  GuildManager::Instance()->AllianceInviteReq(him.playerDbid);
}

// Option and post are template arguments so that each pair is a plain function. The table holds
// function pointers, and a lambda that captures them would not convert.
template<int32_t option, int32_t post> void changePost(Other him) {
  GuildManager::Instance()->AllianceGrantPostReq(him.playerDbid, option, post);
}

// Lambdas in the table must not capture anything. A question of 0 runs the action at once; a
// questionInSeason of 0 means that the ordinary question is used in the season too. Handing over
// the guild has both: 20817, and 300527 in the season.
struct PlayerAction {
  const char* button;
  int32_t label;  // 0: that of the template
  bool (*applies)(Other);
  void (*run)(Other);
  int32_t title = 0, question = 0, questionInSeason = 0;  // with these the player is asked first
};

// From the top.
constexpr PlayerAction kPlayerActions[] = {
    {"Button_chakanxiangqing", 12023, [](Other) { return true; }, viewDetails},
    {"Button_jiaweihaoyou", 12024, [](Other him) { return mayBefriend(him) && !isFriendOfMine(him); },
     [](Other him) { FriendManager::Instance()->AddFriend(him.playerDbid); }},
    {"Button_shanchuhaoyou", 12025,
     [](Other him) { return mayBefriend(him) && isFriendOfMine(him) && !isChatContext(him); },
     [](Other him) { FriendManager::Instance()->DeleteFriend(him.playerDbid); }, 8034, 8035},
    {"Button_siliaohaoyou", 12039,
     [](Other him) {
       return (GameOfTheSeasonManager::IsInSeason() || mayBefriend(him)) && isFriendOfMine(him) && isChatContext(him);
     },
     chatWith},
    {"Button_zengsongliwu", 12026, [](Other him) { return isOpenToBoth(kGiftsFunction, him); }, giveGift},
    {"Button_shengqingzudui", 23051, mayTeamUp,
     [](Other him) {
       // Tested again, since he may have joined the team, or a season may have begun, after the
       // menu was drawn.
       if (mayTeamUp(him)) TeamManager::Instance()->JoinOtherTeam(him.playerDbid);
     }},
    {"Button_yaoqingzudui", 12027, mayTeamUp,
     [](Other him) {
       if (mayTeamUp(him)) TeamManager::Instance()->InvitePlayer(him.playerDbid);
     }},
    {"Button_yaoqingrumeng", 20853, mayInviteToGuild, inviteToGuild},
    {"Button_jiaruheimingdan", 12028, [](Other him) { return isOpenToBoth(kFriendsFunction, him) && !isBlocked(him); },
     [](Other him) { FriendManager::Instance()->AddBlack(him.playerDbid); }, 8034, 8038},
    {"Button_yichuheimingdan", 12031, [](Other him) { return isOpenToBoth(kFriendsFunction, him) && isBlocked(him); },
     [](Other him) { FriendManager::Instance()->RemoveBlack(him.playerDbid); }},
    {"Button_tichulianmeng", 20742, [](Other him) { return mayCommand(him, kMayExpel); },
     [](Other him) { GuildManager::Instance()->AllianceKickoutReq(him.playerDbid); }, 61, 20760},
    {"Button_renmingfumengzhu", 20744,
     [](Other him) {
       // A vice leader stands above a deacon and would pass mayCommand, so the second test keeps
       // him from appointing another vice leader.
       return mayCommand(him, kMayAppoint, kViceLeader) && PlayerAvatar::Player()->alliance_post != kViceLeader;
     },
     changePost<kGrant, kViceLeader>},
    {"Button_jiechufumengzhu", 20745, never, changePost<kRelieve, kViceLeader>},
    {"Button_renmingzhishi", 20746, [](Other him) { return mayCommand(him, kMayAppoint, kDeacon); },
     changePost<kGrant, kDeacon>},
    {"Button_jiechuzhishi", 20747, never, changePost<kRelieve, kDeacon>},
    {"Button_renmingjingying", 20818, [](Other him) { return mayCommand(him, kMayAppoint, kElite); },
     changePost<kGrant, kElite>},
    {"Button_jiechujingying", 0, never, [](Other) {}},
    {"Button_zhuanrangmengzhu", 20743, mayHandOver,
     [](Other him) { GuildManager::Instance()->AllianceTransPostReq(him.playerDbid); }, 8034, 20817, 300527},
};

// The slots are where the template has the buttons of these rows.
constexpr size_t kRowsOfSlots[] = {0, 1, 4, 5, 6, 8, 10, 11, 13, 15, 17, 7};
}  // namespace

void InteractionPanel::OnCreate() {
  for (const PlayerAction& action : kPlayerActions) {
    const Handle<KButton> button = GetChildComponent<KButton>(menu_.path() + "/" + action.button);
    if (action.label != 0) button->Label()->text(ExtensionUtil::ToLanguage(action.label));
    // The size before push_back is the row of this button: 0 for the first, 1 for the next. press
    // uses it as an index into the table.
    button->react(bind(this, &InteractionPanel::press).with(buttons_.size()));
    buttons_.push_back(button);
  }

  // Places and height are read here, once, while the template is untouched. Refresh moves the
  // buttons and resizes the background, so later readings would give the layout of the last
  // player.
  for (size_t row : kRowsOfSlots) slots_.push_back(buttons_[row]->node().rect()->at());
  fullHeight_ = background_->rect()->height();
}

void InteractionPanel::OnEnable() {
  listen(LevelAttriEvents::ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, &InteractionPanel::OnRefreshInfo);
}

void InteractionPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Hidden until the rows are known, so that the buttons for the previous player are not seen or
  // pressed meanwhile.
  menu_.show(false);
  _param = data.to<Ref<InteractionDataWrapper>>();
  // For a player of another server no level is asked for; the rows go by the one in the data.
  if (isOfAnotherServer(*_param))
    Refresh();
  else
    LevelAttriManager::Instance()->QueryAvatarSimpleInfo(_param->playerDbid, _param->context);
  BasePanel::SetData(data);
}

void InteractionPanel::OnRefreshInfo(const Ref<PbSimpleAvatarInfo>& info) {
  SCRIPTED(OnRefreshInfo, info);
  // An answer for another player or another opening panel does not fit this menu, and closes it
  // instead of being passed over.
  if (info->dbid != _param->playerDbid || info->client_context_info != _param->context) return ClosePanel();
  _param->level = int32_t(info->level);
  Refresh();
}

void InteractionPanel::Refresh() {
  SCRIPTED(Refresh);
  menu_.show(true);
  size_t used = 0;
  for (size_t row = 0; row < buttons_.size(); row++) {
    buttons_[row]->Visible(kPlayerActions[row].applies(*_param));
    // Visible rows take the slots in order: if rows 0, 3 and 8 apply, they get slots 0, 1 and 2.
    // Rows 1 to 3 exclude each other, so do 8 and 9, and three never show, so the 18 rows need no
    // more than the 12 slots.
    if (buttons_[row]->Visible()) buttons_[row]->node().rect()->at(slots_.at(used++));
  }

  // Takes off one step for each empty slot, which needs slots at even distances. With steps of 50
  // and 5 of 12 slots used, the background is 350 lower than in the template. Starting from
  // fullHeight_ keeps repeated calls from adding up.
  background_->rect()->setHeight(fullHeight_ - (slots_.at(0).y - slots_.at(1).y) * float(slots_.size() - used));
  // Comes after the resizing, because it measures the background.
  SetViewPosition();
}

// It hangs from the top of the icon, or stands on its bottom where it would reach below the list.
void InteractionPanel::SetViewPosition() {
  SCRIPTED(SetViewPosition);
  const auto corners = background_->rect()->worldCorners();
  const float height = corners[1].y - corners[0].y;
  // With the top of the icon at 500, a height of 300 and no extra, the menu would end at 200. If
  // the list ends at 150, it hangs from 500. If the list ends at 250, it does not fit: with the
  // bottom of the icon at 420 the anchor becomes 720, and the menu stands on 420.
  const bool fitsBelow = _param->targetTopRightPos.y - height + _param->offsetDeltaHeight > _param->maskBottomLeftPos.y;
  const Vec2 anchor = fitsBelow ? _param->targetTopRightPos : _param->targetBottomRightPos + Vec2(0, height);
  // The anchor is in the world, the position in the parent, so it is converted first; the offsets
  // are then added in units of the parent.
  const Vec3 local = menu_->parent()->toLocal({anchor.x, anchor.y, menu_->pos().z});
  menu_->rect()->at({local.x + _param->offsetX, local.y + _param->offsetY});
}

void InteractionPanel::press(size_t row) {
  const PlayerAction& action = kPlayerActions[row];
  // Holds its own reference to the player: the question may be answered later, when _param could
  // already be somebody else.
  auto act = [run = action.run, him = _param] {
    run(*him);
    ExtensionUtil::Close(PanelName::Interaction);
  };

  if (action.question == 0) return act();
  const int32_t question =
      GameOfTheSeasonManager::IsInSeason() && action.questionInSeason != 0 ? action.questionInSeason : action.question;
  ask({.title = action.title, .text = ExtensionUtil::ToLanguage(question, _param->playerName), .onSure = act});
}

}  // namespace ModuleCommonUI
