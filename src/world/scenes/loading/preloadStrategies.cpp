/*
 * Loads assets in small steps in the background, before a creature or cut-scene needs them. A
 * strategy keeps a queue of resources, each a list of paths with a priority; the player, entities
 * that enter the space and the cut-scenes add to it. Each Update() of the strategy passes one step
 * to the front resource, which asks ObjectPool for one path when the pool has nothing loading.
 * made() begins to listen for entities and Stop() ends that, so the two belong together.
 */
#include "world/scenes/loading/preloadStrategies.h"

#include "actor/events/ACTResource.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "assets/ObjectPool.h"
#include "combat/skills/SkillManager.h"
#include "core/log/LoggerHelper.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "net/TessikWorld.h"
#include "tables/combat/monster_helper.h"
#include "tables/rules.h"
#include "world/drama/DramaResource.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/actionRecords.h"
#include "world/space/SpaceData.h"

namespace GameMain::GlobalManager {

DESCRIBE(PreloadResourceBase, PreloadResourceDrama, PreloadResourceCreatureEntity, PreloadResourceMonster,
         PreloadStrategyBase, PreloadStrategyWild, PreloadStrategyCombat)

// ---- Resources

bool PreloadResourceBase::Update() {
  SCRIPTED(Update);
  // The end is told one call late: with two paths and an idle pool, the first two calls give true
  // and the third gives false.
  if (_paths.empty()) return false;
  if (ObjectPool::Instance()->HasLoadingAsset()) return true;
  const std::string path = _paths.front();
  // The path leaves the list before the request, so one that throws is logged and not tried again.
  _paths.erase(_paths.begin());
  try {
    ObjectPool::Instance()->PreloadAsset({path}, nullptr);
  } catch (const std::exception&) {
    LoggerHelper::Error("Preload Error:" + currentErrorMessage());
  }
  return true;
}

void PreloadResourceBase::addSkill(int32_t skillId) {
  if (const auto paths = ACTResource::GetSkillResourcePaths(skillId))
    _paths.insert(_paths.end(), paths->begin(), paths->end());
}

PreloadResourceDrama::PreloadResourceDrama(const std::string& eventName, const std::string& eventValue) {
  // Puts cut-scenes before creatures, which have two, and before monsters, which keep the one of
  // the base class.
  priority = PreloadPriority::PRIORITY_THREE;
  const auto paths = make<List<std::string>>();
  DramaResource::GetDramaPreloadResourceByEvent(paths, eventName, eventValue);
  _paths = paths->items;
}

PreloadResourceCreatureEntity::PreloadResourceCreatureEntity(uint32_t entityId) {
  priority = PreloadPriority::PRIORITY_TWO;
  const auto creature = cast<EntityCreature>(TessikWorld::GetEntity(entityId));
  // Leaves the list empty, and AddToResources() then drops the resource. The skills are read once,
  // here, so those learned later are not in it.
  if (!creature || !creature->skillManager) return;
  for (const auto skills = creature->skillManager->GetLearnedSkillList(); int32_t skillId : *skills) addSkill(skillId);
}

PreloadResourceMonster::PreloadResourceMonster(int32_t monsterId) {
  const std::string model =
      ACTSystemAdapter::GetActorModelPath(GameData::monster_helper::GetMonsterModel(monsterId, true, true));
  if (!model.empty()) _paths.push_back(model);
  if (const auto skills = GameData::monster_helper::GetMonsterSkills(monsterId))
    for (int32_t skillId : *skills) addSkill(skillId);
}

// ---- Strategies

void PreloadStrategyBase::made() {
  EventDispatcher::AddEventListener(EntityEvents::ON_ENTER_SPACE, bind(this, &PreloadStrategyBase::OnEntityEnterSpace));
  if (const auto player = PlayerAvatar::Player()) AddToResources(make<PreloadResourceCreatureEntity>(player->id).get());
}
void PreloadStrategyBase::Stop() {
  SCRIPTED(Stop);
  EventDispatcher::RemoveEventListener(EntityEvents::ON_ENTER_SPACE,
                                       bind(this, &PreloadStrategyBase::OnEntityEnterSpace));
}

void PreloadStrategyBase::OnEntityEnterSpace(uint32_t entityId) {
  SCRIPTED(OnEntityEnterSpace, entityId);
  const auto entity = TessikWorld::GetEntity(entityId);
  if (entity && caresFor(entity->entityType)) AddToResources(make<PreloadResourceCreatureEntity>(entityId).get());
}

// What waits already keeps its turn, and isn't asked for once more by each creature of the kind.
void PreloadStrategyBase::AddToResources(PreloadResourceBase* resource) {
  SCRIPTED(AddToResources, resource);
  const auto waits = [&](const std::string& path) {
    return std::ranges::any_of(_resources, [&](const auto& other) {
      return other->priority >= resource->priority && GameData::holds(other->_paths, path);
    });
  };
  // Compares with resources of the same or a higher priority. A path that waits at a lower one is
  // kept here as well, since this resource brings it forward; the later request stays in the
  // queue.
  std::erase_if(resource->_paths, waits);
  if (resource->_paths.empty()) return;
  const auto isLessUrgent = [&](const auto& other) { return other->priority < resource->priority; };
  // Goes before the first resource of lower priority, and thus after its equals: a new two put
  // into 3, 2, 1 becomes the third of 3, 2, 2, 1. Where none is lower, find_if gives the end and
  // the resource goes last.
  _resources.insert(std::ranges::find_if(_resources, isLessUrgent), resource);
}

bool PreloadStrategyBase::Update() {
  SCRIPTED(Update);
  if (_resources.empty()) return true;
  // A Ref of its own keeps the resource alive while it is taken out. Erasing by value still finds
  // it if the queue has changed during its Update().
  const Ref<PreloadResourceBase> first = _resources.front();
  if (!first->Update()) std::erase(_resources, first);
  return true;
}

void PreloadStrategyCombat::made() {
  // The base class queues the player's skills at two. The cut-scenes added next have three and
  // still go ahead of them.
  PreloadStrategyBase::made();
  if (const Ref<SpaceData> space = GameSceneManager::GetInstance()->curSpaceData())
    for (const auto& cutScene : space->entities->all<EntityPlayCGActionData>())
      AddToResources(make<PreloadResourceDrama>(cutScene->cg_event_name.str(), cutScene->cg_event_value.str()).get());
}

bool PreloadStrategyCombat::caresFor(const std::string& entityType) const {
  return entityType == "Avatar" || entityType == "Pet" || entityType == "Puppet" || entityType == "Monster";
}

void PreloadStrategyCombat::HandleEntitySpawnMonsterActionData(EntitySpawnMonsterActionData* data) {
  SCRIPTED(HandleEntitySpawnMonsterActionData, data);
  for (const std::string& id : split(data->monster_ids_l.view(), ",")) {
    // An empty piece ends the list, so a text without ids adds nothing, and neither does a comma
    // at the end.
    if (id.empty()) return;
    AddToResources(make<PreloadResourceMonster>(parse<int32_t>(id)).get());
  }
}

}  // namespace GameMain::GlobalManager
