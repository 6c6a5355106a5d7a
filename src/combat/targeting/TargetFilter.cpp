/*
 * Decides which creatures are on opposite sides and thins out lists of entity ids to those that a
 * caster may target. The side tests build on IsEnemy, which compares PvE camps when a monster is
 * involved and asks CanAttack when two avatars meet. The list methods first apply the rule for
 * dummies, then test each id for state, cover, side and tiredness, and write the survivors back
 * into the caller's own list. A caller that still needs the full list must therefore copy it
 * beforehand.
 */
#include "combat/targeting/TargetFilter.h"

#include "combat/buffs/StateManager.h"
#include "combat/targeting/Region.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityPuppet.h"
#include "world/entities/EntityRobot.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(TargetFilter)

// ---- sides

bool TargetFilter::IsEnemy(const Creature& entity, const Creature& target) {
  SCRIPTED_STATIC(TargetFilter, IsEnemy, entity, target);
  if (!entity || !target || entity->id == target->id) return false;
  // With no monster on either side, only two avatars can be enemies, and the first one's fight
  // mode decides.
  if (!entity->IsMonster() && !target->IsMonster()) {
    const auto attacker = cast<EntityAvatar>(entity.get()), victim = cast<EntityAvatar>(target.get());
    return attacker && victim && CanAttack(attacker, victim);
  }
  // From here on at least one of the two is a monster, so the PvE camps decide, except for the
  // pet, which is judged by its owner's camp.
  if (!entity->IsPlayerAvatarPet()) return entity->GetCampPveType() != target->GetCampPveType();
  // The player's pet is on the player's side, and spares him whatever he fights.
  const auto player = PlayerAvatar::Player();
  if (target->IsMonster()) return player->GetCampPveType() != target->GetCampPveType();
  // Only a pet that itself counts as a monster gets here, because any other pair without a monster
  // was answered above.
  const auto victim = cast<EntityAvatar>(target.get());
  return victim && victim != player.get() && CanAttack(player.get(), victim);
}

// Being a friend is just the lack of enmity, so a bystander who can't be fought counts too. Unlike
// IsEnemy, this reads both ids at once and needs two creatures that exist.
bool TargetFilter::IsFriend(const Creature& creature1, const Creature& creature2) {
  SCRIPTED_STATIC(TargetFilter, IsFriend, creature1, creature2);
  return creature1->id != creature2->id && !IsEnemy(creature1, creature2);
}
bool TargetFilter::IsSelfOrEnemy(const Creature& entity, const Creature& target) {
  SCRIPTED_STATIC(TargetFilter, IsSelfOrEnemy, entity, target);
  return entity && target && (entity->id == target->id || IsEnemy(entity, target));
}
bool TargetFilter::IsSelfOrFriend(const Creature& creature1, const Creature& creature2) {
  SCRIPTED_STATIC(TargetFilter, IsSelfOrFriend, creature1, creature2);
  return creature1->id == creature2->id || IsFriend(creature1, creature2);
}

// Only the attacker's mode counts, so the answer may differ when the two are swapped: under All he
// may attack a member of his own alliance who, under Battle, may not strike back.
bool TargetFilter::CanAttack(EntityAvatar* entity, EntityAvatar* target) {
  SCRIPTED_STATIC(TargetFilter, CanAttack, entity, target);
  enum FightMode { Peace = 1, Force, All, Battle, CrossServer };
  // Zero means belonging to no group. Two avatars with alliance 0 are therefore not allied, while
  // two with alliance 7 are.
  const auto together = [](auto one, auto other) { return one != 0 && one == other; };
  const bool areAllied = together(entity->alliance_id, target->alliance_id);
  switch (entity->fight_mode) {
    case Peace: return !together(entity->GetCampPvpType(), target->GetCampPvpType());
    case Force: return !areAllied && !together(entity->team_id, target->team_id);
    case All: return true;
    case Battle: return !areAllied;
    case CrossServer: return entity->server_id != target->server_id;
    default: return false;
  }
}

