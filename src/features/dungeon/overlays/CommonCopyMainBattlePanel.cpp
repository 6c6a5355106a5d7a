/*
 * Fills the name, the tips and one line of progress in the block that lies over the instance.
 * RefreshInfo writes all three, while the listener added in OnEnable rewrites the progress line
 * alone when REFRESH_WEAVES is raised. Both get that line from progress(), which picks the
 * sentence by the kind of scene and keeps nothing between calls.
 */
#include "features/dungeon/overlays/CommonCopyMainBattlePanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/boss/BossDataManager.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {
using GameData::challenge_field;
using GameData::instance_helper;
using GameData::personal_boss_helper;

DESCRIBE(CommonCopyMainBattlePanel)

void CommonCopyMainBattlePanel::OnEnable() { listen(CopyEvents::REFRESH_WEAVES, &Self::RefreshWeaves); }

void CommonCopyMainBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  name_->text(instance_helper::GetInstanceName2(instanceId()));
  tips_->text(instance_helper::GetInstanceTips(instanceId()));
  RefreshWeaves();
}

void CommonCopyMainBattlePanel::RefreshWeaves() {
  SCRIPTED(RefreshWeaves);
  progress_->text(progress());
}

std::string CommonCopyMainBattlePanel::progress() {
  constexpr int32_t kBeatText = 17785, kMineText = 73237, kInvasionText = 76048, kWavesText = 53022;
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  // The kinds of scene are tried in this order and the first match returns, so the wave count is
  // left for a scene that matches none of them.
  if (scenes.IsInPersonalBoss()) {
    const int32_t chosen = ofPlayer<BossDataManager>()->chosenBossHere();
    // A boss that was chosen goes before the one tied to the instance; 0 means none was chosen.
    const int32_t boss = chosen != 0 ? chosen : personal_boss_helper::GetBossIdByInstanceId(instanceId());
    return ExtensionUtil::ToLanguage(kBeatText, personal_boss_helper::GetBossName(boss));
  }
  if (scenes.IsInMirroringCopy()) {
    const int32_t next = GameData::challenge_field_helper::nextChallenge();
    // The next challenge may have no row; the line is then blank, and GetConfig isn't
    // dereferenced.
    if (!challenge_field::table->ContainsKey(next)) return "";
    const int32_t monster = GameData::challenge_field_helper::GetConfig(next)->monster_id();
    return ExtensionUtil::ToLanguage(kBeatText, GameData::monster_helper::GetMonsterName(monster));
  }
  if (scenes.IsStigMataMine()) return ExtensionUtil::ToLanguage(kMineText);
  if (scenes.IsDevilInvade()) return ExtensionUtil::ToLanguage(kInvasionText);
  return wavesIn(kWavesText);
}

}  // namespace ModuleCopy
