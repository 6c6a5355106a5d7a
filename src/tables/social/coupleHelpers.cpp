/*
 * Answers questions on parties, proposals, gifts and intimacy from the config tables. A party's
 * state comes from the caller's begin stamp, the server clock and the win time of its instance;
 * announced stamps are kept apart, and the checks do not read them. The intimacy table is summed
 * up once, on first use, and the bounds and texts of the degrees are answered from that shared
 * summary.
 */
#include "tables/social/coupleHelpers.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/Engine.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(party_helper, propose_data_helper, pandora_box_helper, Intimate_helper, intimate_item_helper)

BY_ID(propose_data_helper, GetCfgData, propose_data::table[id])
BY_ID(pandora_box_helper, GetCfgData, pandora_box::table[id])

// ---- parties

BY_ID(party_helper, GetCfgData, party::table[id])
BY_ROW(party_helper, GetDurationTime, GetCfgData, instance_helper::GetTimeWin(row->instance_id()), 0)
BY_ID(party_helper, GetPartyBeginStamp, kept(partyBeginStampDict).entries.get(id))

void party_helper::AddPartyBeginStamp(int32_t id, uint32_t partyBeginStamp) {
  SCRIPTED_STATIC(party_helper, AddPartyBeginStamp, id, partyBeginStamp);
  // A later stamp for the same id takes the place of the earlier one.
  kept(partyBeginStampDict).entries.set(id, partyBeginStamp);
}

Ref<party> party_helper::GetPartyData(int32_t type, int32_t funcId) {
  SCRIPTED_STATIC(party_helper, GetPartyData, type, funcId);
  return party::table.first([&](const auto& row) { return row->type() == type && row->function_id() == funcId; });
}

// Both stamps are in seconds but the win time is in ms, so the end is worked out as a double to
// keep its fraction. With begin 1000, ahead 60 and 90500 ms, the party is on from 940 to 1090 and
// over at 1091.
static bool isPartyOn(const party& row, int64_t beginStamp, int64_t ahead) {
  const int64_t now = Global::serverTimeStampSecond();
  return beginStamp <= now + ahead &&
         double(beginStamp) + instance_helper::GetTimeWin(row.instance_id()) * 0.001 > double(now);
}

bool party_helper::IsOpening(int32_t id, int64_t beginStamp) {
  SCRIPTED_STATIC(party_helper, IsOpening, id, beginStamp);
  const auto row = GetCfgData(id);
  // A server clock of 0 counts as not open: with a begin stamp of 0 as well, both time tests could
  // pass.
  return row && Global::serverTimeStampSecond() != 0 && isPartyOn(*row, beginStamp, row->ahead_time());
}

bool party_helper::IsOpeningNoAheadTime(int32_t id, int64_t beginStamp) {
  SCRIPTED_STATIC(party_helper, IsOpeningNoAheadTime, id, beginStamp);
  const auto row = GetCfgData(id);
  return row && isPartyOn(*row, beginStamp, 0);
}

uint32_t party_helper::GetPartyStamp(int32_t hour, int32_t minute) {
  SCRIPTED_STATIC(party_helper, GetPartyStamp, hour, minute);
  // The date is taken from the server's clock, not from the device's.
  const Date today = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
  return uint32_t(TessikTimeUtil::UtcTime2ServerTimeStamp(
      TessikTimeUtil::GetUtcTime(today.year(), today.month(), today.day(), hour, minute, 0)));
}

// ---- intimacy

namespace {
struct Degrees {
  Ref<ById<int32_t>> names;  // none until they are read
  int32_t lastBound = 0, highest = 0;
};

const Degrees& degreesOfIntimacy() {
  // Names are set even for an empty table, so the rows are read once only.
  if (const Degrees& known = eng::single<Degrees>(); known.names) return known;
  Degrees found{make<ById<int32_t>>()};
  intimate::table.each([&](const Ref<intimate>& row) {
    const List<int32_t>& values = *row->closevalue();
    found.names->entries.add(values[0], row->name());
    // The last row wins, whatever its size, so the order of the table matters. Rows {0, 99}, {100,
    // 499} and {500} give lastBound 500 and highest 499.
    found.lastBound = values[0];
    if (values.size() >= 2) found.highest = std::max(found.highest, values[1]);
  });
  return eng::single<Degrees>() = found;
}
}  // namespace

BY_ID(Intimate_helper, GetConfig, intimate::table[id])

RowList<intimate> Intimate_helper::GetIntimateInfoList() {
  SCRIPTED_STATIC(Intimate_helper, GetIntimateInfoList);
  return intimate::table.all();
}

int32_t Intimate_helper::GetItemCount() {
  SCRIPTED_STATIC(Intimate_helper, GetItemCount);
  return intimate::table->Count();
}

int32_t Intimate_helper::MaxIntimate() {
  STATIC_GETTER(Intimate_helper, MaxIntimate);
  return degreesOfIntimacy().highest;
}

int32_t Intimate_helper::MaxLevelNum() {
  STATIC_GETTER(Intimate_helper, MaxLevelNum);
  return degreesOfIntimacy().lastBound;
}

Ref<ById<int32_t>> Intimate_helper::degreeDict() {
  STATIC_GETTER(Intimate_helper, degreeDict);
  return degreesOfIntimacy().names;
}

int32_t Intimate_helper::GetDegree(int32_t num) {
  SCRIPTED_STATIC(Intimate_helper, GetDegree, num);
  constexpr int32_t kLikeTheLast = -1;
  const auto names = degreeDict();
  // The first bound met that is not below num decides, so bounds have to rise along the walk. With
  // 100, 500 and 1000, num 250 takes the text of 500, and 1500 falls through to that of 1000, as
  // does a name of -1.
  for (const auto& [bound, name] : *names) {
    if (bound < num) continue;
    if (name != kLikeTheLast) return name;
    break;
  }
  return names->entries.get(MaxLevelNum());
}

BY_ROW(intimate_item_helper, GetIntimate, intimate_item::table.orNone, row->value(), 0)
BY_ROW(intimate_item_helper, GetCharmingValue, intimate_item::table.orNone, row->charming_value(), 0)

}  // namespace GameData
