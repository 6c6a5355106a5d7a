/*
 * Sends requests that a player's own actions would otherwise cause, such as prayers, proposals and
 * drawn rewards, and pokes at the platform layer and the reconnection flag. Words are parsed while
 * the arguments are built, so a bad number throws before its request leaves. Some requests go
 * straight through the player's RPC and others through the manager of the feature. Answers don't
 * come back to these methods, except in TestBadWord, which logs them from its callbacks.
 */
#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "developer/gm/GMManager.h"
#include "features/marriage/MarryManager.h"
#include "features/topUp/ChargeActivityManager.h"
#include "features/welfare/WelfareManager.h"
#include "kernel/formats/digests.h"
#include "net/HttpUtils.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/system/global_params_helper.h"
#include "update/ReloadXmlManager.h"
#include "world/player/PlayerAvatar.h"

// "1001:2,1002:1" as the server wants it.
static Ref<LuaTable> itemsIn(const std::string& text) {
  const auto items = make<LuaTable>();
  for (const std::string& piece : split(text, ",")) {
    const auto halves = split(piece, ":");
    // "1001" alone has one half and throws, while "1001:2" passes. Halves after the second are
    // ignored, so "1001:2:9" counts as 1001 with 2.
    if (halves.size() < 2) throw FormatError("\"" + piece + "\" is no item with its count");
    items->Add(parse<int32_t>(halves[0]), parse<int32_t>(halves[1]));
  }
  return items;
}

void GMManager::ws_pray(Word methodName, Word activity, Word sub, Word items) {
  SCRIPTED(ws_pray, methodName, activity, sub, items);
  // itemsIn runs while the argument list is built, so a malformed item stops the command before
  // anything is sent or logged.
  PlayerAvatar::ActionPlayerRpcCall("activity_req", int32_t(action_config::ACTION_WS_PRAY_RUN_REQ),
                                    {parse<int32_t>(activity), parse<int32_t>(sub), itemsIn(items)});
  LoggerHelper::Error(fmt("ws_pray 活动id{0}子活动：{1}道具：{2}", activity, sub, items));
}
void GMManager::buff_action_req(Word cmd, Word first, Word second) {
  SCRIPTED(buff_action_req, cmd, first, second);
  // Both words travel as text; nothing here checks that they are numbers.
  PlayerAvatar::Player()->RpcCall("buff_action_req", {first, second});
}
void GMManager::propose(Word cmd, Word dbid) {
  SCRIPTED(propose, cmd, dbid);
  constexpr int32_t kType = 1;
  const auto beloved = parse<uint64_t>(dbid);
  LoggerHelper::Error("propose dbid=" + dbid);
  // An id of 0 is logged but proposes to nobody. A word that is no number has already thrown,
  // before the log line.
  if (beloved != 0) MarryManager::Instance()->MarriagePropose(beloved, kType);
}

void GMManager::drawfirstchargereward(Word cmd) {
  SCRIPTED(drawfirstchargereward, cmd);
  ChargeActivityManager::Instance()->RequestDrawReward();
}
void GMManager::drawsignindaily(Word cmd) {
  SCRIPTED(drawsignindaily, cmd);
  WelfareManager::Instance()->RequestDrawSignInDaily();
}
void GMManager::drawcumulative(Word cmd, Word day) {
  SCRIPTED(drawcumulative, cmd, day);
  WelfareManager::Instance()->RequestDrawSignInCumulative(parse<int32_t>(day));
}
void GMManager::drawlevelreward(Word cmd, Word id) {
  SCRIPTED(drawlevelreward, cmd, id);
  WelfareManager::Instance()->RequestDrawLevelReward(parse<int32_t>(id));
}

void GMManager::consider_reconnect(Word cmd) {
  SCRIPTED(consider_reconnect, cmd);
  // Only the flag is set here; the connection itself isn't touched by this method.
  ServerProxy::Instance()->isApplicationPause = true;
}
void GMManager::reloadxml(Word cmd) {
  SCRIPTED(reloadxml, cmd);
  LoggerHelper::Debug("reloadxml");
  ReloadXmlManager::GetInstance()->ReloadFromLocal();
}

void GMManager::qqGroup(Word cmd) {
  SCRIPTED(qqGroup, cmd);
  constexpr int32_t kGroupKey = 388;
  // The group's key is read from the global parameters, so it changes with the tables and not with
  // this code.
  PlatformSdkMgr::Instance->jionQQGroup(GameData::global_params_helper::GetGlobalParam(kGroupKey));
}
void GMManager::show_adv(Word cmd, Word result) {
  SCRIPTED(show_adv, cmd, result);
  // Feeds the result to the listener as if a video had ended. Without a listener the call is
  // skipped, because an empty function can't be called.
  if (const auto& hear = PlatformSdkMgr::Instance->onPlayADVideoResult) hear(result);
}

// Asks the developers' service how it masks a text, where the web configuration names one.
void GMManager::TestBadWord(Word cmd, Word key, Word text) {
  SCRIPTED(TestBadWord, cmd, key, text);
  constexpr int32_t kSeconds = 3;
  const std::string service = SystemConfig::GetValueInCfg("TestBadWordUrl");
  // Both words are escaped, so that an "&", "=" or space in the tested text can't split the query.
  const std::string address = service + fmt("/mask?g=vkrt&p=mix_cn&{0}={1}", escapeUri(key), escapeUri(text));
  // Neither callback captures anything, so they may run after this method and its words are gone.
  const auto answered = [](const std::string& answer) { LoggerHelper::Error("result = " + answer); };
  const auto failed = [](int64_t code, const std::string& error) {
    LoggerHelper::Error(fmt("code = {0} error = {1}", code, error));
  };
  if (!service.empty()) HttpUtils::Get3(address, answered, failed, kSeconds);
  // This is logged even when no service is configured and no request was made; the line then
  // begins at the path, "/mask".
  LoggerHelper::Error("URL = " + address);
}
