/*
 * Looks up a system tip by its code and shows it in each way its row names: floating text,
 * spotlight, message box, chat line, shop jump or particle. The entry points for errors, actions
 * and private tips prepare the arguments and end in Show, which puts in server names and hands
 * each type to showAs. Texts come from SystemInfoUtil; chat types pass CanAddSystemChat and then
 * showInChat. ShowPrivateChat leaves the sender in two members, which showInChat reads.
 * BuildPbChatInfo and its sibling make a chat record and show nothing.
 */
#include "ui/tips/SystemInfoManager.h"

#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/chat/ChatData.h"
#include "features/chat/ChatManager.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "protocol/chat.h"
#include "tables/cells.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/system_info_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/marquees.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(CommonPlayerData, SystemInfoManager)

namespace {
// The keys are dropped and the values follow in the table's own order; a null table gives no
// arguments.
std::vector<Value> valuesOf(const Ref<LuaTable>& table) {
  std::vector<Value> values;
  if (table)
    for (const auto& entry : *table) values.push_back(entry.value.value);
  return values;
}

// Some tips carry the id of a server, in this argument.
void nameServer(int32_t code, std::vector<Value>& arguments) {
  // Pairs of a code and the index of its argument. For 54702 the argument at 1 is replaced: "12"
  // becomes the name of server 12. One that is missing, is no number or has no known name stays as
  // it was.
  constexpr std::pair<int32_t, size_t> kPlaces[] = {{33245, 0}, {33922, 0}, {33923, 0}, {54702, 1},
                                                    {39302, 2}, {35937, 3}, {35939, 3}, {37407, 3},
                                                    {37408, 3}, {50007, 3}, {50008, 3}, {35938, 4}};
  for (const auto& [known, place] : kPlaces) {
    if (known != code || place >= arguments.size()) continue;
    const auto id = tryParse<int32_t>(toText(arguments[place]));
    if (const std::string name = id ? ServerListManager::GetServerName(*id) : ""; !name.empty())
      arguments[place] = name;
  }
}

void selectOwnCropland(const std::vector<Value>& arguments) {
  constexpr int32_t kCropland = 55;
  // Acts only inside an instance of that chapter type, and only if the first argument is the
  // player's own name.
  if (arguments.empty() ||
      GameData::instance_helper::GetChapterType(GameSceneManager::GetInstance()->curInstanceID()) != kCropland)
    return;
  if (toText(arguments[0]) == PlayerAvatar::Player()->name())
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_SetSelectedCroplandId, 1);
}

// The channels 10 to 16 and 19; 17, 18 and PARTICLE (20) are not chat.
bool isChatType(int32_t type) {
  return (type >= SystemInfoType::CHAT_SYSTEM && type <= SystemInfoType::CHAT_PRIVATE) ||
         type == SystemInfoType::CHAT_LEGION;
}

std::string tipTextOf(int32_t code, const std::vector<Value>& arguments) {
  return std::string(SystemInfoUtil::GenerateContentBySystemInfoId(code, arguments).value_or(""));
}

Ref<List<std::string>> followOf(const Ref<StringArrayDictionary>& follow, const std::string& key) {
  const int32_t at = follow ? follow->IndexOf(key) : -1;
  return at < 0 ? nullptr : follow->values[at];
}

void followToPanel(int32_t panelId, const std::string& data) {
  auto castFor = [](int32_t function) {
    ExtensionUtil::Show(PanelName::PetEquipment,
                        std::vector<Value>{GameData::function_helper::GetFunction(function), 2});
  };
  // panelId counts only when there is no data. Otherwise the text picks a fixed panel or event,
  // and a text not listed here does nothing.
  if (data.empty())
    ExtensionUtil::Show(panelId);
  else if (data == "chongzhuangzhuzao")
    castFor(263);
  else if (data == "qizhuangzhuzao")
    castFor(266);
  else if (data == "chongwutunshi")
    ExtensionUtil::Show(PanelName::PetEquipmentDevour, 1);
  else if (data == "refinery")
    ExtensionUtil::Show(PanelName::BattleSpiritBagPanel, 3);
  else if (data == "mohuatunshi")
    EventDispatcher::TriggerEvent("DevilEquipEvent_SwitchTab");
}

void showFollowBox(int32_t code, const std::string& text) {
  const auto season =
      GameOfTheSeasonManager::IsInSeason() ? GameData::system_info_helper::GetExtendConfig(code) : nullptr;
  // In season the seasonal label wins if it is set; 0 falls back to the label of the basic row.
  // Show has checked that this row exists, so it is read without a test.
  const int32_t label =
      season && season->season_desc() ? season->season_desc() : GameData::system_info_helper::GetConfig(code)->desc();
  Question::Action follow;
  const auto ways = GameData::system_info_helper::GetExtendFollowData(code);
  // A function under "0" goes before a panel under "6"; with neither, follow stays empty. The
  // lambdas copy their lists, since they may run after this function has returned, and the numbers
  // are parsed only then.
  if (const auto function = followOf(ways, "0"))
    follow = [=] {
      GameData::function_helper::Navigate(GameData::function_helper::GetFunction(parse<int32_t>((*function)[0])),
                                          nullptr);
    };
  else if (const auto panel = followOf(ways, "6"))
    follow = [=] { followToPanel(parse<int32_t>((*panel)[0]), panel->size() > 1 ? (*panel)[1] : ""); };
  ask({.text = text, .sure = label, .onSure = follow});
}

