/*
 * Answers questions about single buffs and draws random ones by weight. For a draw, the helper
 * finds the row by its id or its monster, listOf turns the row's gain_buff cell into a list of
 * buffs with a matching list of weights, and draw picks a place in both. The lists are kept in
 * static maps by key, so later draws for the same key reuse them.
 */
#include "tables/combat/buff_helper.h"

#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "core/texts/TessikLanguageUtil.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(buff_helper, WeightedBuff, UpgradeBuff, KillExpMonsterBuff, UpgradeBuffList, KillExpMonsterBuffList,
         upgrade_buff_helper, kill_exp_monster_buff_helper)
OPEN_NEW(UpgradeBuff, int32_t, int32_t, int32_t);
OPEN_NEW(KillExpMonsterBuff, int32_t, int32_t, int32_t);
OPEN_NEW(UpgradeBuffList, const Ref<IntArrayDictionary>&);
OPEN_NEW(KillExpMonsterBuffList, const Ref<IntArrayDictionary>&);

// These rules differ in what an unknown id does: CheckBuffId logs it and answers false, those
// through GetConfig throw, and those through orNone quietly give their last argument.
BY_ID(buff_helper, CheckBuffId, bool(buff::table.orLog(id, "@策划  配置表buff.xml未找到配置项: {0}")))
BY_ID(buff_helper, GetConfig,
      buff::table.orThrow(id,
                          "配置表 buff.xml 未找到配置项: {0}"
                          "使用该方法前先根据buff.helper.CheckBuffId()判断buff.xml是否存在该配置，做好容错处理"))
BY_ID(buff_helper, GetName, TessikLanguageUtil::GetContent(GetConfig(id)->name()))
BY_ID(buff_helper, GetDesc, TessikLanguageUtil::GetContent(GetConfig(id)->desc()))
BY_ID(buff_helper, GetNameId, GetConfig(id)->name())
BY_ID(buff_helper, GetDescId, GetConfig(id)->desc())
BY_ID(buff_helper, GetIcon, GetConfig(id)->icon())
BY_ID(buff_helper, GetType, GetConfig(id)->type())
BY_ID(buff_helper, GetTotalTime, GetConfig(id)->total_time())
BY_ID(buff_helper, GetStartEffect, GetConfig(id)->start_effect())
BY_ID(buff_helper, NeedShowInMainUI, holds({1, 2, 3}, GetConfig(id)->need_show()))
BY_ROW(buff_helper, GetFightForce, buff::table.orNone, row->fight_force(), 0)
BY_ROW(buff_helper, GetBuffShowTime, buff::table.orNone, row->total_time(), 0)
BY_ROW(buff_helper, GetShow, buff::table.orNone, row->show(), 0)
BY_ROW(buff_helper, IsShow, buff::table.orNone, row->is_show() > 0, false)

// ---- buffs that are drawn

template<class Buff> static Ref<List<int32_t>> fill(std::vector<Ref<Buff>>& buffs, const IntArrayDictionary& cell) {
  // A buff and its weight are added in the same step, so a place in one list means the same buff
  // in the other. Skipping a short entry before both keeps this true: 101 with {30, 5000}, 102
  // with {70} and 103 with {70, 3000} give the buffs 101 and 103 and the weights 30 and 70.
  const auto weights = make<List<int32_t>>();
  for (const auto& [id, numbers] : cell) {
    if (numbers->size() < 2) continue;
    buffs.push_back(make<Buff>(id, (*numbers)[0], (*numbers)[1]));
    weights->items.push_back((*numbers)[0]);
  }
  return weights;
}
template<class Buff> static Ref<Buff> draw(const std::vector<Ref<Buff>>& buffs, const Ref<List<int32_t>>& weights) {
  // The place comes from the weights but indexes the buffs. A negative one becomes a huge size_t,
  // so the test below catches it together with a place past the end, and the draw gives none.
  const auto place = size_t(TessikMathUtils::WeightedRandomByIntArray(weights));
  return place < buffs.size() ? buffs[place] : nullptr;
}

