#pragma once
#include "tables/combat/buffTables.h"

namespace GameData {

class buff_helper : public Object {
  CLASS(buff_helper, Object);
  static bool CheckBuffId(int32_t buffId);  // is there such a buff? Tells the designers when not.

  // An unknown buff throws.
  static Ref<buff> GetConfig(int32_t buffId);
  static std::string GetName(int32_t buffId);
  static std::string GetDesc(int32_t buffId);
  static int32_t GetNameId(int32_t buffId);
  static int32_t GetDescId(int32_t buffId);
  static int32_t GetIcon(int32_t buffId);
  static int32_t GetType(int32_t buffId);
  static int32_t GetTotalTime(int32_t buffId);
  static Ref<StringArrayDictionary> GetStartEffect(int32_t buffId);
  static bool NeedShowInMainUI(int32_t buffId);
  // An unknown buff answers 0.
  static int32_t GetFightForce(int32_t buffId);
  static int32_t GetBuffShowTime(int32_t buffId);
  static int32_t GetShow(int32_t buffId);
  static bool IsShow(int32_t buffId);
};

// A buff that may be drawn, under the names of its two tables.
class WeightedBuff : public Object {
  CLASS(WeightedBuff, Object);
  FIELD(0, int32_t, buffId);
  FIELD(0, int32_t, weight);
  FIELD(0, int32_t, duration);
  WeightedBuff(int32_t buffId, int32_t weight, int32_t duration) : buffId(buffId), weight(weight), duration(duration) {}
};
class UpgradeBuff : public WeightedBuff {
  CLASS(UpgradeBuff, WeightedBuff);
  using WeightedBuff::WeightedBuff;
};
class KillExpMonsterBuff : public WeightedBuff {
  CLASS(KillExpMonsterBuff, WeightedBuff);
  using WeightedBuff::WeightedBuff;
};

// Out of a cell with the weight and duration of each buff; one that lacks either is left out. A draw from an empty list
// gives none.
class UpgradeBuffList : public Object {
  CLASS(UpgradeBuffList, Object);
  FIELD(0, std::vector<Ref<UpgradeBuff>>, upgradeBuffList);
  FIELD(0, Ref<List<int32_t>>, weightArray);
  explicit UpgradeBuffList(const Ref<IntArrayDictionary>& data);
  Ref<UpgradeBuff> GetRandomUpgradeBuff() const;
};
class KillExpMonsterBuffList : public Object {
  CLASS(KillExpMonsterBuffList, Object);
  FIELD(0, std::vector<Ref<KillExpMonsterBuff>>, killExpMonsterBuffList);
  FIELD(0, Ref<List<int32_t>>, weightArray);
  explicit KillExpMonsterBuffList(const Ref<IntArrayDictionary>& data);
  Ref<KillExpMonsterBuff> GetRandomKillExpMonsterBuff() const;
};

// Without a row all answers are none.
class upgrade_buff_helper : public Object {
  CLASS(upgrade_buff_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<UpgradeBuffList>>>, _data);
  static Ref<upgrade_buff> GetUpgradeBuff(int32_t id);
  static Ref<UpgradeBuff> GetRandomUpgradeBuff(int32_t id);
};
class kill_exp_monster_buff_helper : public Object {
  CLASS(kill_exp_monster_buff_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<KillExpMonsterBuffList>>>, _data);
  STATIC_FIELD(Ref<ById<Ref<KillExpMonsterBuffList>>>, _dataByMonsterId);
  static Ref<kill_exp_monster_buff> GetKillExpMonsterBuff(int32_t id);
  static Ref<KillExpMonsterBuff> GetRandomKillExpMonsterBuff(int32_t id);
  static Ref<KillExpMonsterBuff> GetRandomKillExpMonsterBuffByMonsterId(int32_t monster_id);
};

}  // namespace GameData