ChatLinks noLinksYet() { return make<ChatLinks::Target>(); }
std::string withLinkData(const std::string& text, const ChatLinks& links) {
  return links->size() > 0 ? ChatData::CreateLinkMsg(text, links, true) : text;
}

Ref<PbChatInfoResp> chatRecordOf(const std::string& text, const ChatLinks& links) {
  return ChatManager::Instance()->BuildPbChatInfo(231, withLinkData(text, links), 1, 0, 0, "");
}
}  // namespace

void SystemInfoManager::Show(int32_t systemInfoId, const std::vector<Value>& objArr) {
  SCRIPTED(Show, systemInfoId, objArr);
  if (!GameData::system_info_helper::HasConfig(systemInfoId))
    return LoggerHelper::Debug(fmt("缺少ID为{0}的系统提示", systemInfoId));
  // A copy, because nameServer overwrites arguments in place.
  std::vector<Value> arguments = objArr;
  nameServer(systemInfoId, arguments);
  if (systemInfoId == 55202) selectOwnCropland(arguments);
  const auto types = GameData::system_info_helper::GetTypeList(systemInfoId);
  // Each way runs in its own attempt, so arguments that don't fit one of them don't stop the rest.
  // A row without types shows nothing.
  for (size_t i = 0; types && i < types->size(); i++)
    attempt(fmt("system tip {0}", systemInfoId), [&] { showAs((*types)[i], systemInfoId, arguments); });
}

void SystemInfoManager::showAs(int32_t type, int32_t code, const std::vector<Value>& arguments) {
  switch (type) {
    case SystemInfoType::FLOAT_TIPS:
    case SystemInfoType::SPLOT_LIGHT_TWO:
    case SystemInfoType::MESSAGE_BOX:
    case SystemInfoType::SPLOT_LIGHT: return ShowInfo(type, tipTextOf(code, arguments));
    case SystemInfoType::FOLLOW_MESSAGE_BOX: return showFollowBox(code, tipTextOf(code, arguments));
    case SystemInfoType::JUMP_SHOP:
      return EventDispatcher::TriggerEvent(MainUIEvents::SYS_JUMP_SHOP, code, make<List<Value>>(arguments));
    case SystemInfoType::PARTICLE: return EventDispatcher::TriggerEvent(MainUIEvents::Play_Particle, code);
    default:
      // Types that are neither listed above nor a chat channel end here without effect, as does a
      // channel the player can't use now.
      if (isChatType(type) && CanAddSystemChat(type)) showInChat(type, code, arguments);
  }
}

// In place of a sender the chat gets the code, by which it knows the tip.
void SystemInfoManager::showInChat(int32_t type, int32_t code, const std::vector<Value>& arguments) {
  const auto follow = GameData::system_info_helper::GetFollowData(code);
  const ChatLinks links = noLinksYet();
  std::string text;
  // A tip with an entry under "0" is sent without link data, one under "5" with empty text, and
  // any other with its links packed in. The links are filled while the text is made, and that
  // argument is complete before withLinkData starts, so it sees them all.
  if (followOf(follow, "0"))
    text = SystemInfoUtil::GenerateContentWithChatLinkWrapper(code, links, arguments);
  else if (!followOf(follow, "5"))
    text = withLinkData(SystemInfoUtil::GenerateContentWithChatLinkWrapper(code, links, arguments), links);
  const bool isPrivate = type == SystemInfoType::CHAT_PRIVATE;
  ChatManager::Instance()->SendClientChannelSystemMsg(GetChatChannelId(type), text, GetChatMsgType(type),
                                                      GetChatClientChannel(type), isPrivate ? _sendDbid : 0,
                                                      isPrivate ? _sendName : toText(code));
}

void SystemInfoManager::ShowInfo(int32_t type, const std::string& content) {
  SCRIPTED(ShowInfo, type, content);
  if (type == SystemInfoType::SPLOT_LIGHT_TWO) {
    if (!Global::isDevado) ExtensionUtil::Show(PanelName::SpotlightTwo, content);
  } else if (type == SystemInfoType::SPLOT_LIGHT) {
    ShowMultiSpotLight({make<SpotlightData>(content, SpotlightData::SHOW_TYPE_TOP, 1)});
  } else if (type == SystemInfoType::MESSAGE_BOX) {
    tell({.text = content, .isModal = false});
  } else if (isChatType(type)) {
    // Within this class nothing comes here, as showAs sends chat types through showInChat; the
    // branch serves direct callers.
    ChatManager::Instance()->SendClientChannelSystemMsg(GetChatChannelId(type), content, 1, 1, 0, "");
  } else {
    // A type without a branch of its own, FLOAT_TIPS included, becomes a floating tip.
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, content, PanelName::MainUIField);
  }
}

