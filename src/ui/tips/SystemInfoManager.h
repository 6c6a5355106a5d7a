#pragma once
#include "core/LuaTable.h"
#include "core/Singleton.h"

struct PbChatInfoResp;
class SpotlightData;

// The ways in which a system tip is shown. Those of the chat are the numbers of their channels.
CONSTANTS(SystemInfoType, FLOAT_TIPS = 1, SPLOT_LIGHT_TWO = 2, MESSAGE_BOX = 3, FOLLOW_MESSAGE_BOX = 4, SPLOT_LIGHT = 5,
          JUMP_SHOP = 6, CHAT_SYSTEM = 10, CHAT_WORLD = 11, CHAT_GUILD = 12, CHAT_TEAM_INVITE = 13, CHAT_TEAM = 14,
          CHAT_PRIVATE = 15, CHAT_CROSS = 16, CHAT_LEGION = 19, PARTICLE = 20);
CONSTANTS(ShareFlag, NoneFlag = 0, FriendInviteFlag = 1);

// Who a name in the chat stands for.
class CommonPlayerData : public Object {
  CLASS(CommonPlayerData, Object);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, playerName);
};

// Shows the system tip of a code in all the ways that its row of system_info names. The server's errors are such codes.
//   SystemInfoManager::Instance()->Show(31202, {name, itemId});
// An unknown code, or arguments that don't fit the text, cost a line in the log.
class SystemInfoManager : public Object, public Singleton<SystemInfoManager> {
  CLASS(SystemInfoManager, Object);
  void Show(int32_t systemInfoId, const std::vector<Value>& objArr = {});
  void ShowInfo(int32_t type, const std::string& content);
  void ShowMultiSpotLight(const std::vector<Ref<SpotlightData>>& list);
  void ShowErrorCodeWithObjs(int32_t errorCode, const std::vector<Value>& objArr);
  void ShowErrorCode(int32_t errorCode, const Ref<LuaTable>& table);
  void ShowActionConfig(int32_t actionId, int32_t systemInfoId, const Ref<LuaTable>& table);
  void ShowActionConfigWithObjs(int32_t actionId, int32_t systemInfoId, const std::vector<Value>& objArr);
  void ShowPrivateChat(int32_t systemInfoId, uint64_t sendDbid, const std::string& sendName,
                       const std::vector<Value>& objArr);
  Ref<PbChatInfoResp> BuildPbChatInfo(int32_t systemInfoId, const std::vector<Value>& param);
  Ref<PbChatInfoResp> BuildPbChatInfoByLinkType(int32_t systemInfoId, int32_t type, const std::vector<Value>& param);
  bool CanAddSystemChat(int32_t type) const;
  int32_t GetChatChannelId(int32_t type) const;
  int32_t GetChatMsgType(int32_t type) const;
  int32_t GetChatClientChannel(int32_t type) const;

 private:
  void showAs(int32_t type, int32_t code, const std::vector<Value>& arguments);
  void showInChat(int32_t type, int32_t code, const std::vector<Value>& arguments);
  uint64_t _sendDbid = 0;  // of the last private tip
  std::string _sendName;
};