// The first scene that matches decides, and the counters run in different directions: some are
// used up at zero, while home_tired and cross_domain_tired are used up once they reach a limit
// from the tables.
static bool isTooTiredHere(const PlayerAvatar& player) {
  using GameData::global_params_helper;
  const GameSceneManager& scene = *GameSceneManager::GetInstance();
  // In an instance of team type 1 tiredness is ignored. The table is only read in the two scenes
  // that ask for it.
  const auto isShared = [&] { return GameData::instance_helper::GetTeamTypeInt(scene.curInstanceID()) != 1; };
  if (scene.IsInWorldBoss()) return isShared() && player.tired_value == 0;
  if (scene.IsInMythAnimalIslandCopy()) return isShared() && player.animal_tired_value == 0;
  if (scene.IsInHomeOfBoss()) return int64_t(player.home_tired()) >= global_params_helper::GetBossAngerLimit();
  if (scene.IsInAncientForbidField()) return player.ancient_tired == 0;
  return scene.IsInCrossServerManor() && player.cross_domain_tired >= global_params_helper::GetCrossServerBossEnergy();
}

bool TargetFilter::CanNotAttackWorldBoss(const Creature& self, const Creature& target) {
  SCRIPTED_STATIC(TargetFilter, CanNotAttackWorldBoss, self, target);
  // Only the player and his pet can be held back; for everybody else, and for a target that is
  // missing or no monster, the answer is no.
  if (!self || !target || !target->IsMonster() || !(self->IsPlayerAvatar() || self->IsPlayerAvatarPet())) return false;
  if (!isTooTiredHere(*PlayerAvatar::Player())) return false;
  const auto row = int32_t(cast<EntityMonsterBase>(target)->monster_id());
  // In the cross-server manor tiredness bars every monster, elsewhere only those of type BOSS.
  return GameSceneManager::GetInstance()->IsInCrossServerManor() ||
         GameData::monster_helper::GetMonsterType(row) == MonsterType::BOSS;
}

bool TargetFilter::CanNotAttackWorldBoss(const Creature& self, uint32_t targetId) {
  SCRIPTED_STATIC(TargetFilter, CanNotAttackWorldBoss, self, targetId);
  return CanNotAttackWorldBoss(self, EntityCreature::find(targetId));
}

bool TargetFilter::CheckEntityType(const Creature& creature, int32_t entityType) {
  SCRIPTED_STATIC(TargetFilter, CheckEntityType, creature, entityType);
  // Candidate::isOfType relies on this, as it passes null for an entity that is no creature.
  if (!creature) return false;
  switch (entityType) {
    case SearchTargetType::AVATAR: return creature->IsEntityAvatar();
    case SearchTargetType::MONSTER: return creature->IsMonster();
    case SearchTargetType::PUPPET: return cast<EntityPuppet>(creature.get());
    default: return false;
  }
}

// ---- who may be a target

static bool isAdmitted(const TargetFilter::Creature& self, const TargetFilter::Creature& candidate,
                       int32_t targetType) {
  switch (targetType) {
    case TargetType::None:
    case TargetType::Enemy: return TargetFilter::IsEnemy(self, candidate);
    case TargetType::Friend: return TargetFilter::IsFriend(self, candidate);
    case TargetType::SelfAndEnemy: return TargetFilter::IsSelfOrEnemy(self, candidate);
    case TargetType::SelfAndFriend: return TargetFilter::IsSelfOrFriend(self, candidate);
    // EnemyAndFriend ends up here as well, together with MySelf and NoTarget.
    default: return true;
  }
}

// None for what can't fight, such as an NPC.
static TargetFilter::Creature fighterOf(uint32_t id) {
  const auto creature = EntityCreature::find(id);
  return creature && creature->stateManager ? creature : nullptr;
}

// Grass hides a candidate from everyone but robots.
static bool isHiddenFrom(const TargetFilter::Creature& self, const EntityCreature& candidate) {
  return !candidate.grassVisible() && !cast<EntityRobot>(self.get());
}

