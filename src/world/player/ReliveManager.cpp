/*
 * Offers the player a revival when he is killed, and carries it out where the client decides.
 * OnEnter loads the scene's limit, waits and costs and starts listening. A death then looks up its
 * wait and cost by the number of revivals so far and opens the panel; OnRelive gets him up again.
 * _relivedNum ties these together, and an event can overwrite it.
 */
#include "world/player/ReliveManager.h"

#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/dungeon/ReviveData.h"
#include "net/TessikWorld.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerAvatarDeathManager.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(ReliveManager)

static bool clientDecidesRevivals() { return GameSceneManager::GetInstance()->IsRelieveByClient(); }

int32_t ReliveManager::valueFor(int32_t used, const Ref<List<int32_t>>& values) {
  // Must come first: with an empty list, size() - 1 would wrap around to a huge index.
  if (!values || values->size() == 0) return 0;
  // For {5, 10, 20}, 0 used gives 5, 2 gives 20 and 7 still gives 20. A negative number counts as
  // 0.
  return (*values)[std::min(size_t(std::max(used, 0)), values->size() - 1)];
}

void ReliveManager::OnEnter() {
  SCRIPTED(OnEnter);
  const int32_t instanceId = _scene->GetInstanceID();
  _reliveTotalNum = GameData::instance_helper::GetReliveNum(instanceId);
  _reliveCdList = GameData::instance_helper::GetReliveCdList(instanceId);
  _reliveCostList = GameData::instance_helper::GetReliveCostList(instanceId);
  listeners_.listen(PlayerEvents::ON_BE_KILLED, bind(this, &ReliveManager::OnPlayerDeath));
  listeners_.listen(PlayerEvents::ON_DEATH, bind(this, &ReliveManager::OnPlayerAvatarDeath));
  listeners_.listen(PlayerEvents::Set_Dead_Num, bind(this, &ReliveManager::OnSetPlayerAvatarDeadNum));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_Complete, bind(this, &ReliveManager::onCombatComplete));
}

void ReliveManager::OnExit() {
  SCRIPTED(OnExit);
  // Without this, deaths after leaving would still reach a manager whose scene is over.
  listeners_.clear();
  _reliveCdList = _reliveCostList = nullptr;
}

// A revival counts when it is offered, not when it is taken.
void ReliveManager::OnPlayerDeath(uint32_t killerId) {
  SCRIPTED(OnPlayerDeath, killerId);
  if (!clientDecidesRevivals()) return;
  // With a total of 3, the first three deaths open the panel, with 3, 2 and 1 left, and the fourth
  // only triggers this event. It does so even when the fight is over, as that is tested
  // afterwards.
  if (_relivedNum >= _reliveTotalNum)
    return EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_ReliveUseOut);
  if (_scene->isCombatComplete()) return;
  const auto killer = cast<EntityAvatar>(TessikWorld::GetEntity(killerId));
  const auto deaths = PlayerAvatar::Player()->playerAvatarDeathManager;
  const int32_t extraCd = deaths && deaths->NeedShowCd() ? GameData::global_params_helper::GetReviveWaitTime() : 0;
  OnShowRelivePanel(low16(valueFor(_relivedNum, _reliveCdList)), _reliveTotalNum - _relivedNum,
                    killer ? killer->name() : "", valueFor(_relivedNum, _reliveCostList), low16(extraCd));
  // Raised last, so the first death reads entry 0 of both lists.
  _relivedNum++;
}

void ReliveManager::OnShowRelivePanel(uint16_t cd, int32_t reliveRemainNum, const std::string& killer,
                                      int32_t costCount, uint16_t extraCd) {
  SCRIPTED(OnShowRelivePanel, cd, reliveRemainNum, killer, costCount, extraCd);
  const auto data = make<ReviveData>();
  data->killerName = killer;
  data->cd = cd;
  data->num = costCount;
  data->extraCd = extraCd;
  ExtensionUtil::Show(PanelName::RevivePanel, data);
}

void ReliveManager::OnRelive(int32_t reviveType, int32_t reliveCount, bool send) {
  SCRIPTED(OnRelive, reviveType, reliveCount, send);
  if (!clientDecidesRevivals()) return;
  const auto player = PlayerAvatar::Player();
  // His health is full before the death state is lifted, so he doesn't get up with what he died
  // with.
  TessikWorld::SynEntityAttr(player, "cur_hp", player->max_hp);
  player->stateManager->SetState(state_config::AVATAR_STATE_DEATH, false, true, false);
  if (reviveType == kAtTheEntrance) MissionManager::Instance()->TeleportSpawnPoint();
  // The count is passed on only for a revival on the spot, and only if the caller wants it.
  if (reviveType == kOnTheSpot && send) MissionManager::Instance()->ClientRevive(reliveCount);
}

// His poison or his pet may have won while he lay there. Nobody pays to get up for a fight that is over.
void ReliveManager::onCombatComplete() {
  // The open panel shows that he still lies there undecided. With send false he gets up, but
  // ClientRevive isn't called.
  if (PanelManager::Instance()->isShownOrAwaited(PanelName::RevivePanel)) OnRelive(kOnTheSpot, 0, false);
}

void ReliveManager::OnSetPlayerAvatarDeadNum(int32_t num) {
  SCRIPTED(OnSetPlayerAvatarDeadNum, num);
  // Replaces the count and adds nothing: with a total of 3, setting 3 means that the next death
  // gets no offer.
  if (clientDecidesRevivals()) _relivedNum = num;
}
void ReliveManager::OnPlayerAvatarDeath() { SCRIPTED(OnPlayerAvatarDeath); }
void ReliveManager::SetReliveType(int32_t reliveType) {
  SCRIPTED(SetReliveType, reliveType);
  _reliveType = reliveType;
}
int32_t ReliveManager::GetRelivedNum() const {
  SCRIPTED(GetRelivedNum);
  return _relivedNum;
}
