/*
 * Keeps the player's progress in achievements and milestones, one record per table row, and brings
 * it up to date from the server's lists. An update changes the record first, then the list of
 * waiting rewards and the class sets drawn from it, and then fires events, so listeners read
 * finished data. The full state goes through Init, later changes through AchievementUpdate and
 * UpdatePreviewAchievementData. Points earned are added up as rewards are drawn, while points
 * offered are summed from the table at first use.
 */
#include "features/achievements/AchievementData.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/AchievementEvents.h"
#include "events/EventDispatcher.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "kernel/Method.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/rules.h"
#include "tables/social/achievementHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

using GameData::achievement_data;
using GameData::achievement_helper;
using GameData::achievement_preview;

DESCRIBE(SingleAchievementData, AchievementData)

SingleAchievementData::SingleAchievementData(const Ref<achievement_data>& row)
    : id(row->id()), targetNum(row->achievement_value()) {}
SingleAchievementData::SingleAchievementData(const Ref<achievement_preview>& row)
    : id(row->id()), targetNum(row->achievement_value()) {}

// ---- The records

template<class Row> static AchievementData::Records recordsOf(AchievementData::Records& known) {
  // Built at the first call and then kept: the records hold the player's state, so making them
  // again would lose it.
  if (known) return known;
  known = make<ById<AchievementData::Record>>();
  Row::table.each([&](const Ref<Row>& row) { known->entries.set(row->id(), make<SingleAchievementData>(row)); });
  return known;
}

AchievementData::Records AchievementData::AchievementDict() const {
  GETTER(AchievementDict);
  return recordsOf<achievement_data>(achievementDict);
}
AchievementData::Records AchievementData::PreviewDict() const {
  GETTER(PreviewDict);
  return recordsOf<achievement_preview>(previewDict);
}

// Gives null for an id without a row; the callers in this class test for it before they read the
// record.
static AchievementData::Record find(const AchievementData::Records& records, int32_t id) {
  if (const auto* record = records->entries.tryGet(id)) return *record;
  LoggerHelper::Error(fmt("配置表中不包括成就ID为 {0} 的配置", id));
  return nullptr;
}

AchievementData::Record AchievementData::GetSingleAchievementData(int32_t achievementId) const {
  SCRIPTED(GetSingleAchievementData, achievementId);
  return find(AchievementDict(), achievementId);
}
AchievementData::Record AchievementData::GetPreviewData(int32_t achievementId) const {
  SCRIPTED(GetPreviewData, achievementId);
  return find(PreviewDict(), achievementId);
}
int32_t AchievementData::GetSingleAchievementState(int32_t achievementId) const {
  SCRIPTED(GetSingleAchievementState, achievementId);
  const Record record = GetSingleAchievementData(achievementId);
  // An id without a record counts as Processing, so a sort by state puts it among the unfinished
  // ones.
  return record ? record->state : AchievementState::Processing;
}
int32_t AchievementData::GetSinglePreiviewAchievementState(int32_t achievementId) const {
  SCRIPTED(GetSinglePreiviewAchievementState, achievementId);
  const Record record = GetPreviewData(achievementId);
  return record ? record->state : AchievementState::Processing;
}

// Completed is not enough here: of three achievements in states 1, 2 and 3, only the last is
// listed.
Ref<List<AchievementData::Record>> AchievementData::GetCompleteAchievementListByClassId(int32_t second_class_id) const {
  SCRIPTED(GetCompleteAchievementListByClassId, second_class_id);
  const auto drawn = make<List<Record>>();
  for (const auto ids = achievement_helper::GetEventListByClassId(second_class_id); int32_t id : *ids)
    if (const Record record = GetSingleAchievementData(id); record && record->state == AchievementState::Rewarded)
      drawn->items.push_back(record);
  return drawn;
}

// ---- What the server tells

void AchievementData::Init(const Ref<PbAchievementInfo>& info) {
  SCRIPTED(Init, info);
  // Achievements go first: the preview step fires ACHIEVEMENT_PREVIEW_UPDATE, at which the
  // overview also draws the points that this step adds up.
  InitAchieveData(info->achievementData);
  InitPreviewData(info->achievePreview);
}

