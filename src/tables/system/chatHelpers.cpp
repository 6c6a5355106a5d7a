/*
 * Chooses chat limits for a player and turns system mail ids into texts. Both helpers fetch a
 * table row by id and take a fallback where there is none, so a missing row does not stop the
 * caller. GetIdByLevel finds the chat row for the player's level, and the other chat methods take
 * such an id. The mail getters share mailOf for the lookup, and those that give a text share
 * unknownMail for the fallback. Nothing is kept between calls.
 */
#include "tables/system/chatHelpers.h"

#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/SystemInfoUtil.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(chat_restrict_helper, sys_mail_helper)

Ref<chat_restrict> chat_restrict_helper::GetRestrictConfig(int32_t id) {
  SCRIPTED_STATIC(chat_restrict_helper, GetRestrictConfig, id);
  return chat_restrict::table.orPrint(id, "chat_restrict.xml不包含{0}的配置项");
}
Ref<List<int32_t>> chat_restrict_helper::GetLevelLimit(int32_t Id) {
  SCRIPTED_STATIC(chat_restrict_helper, GetLevelLimit, Id);
  const auto row = GetRestrictConfig(Id);
  // Without a row the range is 1 to INT32_MAX, so a missing setting shuts out no ordinary level.
  return row ? row->level() : make<List<int32_t>>(std::vector{1, INT32_MAX});
}
int32_t chat_restrict_helper::GetIdByLevel() {
  SCRIPTED_STATIC(chat_restrict_helper, GetIdByLevel);
  const auto level = PlayerAvatar::Player()->level();
  // Ids have to run from 1 without a gap, since the first missing one ends the search: with rows
  // 1, 2 and 4, row 4 is not tried. Where ranges overlap, the lowest id wins.
  for (int32_t id = 1; chat_restrict::table->ContainsKey(id); id++)
    if (const auto band = GetLevelLimit(id); isWithin(*band, level)) return id;
  return 1;
}

bool chat_restrict_helper::IsDiamondEnough(int32_t Id) {
  SCRIPTED_STATIC(chat_restrict_helper, IsDiamondEnough, Id);
  // Widened before the multiplication, because a charge of 300000000 times 10 is 3000000000, more
  // than an int32_t holds.
  const int64_t charge = int64_t(PlayerAvatar::Player()->total_charge()) * 10;
  const auto row = GetRestrictConfig(Id);
  return row && isWithin(*row->diamond_require(), charge);
}
Ref<IntIntDictionary> chat_restrict_helper::GetChatRestrictDict(int32_t Id, int32_t sendNum, int32_t replyNum) {
  SCRIPTED_STATIC(chat_restrict_helper, GetChatRestrictDict, Id, sendNum, replyNum);
  const auto row = GetRestrictConfig(Id);
  if (!row) return make<IntIntDictionary>();
  const float wanted = float(global_params_helper::GetChatResponseRate()) / 100;
  // Nothing sent counts as answered, which also avoids a division by zero. The share must exceed
  // the rate: at a rate of 50, 5 replies to 10 messages give 0.5 and lead to few_reply_rate, 6
  // replies to restrict_rate.
  const bool answered = sendNum == 0 || float(replyNum) / float(sendNum) > wanted;
  return answered ? row->restrict_rate() : row->few_reply_rate();
}

static Ref<sys_mail> mailOf(int32_t id) { return sys_mail::table.orLog(id, "系统邮件配置错误，缺少邮件类型id为{0}"); }
static std::string unknownMail() { return TessikLanguageUtil::GetContent(37748); }

bool sys_mail_helper::IsSystemMail(int32_t sysMailId) {
  SCRIPTED_STATIC(sys_mail_helper, IsSystemMail, sysMailId);
  return sys_mail::table->ContainsKey(sysMailId);
}
std::string sys_mail_helper::GetSysMailFrom(int32_t sysMailId) {
  SCRIPTED_STATIC(sys_mail_helper, GetSysMailFrom, sysMailId);
  const auto row = mailOf(sysMailId);
  return row ? row->from() : unknownMail();
}
std::string sys_mail_helper::GetSysMailTitle(int32_t sysMailId) {
  SCRIPTED_STATIC(sys_mail_helper, GetSysMailTitle, sysMailId);
  const auto row = mailOf(sysMailId);
  return row ? row->title() : unknownMail();
}
std::string sys_mail_helper::GetSysMailContent(int32_t sysMailId, const Ref<AnyList>& param) {
  SCRIPTED_STATIC(sys_mail_helper, GetSysMailContent, sysMailId, param);
  const auto row = mailOf(sysMailId);
  if (!row) return unknownMail();
  eng::print("sysMailConfigText:" + row->txt());
  return *SystemInfoUtil::GenerateContent(row->txt(), Value(param).to<std::vector<Value>>());
}
int32_t sys_mail_helper::GetMailType(int32_t sysMailId) {
  SCRIPTED_STATIC(sys_mail_helper, GetMailType, sysMailId);
  // Id 0 is looked up directly, so its absence is not reported through orLog as that of other ids
  // is. Either way a missing row gives type 1.
  const auto row = sysMailId == 0 ? sys_mail::table[0] : mailOf(sysMailId);
  return row ? row->classify() : 1;
}

}  // namespace GameData
