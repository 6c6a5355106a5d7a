/*
 * Builds the star lists of the senior vocation levels from the table and marks in them how far the
 * player has come. InitSeniorVocationData groups the rows by level and sorts them;
 * UpdateSeniorDataInfo then works on those lists, so it needs them built first. The order matters
 * beyond display, because the next star to light is found by walking the list.
 */
#include "features/vocation/VocationDataManager.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/rules.h"

namespace Modules::Data {

using GameData::senior_vocation_change;

DESCRIBE(VocationStageData, VocationDataManager)

VocationStageData::VocationStageData(const Ref<senior_vocation_change>& row)
    : Id(row->id()),
      Name(ExtensionUtil::ToLanguage(row->name())),
      VocationType(row->type()),
      Order(row->order()),
      ExpNeedNum(row->exp()) {
  constexpr int32_t kAttributeFormat = 27053;
  // Both fields are overwritten on each pass, so the last entry counts. An empty map leaves them
  // at their defaults, as for a star that costs experience.
  for (const auto& [item, count] : *row->item()) {
    MaterialId = item;
    MaterialNeedNum = count;
  }
  AttributeDesList =
      GameData::attri_effect_helper::GetAttributeDescList(row->effect(), ExtensionUtil::ToLanguage(kAttributeFormat));
}

void VocationDataManager::InitSeniorVocationData() {
  SCRIPTED(InitSeniorVocationData);
  // A fresh dictionary drops the states reached so far: after this, each star is UnComplete until
  // the next update.
  SeniorVocationData = make<ById<Stages>>();
  senior_vocation_change::table.each([&](const auto& row) {
    const auto stage = make<VocationStageData>(row);
    GameData::kept(SeniorVocationData->entries.getOrAdd(row->type())).items.push_back(stage);
  });
  for (const auto& [level, stages] : *SeniorVocationData)
    sortStable(stages->items, [](const auto& a, const auto& b) { return SeniorVocationSortFun(a, b) < 0; });
}

int32_t VocationDataManager::SeniorVocationSortFun(const Ref<VocationStageData>& data1,
                                                   const Ref<VocationStageData>& data2) {
  SCRIPTED_STATIC(VocationDataManager, SeniorVocationSortFun, data1, data2);
  // The sort above uses just the sign: below zero puts data1 first. Stars with equal Order keep
  // their order from the table, as the sort is stable.
  return GameData::orderOf(int32_t(data1->Order), int32_t(data2->Order));
}

// The first star that isn't lit is the next.
void VocationDataManager::UpdateSeniorDataInfo(const Ref<PbSeniorVocationChange>& vocationInfo) {
  SCRIPTED(UpdateSeniorDataInfo, vocationInfo);
  // A level without stars in the table yields null, and the message is passed over.
  const Stages stages = SeniorVocationData->entries.get(int32_t(vocationInfo->vocation_level));
  if (!stages) return;
  const auto isLit = [](const auto& stage) { return stage->VocationStageState == VocationStageState::Completed; };
  for (const auto& stage : *stages)
    if (std::ranges::count(vocationInfo->star_id_list, uint32_t(stage->Id)) > 0)
      stage->VocationStageState = VocationStageState::Completed;
  // Has to follow the marking above. With stars 11, 12, 13 and only 11 in the message, 11 is
  // Completed, 12 becomes Completing and 13 stays UnComplete. When all are lit, there is no next
  // one.
  if (const auto next = std::ranges::find_if_not(stages->items, isLit); next != stages->items.end())
    (*next)->VocationStageState = VocationStageState::Completing;
}

}  // namespace Modules::Data