// Takes the same path as later updates but without finish tips, so achievements completed earlier
// do not pop up again.
void AchievementData::InitAchieveData(const Updates& list) {
  SCRIPTED(InitAchieveData, list);
  UpdateSingleAchievementData(list);
}

void AchievementData::InitPreviewData(const PreviewUpdates& list) {
  SCRIPTED(InitPreviewData, list);
  UpdatePreviewAchievementData(list);
  EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_PREVIEW_UPDATE);
}

void AchievementData::AchievementUpdate(const Updates& list) {
  SCRIPTED(AchievementUpdate, list);
  UpdateSingleAchievementData(list);
  CheckShowFloatTip(list);
  // The second classes touched by the update. One may appear twice, which does no harm, as the
  // list view only asks whether its own is among them.
  const auto classes = make<List<int32_t>>();
  for (const auto& update : list)
    if (const auto row = achievement_data::table[int32_t(update->achievement_id)])
      classes->items.push_back(row->belong());
  EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_UPDATE, classes);
  GameData::Function::CheckNotice(FunctionIdEnum::Achievement);
}

// Keeps an id in the list while its reward waits, and tells whether the list changed. For id 7 and
// an empty list, status 2 adds it and gives true, a second 2 gives false, status 3 removes it and
// gives true, and another 3 gives false. Processing leaves the list alone.
bool AchievementData::keep(List<int32_t>& complete, int32_t id, uint32_t status) {
  const bool waits = status == AchievementState::Completed;
  if (status == AchievementState::Processing || waits == GameData::holds(complete.items, id)) return false;
  if (waits)
    complete.items.push_back(id);
  else
    std::erase(complete.items, id);
  return true;
}

void AchievementData::UpdateSingleAchievementData(const Updates& list) {
  SCRIPTED(UpdateSingleAchievementData, list);
  for (const auto& update : list) {
    const auto id = int32_t(update->achievement_id);
    const Record record = GetSingleAchievementData(id);
    if (!record) continue;
    record->state = int32_t(update->status);
    // Without a process entry the number known so far stays.
    if (!update->process.empty()) record->currentNum = int64_t(update->process[0]->process);
    // The points count once, when Rewarded is first seen. With 10 points, the first such update
    // adds 10 to the first class and sets achievementVal to 10; a repeated one finds it nonzero
    // and adds nothing.
    if (record->state == AchievementState::Rewarded && record->achievementVal == 0) {
      record->achievementVal = record->targetNum;
      AchieveNumDict->entries.getOrAdd(achievement_helper::GetFirstClassIdByEvnetId(id)) += record->achievementVal;
    }
    if (update->status == AchievementState::Processing) continue;
    // A newly waiting reward can only add its classes. A drawn one may leave others waiting in the
    // same class, so the sets are then filled anew from the list.
    if (keep(*completeAchievementList, id, update->status))
      record->state == AchievementState::Completed ? addClassesOf(id) : GetCompletedSecondClassList();
    EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_REFRESH_TIP);
  }
}

void AchievementData::UpdatePreviewAchievementData(const PreviewUpdates& list) {
  SCRIPTED(UpdatePreviewAchievementData, list);
  const auto ids = make<Set<int32_t>>();
  for (const auto& update : list) {
    const auto id = int32_t(update->achievement_id);
    const Record record = GetPreviewData(id);
    if (!record) continue;
    ids->add(id);
    record->state = int32_t(update->status);
    record->currentNum = update->process;
    if (keep(*completePreviewAchievementList, id, update->status))
      EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_REFRESH_PREVIEW_TIP);
  }
  // Sent once after the loop, with the ids that had a record, so a shown milestone can tell
  // whether to redraw itself.
  EventDispatcher::TriggerEvent(AchievementEvents::ACHIEVEMENT_PREVIEW_ITEM_UPDATE, ids);
  GameData::Function::CheckNotice(FunctionIdEnum::Achievement);
}

