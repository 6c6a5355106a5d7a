/*
 * Works out how often a dungeon may still be entered and how many entries may still be bought,
 * turns a kill record of the protocol into readable fields, and marks a day. SingleCopyData needs
 * inst to be set and asks CopyData and the VIP table anew at each call, so its answers follow
 * them. setToday and IsTips both go by the server's date.
 */
#include "features/dungeon/copyRecords.h"

#include "core/time/TessikTimeUtil.h"
#include "features/dungeon/CopyData.h"
#include "kernel/numbers.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/trialTables.h"
#include "tables/shop/vipHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::inst_type_operate_helper;

DESCRIBE(SingleCopyData, KillRecordData, BuyCopyTimesCacheData, CopyCheckBoxData, CopyCheckCountBoxData,
         ZodiVezuzurUvaziData, BossConsumeTipDataWrapper)

int32_t SingleCopyData::GetChapterType() const {
  SCRIPTED(GetChapterType);
  return inst->type();
}

int32_t SingleCopyData::GetRemainTimes() const {
  SCRIPTED(GetRemainTimes);
  if (!inst_type_operate_helper::IsReadTypeTimes(inst->type())) return remainTimes;
  return ofPlayer<CopyData>()->GetInstanceTimesByType(inst->type());
}

int32_t SingleCopyData::GetBuyTimes() const {
  SCRIPTED(GetBuyTimes);
  return ofPlayer<CopyData>()->GetInstanceBuyTimesByType(inst->type());
}

int32_t SingleCopyData::GetLeftBuyTimes() const {
  SCRIPTED(GetLeftBuyTimes);
  const Text allowed = GameData::vip_sys_helper::GetVipValue(inst_type_operate_helper::GetVipBuyLimit(inst->type()),
                                                             PlayerAvatar::Player()->vip_right_level());
  // An empty cell allows no purchase, and must not reach parse.
  if (allowed.view().empty()) return 0;
  // Purchases count for the whole type, not for one dungeon. With 5 allowed and 2 bought, 3 are
  // left; with 1 allowed and 2 bought, the result is 0 and not -1.
  return int32_t(std::max<int64_t>(0, int64_t(parse<int32_t>(allowed.view())) - GetBuyTimes()));
}

void KillRecordData::Reset(const Ref<PbKillRecord>& pb) {
  SCRIPTED(Reset, pb);
  constexpr int32_t kHeKilledTip = 31115, kHeWasKilledTip = 31116;
  // Type 1 gives tip 31115 and the name of the killed; every other type gives 31116 and the name
  // of the killer.
  const bool heKilled = pb->record_type == 1;
  time = TessikTimeUtil::ToLocalTime(pb->record_time, "yyyy-MM-dd hh:mm:ss");
  copy_name = GameData::instance_helper::GetInstName(int32_t(pb->mission_id));
  systemInfoId = heKilled ? kHeKilledTip : kHeWasKilledTip;
  player_name = TessikProtoUtils::ParseByteArrToString(heKilled ? pb->killed_name : pb->killer_name);
  dbid = pb->option_dbid;
}

void BuyCopyTimesCacheData::setToday() {
  const Date today = TessikTimeUtil::GetServerDateTime();
  day = today.day();
  month = today.month();
  year = today.year();
}

bool BuyCopyTimesCacheData::IsTips() const {
  SCRIPTED(IsTips);
  const Date today = TessikTimeUtil::GetServerDateTime();
  // All three must match: the same day of another month does not count. A record of zeros matches
  // no date.
  return day == today.day() && month == today.month() && year == today.year();
}

}  // namespace Modules::Data