UpgradeBuffList::UpgradeBuffList(const Ref<IntArrayDictionary>& data) { weightArray = fill(upgradeBuffList, *data); }
Ref<UpgradeBuff> UpgradeBuffList::GetRandomUpgradeBuff() const {
  SCRIPTED(GetRandomUpgradeBuff);
  return draw(upgradeBuffList, weightArray);
}

KillExpMonsterBuffList::KillExpMonsterBuffList(const Ref<IntArrayDictionary>& data) {
  weightArray = fill(killExpMonsterBuffList, *data);
}
Ref<KillExpMonsterBuff> KillExpMonsterBuffList::GetRandomKillExpMonsterBuff() const {
  SCRIPTED(GetRandomKillExpMonsterBuff);
  return draw(killExpMonsterBuffList, weightArray);
}

// The list of the row that `find` gives, made once for each key.
template<class Buffs, class Find> static Ref<Buffs> listOf(Ref<ById<Ref<Buffs>>>& lists, int32_t key, Find find) {
  // The search and the conversion run only when the key has no list yet. A missing row makes no
  // list, and the callers pass this on as none.
  return kept(lists, key, [&] {
    const auto row = find(key);
    return row ? make<Buffs>(row->gain_buff()) : nullptr;
  });
}

BY_ID(upgrade_buff_helper, GetUpgradeBuff, upgrade_buff::table.orLog(id, "配置表 upgrade_buff.xml 未找到配置项: {0}"))
Ref<UpgradeBuff> upgrade_buff_helper::GetRandomUpgradeBuff(int32_t id) {
  SCRIPTED_STATIC(upgrade_buff_helper, GetRandomUpgradeBuff, id);
  // GetUpgradeBuff serves as the search, so an unknown id is logged there.
  const auto buffs = listOf(_data, id, GetUpgradeBuff);
  return buffs ? buffs->GetRandomUpgradeBuff() : nullptr;
}

BY_ID(kill_exp_monster_buff_helper, GetKillExpMonsterBuff,
      kill_exp_monster_buff::table.orLog(id, "配置表 kill_exp_monster_buff.xml 未找到配置项: {0}"))
Ref<KillExpMonsterBuff> kill_exp_monster_buff_helper::GetRandomKillExpMonsterBuff(int32_t id) {
  SCRIPTED_STATIC(kill_exp_monster_buff_helper, GetRandomKillExpMonsterBuff, id);
  const auto buffs = listOf(_data, id, GetKillExpMonsterBuff);
  return buffs ? buffs->GetRandomKillExpMonsterBuff() : nullptr;
}

static Ref<kill_exp_monster_buff> ofMonster(int32_t id) {
  // Goes through the rows one by one and stops at the first for this monster. listOf keeps what
  // comes of it, so a monster that was found is not searched for at each draw.
  const auto row = kill_exp_monster_buff::table.first([&](const auto& one) { return one->monster_id() == id; });
  if (!row)
    LoggerHelper::Error(
        fmt("L乱斗阵营升级buff配置.xlsx kill_exp_monster_buff.xml中找不到monster_id={0}的配置项，请查找原因！", id));
  return row;
}
Ref<KillExpMonsterBuff> kill_exp_monster_buff_helper::GetRandomKillExpMonsterBuffByMonsterId(int32_t monster_id) {
  SCRIPTED_STATIC(kill_exp_monster_buff_helper, GetRandomKillExpMonsterBuffByMonsterId, monster_id);
  // Monsters have a map of their own because the same number can be a row's id and another row's
  // monster_id. With one shared map, whichever was asked first would answer for both.
  const auto buffs = listOf(_dataByMonsterId, monster_id, ofMonster);
  return buffs ? buffs->GetRandomKillExpMonsterBuff() : nullptr;
}

}  // namespace GameData
