#pragma once
#include "tables/system/chatTables.h"

namespace GameData {

// How often a player may send chat messages, by his level.
class chat_restrict_helper : public Object {
  CLASS(chat_restrict_helper, Object);
  static Ref<chat_restrict> GetRestrictConfig(int32_t id);  // none when unknown
  static Ref<List<int32_t>> GetLevelLimit(int32_t Id);      // the lowest and the highest level
  static int32_t GetIdByLevel();                            // the row for the player; 1 when none suits him
  static bool IsDiamondEnough(int32_t Id);                  // has he paid enough to be free of it?
  // Minutes: messages. Players who get few replies have another one.
  static Ref<IntIntDictionary> GetChatRestrictDict(int32_t Id, int32_t sendNum, int32_t replyNum);
};

// The texts of system mails, by the reason that the server names. An unknown reason has a text that says so.
class sys_mail_helper : public Object {
  CLASS(sys_mail_helper, Object);
  static bool IsSystemMail(int32_t sysMailId);
  static std::string GetSysMailFrom(int32_t sysMailId);
  static std::string GetSysMailTitle(int32_t sysMailId);
  static std::string GetSysMailContent(int32_t sysMailId, const Ref<AnyList>& param);
  static int32_t GetMailType(int32_t sysMailId);  // the tab that lists it
};

}  // namespace GameData