// In place, as thinking must not allocate, and by position, because a script may be asked about each.
template<class Test> static TargetFilter::Ids keepIds(const TargetFilter::Ids& entities, Test isKept) {
  std::vector<uint32_t>& ids = entities->items;
  size_t kept = 0;
  // The id is copied before the test runs, and kept never overtakes i, so no unread entry is
  // overwritten. From 7, 8, 9 without the 8, the 9 moves to place 1 and the list is cut to two.
  for (size_t i = 0; i < ids.size(); i++)
    if (const uint32_t id = ids[i]; isKept(id)) ids.at(kept++) = id;
  // Should the list have shrunk during the tests, the minimum keeps resize from padding it with
  // zeros.
  ids.resize(std::min(kept, ids.size()));
  return entities;
}

TargetFilter::Ids TargetFilter::GetCreaturesByTargetType(const Creature& self, const Ids& entities, int32_t targetType,
                                                         bool isNormalAttack, bool ignoreGrassRule, bool ignoreHitAble,
                                                         bool includeDeath) {
  SCRIPTED_STATIC(TargetFilter, GetCreaturesByTargetType, self, entities, targetType, isNormalAttack, ignoreGrassRule,
                  ignoreHitAble, includeDeath);
  return keepIds(EntityDummyPreProcess(self, entities), [&](uint32_t id) {
    const Creature candidate = fighterOf(id);
    if (!candidate || candidate->IsPet()) return false;
    const StateManager& states = *candidate->stateManager;
    // includeDeath lifts the HIT_ABLE test below as well as this one, whatever ignoreHitAble says.
    if (!includeDeath && states.InState(state_config::AVATAR_STATE_DEATH)) return false;
    if (!includeDeath && !ignoreHitAble && !states.CanDO(CharacterAction::HIT_ABLE)) return false;
    // A normal attack skips this test, so a candidate who fails it can still be hit by normal
    // attacks.
    if (!isNormalAttack && !states.CanDO(CharacterAction::SKILL_IMMUNITY)) return false;
    if (!ignoreGrassRule && isHiddenFrom(self, *candidate)) return false;
    return isAdmitted(self, candidate, targetType) && !CanNotAttackWorldBoss(self, candidate);
  });
}

TargetFilter::Ids TargetFilter::EntityDummyPreProcess(const Creature& self, const Ids& entities) {
  SCRIPTED_STATIC(TargetFilter, EntityDummyPreProcess, self, entities);
  if (!cast<EntityDummy>(self.get())) return entities;
  const auto player = PlayerAvatar::Player();
  // This has to be found out before the list is cleared. If the player wasn't in it, the dummy is
  // left with no target at all.
  const bool holdsPlayer = player && GameData::holds(entities->items, player->id);
  entities->items.clear();
  if (holdsPlayer) entities->items.push_back(player->id);
  return entities;
}

TargetFilter::Ids TargetFilter::FilerDeath(const Ids& entities) {
  SCRIPTED_STATIC(TargetFilter, FilerDeath, entities);
  return keepIds(entities, [](uint32_t id) {
    const Creature creature = EntityCreature::find(id);
    // Only avatars are dropped for being dead; monsters and ids that find no creature stay in the
    // list.
    return !creature || !creature->IsEntityAvatar() || !creature->IsDeath();
  });
}

// Passes over unfit candidates without removing them. There is no test here for pets, the death
// state or tiredness, so a caller who cares must filter the list first.
TargetFilter::Creature TargetFilter::GetClosestCreature(const Creature& self, const Ids& entities, int32_t targetType) {
  SCRIPTED_STATIC(TargetFilter, GetClosestCreature, self, entities, targetType);
  Creature closest;
  float least = INFINITY;
  const Ids ids = EntityDummyPreProcess(self, entities);
  for (size_t i = 0; i < ids->size(); i++) {
    const uint32_t id = (*ids)[i];
    const Creature candidate = fighterOf(id);
    if (!candidate || !candidate->stateManager->CanDO(CharacterAction::HIT_ABLE)) continue;
    if (isHiddenFrom(self, *candidate) || !isAdmitted(self, candidate, targetType)) continue;
    // The manually locked creature wins at any distance, but only after passing the same tests as
    // the others.
    if (id == self->manualLockId()) return candidate;
    // The strict comparison leaves the earlier of two equally distant candidates in place.
    if (const float distance = self->position().distance(candidate->position()); distance < least) {
      closest = candidate;
      least = distance;
    }
  }
  return closest;
}
