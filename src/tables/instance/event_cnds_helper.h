#pragma once
#include "tables/instance/taskTables.h"

namespace GameData {

// The kinds of deeds that the server counts.
CONSTANTS(EventAtomId, CostItemCount = 5, ItemTotalCount = 9, DayLogin = 27, DayOnlineTime = 43, RightsCard = 46,
          DemonGate = 58, Charge = 62, LimitTimeTotalCharge = 124);
// The types of conditions.
CONSTANTS(EventCondsParamId, MonsterId = 1, CopyId = 2, ItemId = 3, OnceNum = 9, EquipQuality = 19, SuitType = 21,
          RideLevel = 27, PetLevel = 28, GodEquip = 30, EquipType = 32, SuitTypeName = 38, ChangelingName = 43,
          Enchant = 49, HeartLockLevel = 50, BabyId = 57, FieldCopyRefreshId = 59, WorldBossId = 63);

// An event is what a task, an activity or an achievement asks of the player. The server judges its conditions; the
// client shows them, and leads the player to where he can meet them. An unknown event has neither conditions nor a way
// to follow.
class event_cnds_helper : public Object {
  CLASS(event_cnds_helper, Object);
  using Texts = Ref<List<std::string>>;
  using Conditions = Ref<Groups<int32_t>>;  // the values of each type, in the order of the text
  STATIC_FIELD(Ref<ById<Conditions>>, eventDic);
  STATIC_FIELD(int32_t, _flyToInstId);
  STATIC_FIELD(bool, IsFlyToSameMap);
  static void Init();
  static Ref<event_cnds> GetEvent(int32_t eventId);
  static bool IsTaskKillMonster(int32_t eventId);

  static Conditions GetEventCnds(int32_t eventId);  // a text with a bad number throws
  static bool IsContainConditionType(int32_t eventId, int32_t conditionType);
  // 0 without such a condition.
  static int32_t GetInstanceId(int32_t eventId);
  static int32_t GetLevel(int32_t eventId);
  static int32_t GetChargeDiamondNum(int32_t eventId);
  static int32_t GetMonsterId(int32_t eventId, int32_t index);
  // What is shown for one condition, for the one at a place, and for all of an event.
  static Texts GetCondsParam(int32_t type, const Ref<List<int32_t>>& values);
  static Texts GetCondsName(int32_t eventId, int32_t index);
  static Texts GetEventCndsParams(int32_t eventId);

  static Ref<StringArrayDictionary> GetEventFollow(int32_t eventId);
  static Texts GetFollowParam(int32_t eventId, int32_t followId);  // none without that action
  static bool ContainFollowId(int32_t eventId, int32_t followId);
  static bool IsAutoFollow(int32_t eventId);
  static void Follow(int32_t eventId);
  static void FinishTaskBroadCast(int32_t eventId);  // closes the guide that Follow has shown
  // The actions, with the arguments of the row; too few do nothing.
  static void GotoMonsterPosition(const Texts& args);
  static void FlyFieldCopyMonster(const Texts& args);
  static void ShowGuide(const Texts& args);
  static void ShowEquipWearGuide(const Texts& args);
  static void ShowChallengeBossGuide(const Texts& args);
  static void RunFieldCopyMonster(int32_t eventId, const Texts& args);
  static void RunFieldCopyMonsterAddBuffer(int32_t eventId, const Texts& args);
  static void ConfirmAction();  // the player has agreed to fly
};

}  // namespace GameData