void SystemInfoManager::ShowMultiSpotLight(const std::vector<Ref<SpotlightData>>& list) {
  SCRIPTED(ShowMultiSpotLight, list);
  if (!Global::isDevado && !list.empty()) ExtensionUtil::Show(PanelName::Spotlight, list);
}

void SystemInfoManager::ShowErrorCodeWithObjs(int32_t errorCode, const std::vector<Value>& objArr) {
  SCRIPTED(ShowErrorCodeWithObjs, errorCode, objArr);
  Show(errorCode, objArr);
}

void SystemInfoManager::ShowErrorCode(int32_t errorCode, const Ref<LuaTable>& table) {
  SCRIPTED(ShowErrorCode, errorCode, table);
  Show(errorCode, valuesOf(table));
}

void SystemInfoManager::ShowActionConfig(int32_t actionId, int32_t systemInfoId, const Ref<LuaTable>& table) {
  SCRIPTED(ShowActionConfig, actionId, systemInfoId, table);
  // 0 stands for no tip; actionId has no part in the choice.
  if (systemInfoId != 0) ShowErrorCode(systemInfoId, table);
}

void SystemInfoManager::ShowActionConfigWithObjs(int32_t actionId, int32_t systemInfoId,
                                                 const std::vector<Value>& objArr) {
  SCRIPTED(ShowActionConfigWithObjs, actionId, systemInfoId, objArr);
  constexpr int32_t kLevelTip = 33201, kLevelAboveTopTip = 33234, kTopLevelParam = 1018;
  if (systemInfoId == kLevelTip && objArr.size() >= 2) {
    // With a parameter of 370, an argument of 400 gives 30, and tip 33234 is shown with 30 in its
    // place. At 370 or below the difference is not positive, and the usual tip follows with its
    // arguments untouched, as only the copy was changed.
    const int32_t aboveTop =
        objArr[1].to<int32_t>() - parse<int32_t>(GameData::global_params_helper::GetConfig(kTopLevelParam)->value());
    std::vector<Value> arguments = objArr;
    arguments[1] = aboveTop;
    if (aboveTop > 0) return Show(kLevelAboveTopTip, arguments);
  }

  if (systemInfoId != 0) Show(systemInfoId, objArr);
}

void SystemInfoManager::ShowPrivateChat(int32_t systemInfoId, uint64_t sendDbid, const std::string& sendName,
                                        const std::vector<Value>& objArr) {
  SCRIPTED(ShowPrivateChat, systemInfoId, sendDbid, sendName, objArr);
  // Stored before Show, whose parameters have no room for a sender. The values stay until the next
  // private tip, and showInChat reads them for CHAT_PRIVATE alone.
  _sendDbid = sendDbid;
  _sendName = sendName;
  Show(systemInfoId, objArr);
}

Ref<PbChatInfoResp> SystemInfoManager::BuildPbChatInfo(int32_t systemInfoId, const std::vector<Value>& param) {
  SCRIPTED(BuildPbChatInfo, systemInfoId, param);
  const ChatLinks links = noLinksYet();
  // The text is an argument and so is finished, with links filled, before chatRecordOf packs them.
  return chatRecordOf(SystemInfoUtil::GenerateContentWithChatLinkWrapper(systemInfoId, links, param), links);
}

Ref<PbChatInfoResp> SystemInfoManager::BuildPbChatInfoByLinkType(int32_t systemInfoId, int32_t type,
                                                                 const std::vector<Value>& param) {
  SCRIPTED(BuildPbChatInfoByLinkType, systemInfoId, type, param);
  const ChatLinks links = noLinksYet();
  // Here only placeholders that match the link type become links; the rest are filled as plain
  // text.
  return chatRecordOf(SystemInfoUtil::GenerateContentByLinkType(systemInfoId, type, links, param), links);
}

bool SystemInfoManager::CanAddSystemChat(int32_t type) const {
  SCRIPTED(CanAddSystemChat, type);
  auto inGuildWith = [](int32_t function) {
    return PlayerAvatar::Player()->alliance_state != 0 && GameData::isOpen(function);
  };
  // Guild and legion tips need an alliance and their own open function, a team tip needs a team;
  // the other types pass.
  if (type == SystemInfoType::CHAT_GUILD) return inGuildWith(83);
  if (type == SystemInfoType::CHAT_LEGION) return inGuildWith(32000);
  return type != SystemInfoType::CHAT_TEAM || ofPlayer<TeamData>()->teamId() != 0;
}

int32_t SystemInfoManager::GetChatChannelId(int32_t type) const {
  SCRIPTED(GetChatChannelId, type);
  // A chat type is its own channel: 12 gives 12. Others go to the system channel, so 3 gives 10.
  return isChatType(type) ? type : SystemInfoType::CHAT_SYSTEM;
}

int32_t SystemInfoManager::GetChatMsgType(int32_t type) const {
  SCRIPTED(GetChatMsgType, type);
  return 1;
}

int32_t SystemInfoManager::GetChatClientChannel(int32_t type) const {
  SCRIPTED(GetChatClientChannel, type);
  return type == SystemInfoType::CHAT_SYSTEM || type == SystemInfoType::CHAT_PRIVATE ? 1 : 0;
}
