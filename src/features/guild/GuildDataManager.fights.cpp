/*
 * Stores the boss ranks, the player's rank and damage, and tells the views when one of them
 * changes. The current scene decides which event goes out, since guild fights and treasure maps
 * share these values. ClearData resets them without any event.
 */
#include "features/guild/GuildDataManager.h"
#include "events/CopyEvents.h"
#include "kernel/Method.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Data {

// The fights against the guild's boss and for its defence share their ranks with the territories' treasures.
static void announce(const TessikEngine::Events::Event<>& inGuildFight,
                     const TessikEngine::Events::Event<>& atTreasure) {
  // In any other scene the value is stored but nobody is told.
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  if (scenes.IsInGuildBoss() || scenes.IsInGuildDefense())
    EventDispatcher::TriggerEvent(inGuildFight);
  else if (scenes.IsInManorTreasure() || scenes.IsInHolidayTreasure())
    EventDispatcher::TriggerEvent(atTreasure);
}
static void announceMyRank() {
  announce(GuildEvents::GUILD_BOSS_REFRESH_MY_RANK_INFO, CopyEvents::MANORTREASURE_REFRESH_MY_RANK_INFO);
}

void GuildDataManager::topBossRankInfo(Ref<List<Ref<PbGBossRankInfo>>> value) {
  SETTER(topBossRankInfo, value);
  // The new value is stored before the event goes out, so a listener that reads it back gets the
  // new one.
  if (std::exchange(topBossRankInfo_, value) != value)
    announce(GuildEvents::GUILD_BOSS_REFRESH_TOP_RANK_INFO, CopyEvents::MANORTREASURE_REFRESH_TOP_RANK_INFO);
}

void GuildDataManager::myRank(uint32_t value) {
  SETTER(myRank, value);
  // Rank and damage share one event, so an answer that changes both triggers it twice.
  if (std::exchange(myRank_, value) != value) announceMyRank();
}

void GuildDataManager::myDamage(int64_t value) {
  SETTER(myDamage, value);
  if (std::exchange(myDamage_, value) != value) announceMyRank();
}

void GuildDataManager::ClearData() {
  SCRIPTED(ClearData);
  // Writes the fields directly, past the setters, so that clearing triggers no refresh.
  topBossRankInfo_ = nullptr;
  myRank_ = 0;
  myDamage_ = 0;
  // The values below belong to the guild battle and must survive while the scene is still the
  // hegemony.
  if (GameSceneManager::GetInstance()->IsInGuildHegemony()) return;
  topAllianceBattleInfo_ = nullptr;
  myAllianceRank_ = 0;
  myScore_ = 0;
}

}  // namespace Modules::Data