void AchievementData::CheckShowFloatTip(const Updates& list) const {
  SCRIPTED(CheckShowFloatTip, list);
  static constexpr const char* kMilestones[] = {"Achievement_1", "Achievement_3", "Achievement_5"};
  const std::string language = SystemConfig::Language;
  const bool isReported = language == "en" || language == "kr" || language == "jp" || language == "sa";
  for (const auto& update : list) {
    const auto row = achievement_data::table[int32_t(update->achievement_id)];
    if (!row || update->status != AchievementState::Completed) continue;
    ExtensionUtil::Show(PanelName::AchievementFinishTip, ExtensionUtil::ToLanguage(row->name()));
    if (!isReported) continue;
    const auto milestones = GameData::global_params_helper::GetAchievementLevelPoint();
    // The position of the id among the milestones picks the name: the third, at place 2, gives
    // Achievement_5. An id that is not there gets the list's size as its place, and the test below
    // turns it away, as it does a fourth place, for which there is no name.
    const auto place = std::ranges::find(milestones->items, row->id()) - milestones->items.begin();
    if (place < std::min(std::ssize(milestones->items), std::ssize(kMilestones)))
      PlatformSdkMgr::Instance->LogForAFAndFB(kMilestones[place]);
  }
}

// ---- Red dots

bool AchievementData::CheckNotice() {
  SCRIPTED(CheckNotice);
  return completePreviewAchievementList->size() + completeAchievementList->size() > 0;
}

// Needs an id with a row in the table; the ids in completeAchievementList got there after their
// record was found.
void AchievementData::addClassesOf(int32_t achievementId) {
  const int32_t secondClass = achievement_data::table[achievementId]->belong();
  completeAchievementClassSet->add(secondClass);
  completeFirstClassSet->add(achievement_helper::GetFirstClassIdBySecondClassId(secondClass));
}

void AchievementData::GetCompletedSecondClassList() {
  SCRIPTED(GetCompletedSecondClassList);
  completeAchievementClassSet->items.clear();
  completeFirstClassSet->items.clear();
  for (const int32_t id : *completeAchievementList) addClassesOf(id);
}

// ---- Points

const ById<int32_t>& AchievementData::offered() const {
  // Summed once: rows worth 10 and 20 whose second classes share a first class give it 30.
  if (!classTotalValDict) {
    classTotalValDict = make<ById<int32_t>>();
    achievement_data::table.each([&](const auto& row) {
      const int32_t points = row->achievement_value();
      classTotalValDict->entries.getOrAdd(achievement_helper::GetFirstClassIdBySecondClassId(row->belong())) += points;
    });
  }
  return *classTotalValDict;
}

int32_t AchievementData::TotalAchievementVal() const {
  GETTER(TotalAchievementVal);
  return GetTotalAchievementValue();
}
int32_t AchievementData::GetTotalAchievementValue() const {
  SCRIPTED(GetTotalAchievementValue);
  int32_t sum = 0;
  for (const auto& [firstClass, points] : offered()) sum += points;
  return sum;
}
int32_t AchievementData::GetTotalAchievementValueByFirstClassId(int32_t first_class_id) const {
  SCRIPTED(GetTotalAchievementValueByFirstClassId, first_class_id);
  return offered().entries.get(first_class_id);
}
int32_t AchievementData::GetCurAchievementValueByFirstClassId(int32_t firstClassId) const {
  SCRIPTED(GetCurAchievementValueByFirstClassId, firstClassId);
  return AchieveNumDict->entries.get(firstClassId);
}
int32_t AchievementData::GetTotalCurAchievementVal() const {
  SCRIPTED(GetTotalCurAchievementVal);
  int32_t sum = 0;
  // Only achievements whose reward is drawn have added points here, so a waiting one is still
  // missing from the sum.
  for (const auto& [firstClass, points] : *AchieveNumDict) sum += points;
  return sum;
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Achievement, AchievementFunction, ofPlayer<AchievementData>()->CheckNotice())
