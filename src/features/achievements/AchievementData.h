#pragma once
#include "kernel/Set.h"
#include "protocol/achievements.h"
#include "tables/social/honourTables.h"

namespace Modules::Data {

CONSTANTS(AchievementState, Processing = 1, Completed = 2, Rewarded = 3);  // Completed: its reward waits

// An achievement, or a milestone of the points that they bring.
class SingleAchievementData : public Object {
  CLASS(SingleAchievementData, Object);
  SingleAchievementData() = default;
  explicit SingleAchievementData(const Ref<GameData::achievement_data>& row);
  explicit SingleAchievementData(const Ref<GameData::achievement_preview>& row);
  FIELD(0, int32_t, id);
  FIELD(0, int32_t, state, AchievementState::Processing);
  FIELD(0, int64_t, currentNum);
  FIELD(0, int32_t, targetNum);
  FIELD(0, int32_t, achievementVal);  // the points that it has brought
};

// The player's achievements as the server tells them. "Previews" are the milestones. Ids without a row are logged and
// passed over.
class AchievementData : public Object {
  CLASS(AchievementData, Object);
  using Record = Ref<SingleAchievementData>;
  using Records = Ref<ById<Record>>;
  using Updates = std::vector<Ref<PbAchievementData>>;
  using PreviewUpdates = std::vector<Ref<PbAchievementPreview>>;

  // Whose reward waits, in the order in which they were reached.
  FIELD(0, Ref<List<int32_t>>, completeAchievementList, make<List<int32_t>>());
  FIELD(0, Ref<List<int32_t>>, completePreviewAchievementList, make<List<int32_t>>());
  FIELD(0, Ref<Set<int32_t>>, completeAchievementClassSet, make<Set<int32_t>>());  // their second classes
  FIELD(0, Ref<Set<int32_t>>, completeFirstClassSet, make<Set<int32_t>>());
  bool CheckNotice();
  void GetCompletedSecondClassList();  // fills both sets anew

  void Init(const Ref<PbAchievementInfo>& info);
  void InitAchieveData(const Updates& list);
  void InitPreviewData(const PreviewUpdates& list);
  void AchievementUpdate(const Updates& list);
  void UpdatePreviewAchievementData(const PreviewUpdates& list);

  // all of the tables
  Records AchievementDict() const;
  Records PreviewDict() const;
  Record GetSingleAchievementData(int32_t achievementId) const;
  Record GetPreviewData(int32_t achievementId) const;
  int32_t GetSingleAchievementState(int32_t achievementId) const;
  int32_t GetSinglePreiviewAchievementState(int32_t achievementId) const;
  Ref<List<Record>> GetCompleteAchievementListByClassId(int32_t second_class_id) const;  // with their reward drawn

  // The points that the tables offer, and those that he has.
  FIELD(0, Ref<ById<int32_t>>, AchieveNumDict, make<ById<int32_t>>());  // those that he has, by first class
  int32_t TotalAchievementVal() const;
  int32_t GetTotalAchievementValue() const;
  int32_t GetTotalAchievementValueByFirstClassId(int32_t first_class_id) const;
  int32_t GetCurAchievementValueByFirstClassId(int32_t firstClassId) const;
  int32_t GetTotalCurAchievementVal() const;

 private:
  void UpdateSingleAchievementData(const Updates& list);
  void CheckShowFloatTip(const Updates& list) const;
  void addClassesOf(int32_t achievementId);
  static bool keep(List<int32_t>& complete, int32_t id, uint32_t status);  // has it changed?
  const ById<int32_t>& offered() const;

  mutable Records achievementDict, previewDict;
  mutable Ref<ById<int32_t>> classTotalValDict;
};

}  // namespace Modules::Data

using Modules::Data::AchievementData;
using Modules::Data::AchievementState;
using Modules::Data::SingleAchievementData;
