/*
 * Keeps five rows up to date: the wave, the kills, the experience gained, the damage bonus that
 * was bought and the experience bonus from a buff. RefreshInfo fills them all when the panel
 * opens, and afterwards each event rewrites just the rows it concerns. The figures are read afresh
 * from CopyData, the tables and the player's buffs, so a refresh can run at any time and in any
 * order.
 */
#include "features/dungeon/overlays/SpaceSecretFieldMainBattlePanel.h"

#include "combat/buffs/BufferManager.h"
#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/CopyData.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCopy {

DESCRIBE(SpaceSecretFieldMainBattlePanel)

static std::string bonusLine(int32_t languageId, int64_t percent) {
  // Zero is written without the percent sign: 30 gives "30%", 0 gives "0".
  return ExtensionUtil::ToLanguage(languageId, percent == 0 ? "0" : fmt("{0}%", percent));
}

static int32_t expBonusOfFirstBuff(const BufferManager& buffs) {
  // The first buff in the table's order that the player carries decides. Bonuses aren't added up,
  // and without such a buff the result is 0.
  for (const auto& [buff, bonus] : *GameData::global_params_helper::GetExpBuffId())
    if (buffs.ContainsBuffer(buff)) return bonus;
  return 0;
}

void SpaceSecretFieldMainBattlePanel::OnCreate() {
  for (const Row* row : {&waves_, &kills_, &experience_, &inspiration_, &potion_}) row->unused.show(false);
}

void SpaceSecretFieldMainBattlePanel::OnEnable() {
  using Refresh = void (Self::*)();
  // Each of these names stands for two methods, so the cast to Refresh picks the form without
  // arguments.
  listen(CopyEvents::REFRESH_WEAVES, Refresh(&Self::RefreshWeaves));
  listen(CopyEvents::REFRESH_KILL_MONSTER_AND_EXP_NUM, Refresh(&Self::RefershKillMonster));
  listen(MainUIEvents::REFRESH_INSPIRE_ADD_DAMAGE, Refresh(&Self::RefreshDamageAdd));
  listen(MainUIEvents::REFRESH_EXP_ADD, Refresh(&Self::RefreshExpAdd));
}

void SpaceSecretFieldMainBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  name_->text(GameData::instance_helper::GetInstanceName2(instanceId()));
  RefreshWeaves();
  RefershKillMonster();
  RefreshDamageAdd();
  RefreshExpAdd();
}

void SpaceSecretFieldMainBattlePanel::RefreshWeaves() {
  SCRIPTED(RefreshWeaves);
  constexpr int32_t kWavesText = 53024;
  waves_.text->text(wavesIn(kWavesText));
}

void SpaceSecretFieldMainBattlePanel::RefershKillMonster() {
  SCRIPTED(RefershKillMonster);
  constexpr int32_t kKillsText = 53025, kExperienceText = 53026;
  const auto gains = ofPlayer<CopyData>()->pbMonExpResp();
  // Kills and experience come in one response, hence one method for two rows; until there is a
  // response both show 0.
  kills_.text->text(ExtensionUtil::ToLanguage(kKillsText, gains ? gains->mon_nums : 0));
  experience_.text->text(ExtensionUtil::ToLanguage(kExperienceText, gains ? gains->exp_account : 0));
}

void SpaceSecretFieldMainBattlePanel::RefreshDamageAdd() {
  SCRIPTED(RefreshDamageAdd);
  constexpr int32_t kDamageText = 53027, kPercentEach = 10;
  const auto bought = ofPlayer<CopyData>()->pbInspireInfosResp();
  // One count is widened first, so the sum is made in 64 bits. With 2 bought for diamonds and 3
  // for gold, times is 5 and the row shows 50%.
  const int64_t times = bought ? int64_t(bought->diamond_times) + bought->gold_times : 0;
  inspiration_.text->text(bonusLine(kDamageText, times * kPercentEach));
}

void SpaceSecretFieldMainBattlePanel::RefreshExpAdd() {
  SCRIPTED(RefreshExpAdd);
  constexpr int32_t kPotionText = 53028;
  // Without a buffer manager the row keeps its former text.
  if (const auto buffs = PlayerAvatar::Player()->bufferManager)
    potion_.text->text(bonusLine(kPotionText, expBonusOfFirstBuff(*buffs)));
}

void SpaceSecretFieldMainBattlePanel::RefreshWeaves(const std::vector<Value>& args) {
  SCRIPTED(RefreshWeaves, args);
  RefreshWeaves();
}

void SpaceSecretFieldMainBattlePanel::RefershKillMonster(const std::vector<Value>& args) {
  SCRIPTED(RefershKillMonster, args);
  RefershKillMonster();
}

void SpaceSecretFieldMainBattlePanel::RefreshDamageAdd(const std::vector<Value>& args) {
  SCRIPTED(RefreshDamageAdd, args);
  RefreshDamageAdd();
}

void SpaceSecretFieldMainBattlePanel::RefreshExpAdd(const std::vector<Value>& args) {
  SCRIPTED(RefreshExpAdd, args);
  RefreshExpAdd();
}

}  // namespace ModuleCopy
