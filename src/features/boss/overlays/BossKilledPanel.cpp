/*
 * Fills a short list of a boss's latest kills. SetData blanks the lines and asks for the records;
 * the answer comes back as an event, and Refresh sorts it and writes one line for each kill that
 * fits.
 */
#include "features/boss/overlays/BossKilledPanel.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/instance/ChapterType.h"

DESCRIBE(BossKillWrapper)

namespace ModuleBoss {

DESCRIBE(BossKilledPanel)

BossKilledPanel::Line::Line(ChildOrigin from, int32_t number)
    : text(from, fmt("Container_jishajilu{0}/Label_txttiaozhanjilu", number)),
      backdrop(from, fmt("Container_jishajilu{0}/ScaleImage_sharedGridBg02", number)) {}

void BossKilledPanel::OnEnable() { listen(BossEvent::BossEvent_UpdateKillRec, &BossKilledPanel::Refresh); }

void BossKilledPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  for (int32_t i = 0; i < MAX_REC_NUM; i++) showLine(i, "");  // they were another boss's
  // Data of another type leaves the lines blank and asks for nothing.
  if (const auto asked = cast<BossKillWrapper>(data.object()))
    MissionManager::Instance()->RequestBossKilledRecord(asked->boss_id, asked->map_type);
  BasePanel::SetData(data);
}

// place counts from 0 and the nodes from 1, so place 0 writes to Container_jishajilu1. An empty
// text hides the backdrop too.
void BossKilledPanel::showLine(int32_t place, const std::string& text) {
  lines_[place].text->text(text);
  lines_[place].backdrop.show(!text.empty());
}

static std::string lineOf(const PbBossKillerInfo& kill, int32_t mapType) {
  constexpr int32_t kPlain = 17781, kOfTerritory = 57254, kOfCrossTerritory = 57366;
  using GameData::ChapterType;
  const std::string time = TessikTimeUtil::ToLocalTime(int64_t(kill.time), "hh:mm:ss");
  const std::string name = TessikProtoUtils::ParseByteArrToString(kill.name);
  // Only the texts of the two territory kinds take deduct_score as a third value.
  if (mapType != ChapterType::ManorBoss && mapType != ChapterType::CrossManorBoss)
    return ExtensionUtil::ToLanguage(kPlain, time, name);
  return ExtensionUtil::ToLanguage(mapType == ChapterType::ManorBoss ? kOfTerritory : kOfCrossTerritory, time, name,
                                   int32_t(kill.deduct_score));
}

void BossKilledPanel::Refresh(const Ref<PbBossKillerResp>& resp) {
  SCRIPTED(Refresh, resp);
  auto kills = resp->all_drops;
  // Newest first; kills with the same time keep the order they came in.
  sortStable(kills, [](const auto& a, const auto& b) { return a->time > b->time; });
  // Runs over the lines, not the kills: 3 kills clear the last two lines, and of 8 the oldest
  // three are left out.
  for (int32_t i = 0; i < MAX_REC_NUM; i++)
    showLine(i, size_t(i) < kills.size() ? lineOf(*kills[i], int32_t(resp->map_type)) : "");
}

}  // namespace ModuleBoss
