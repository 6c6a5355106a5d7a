/*
 * Takes a trap through its life in the world and looks after the model it shows. Entering the
 * world registers the update and starts both managers, and entering the space asks for a model,
 * which the scripts then load. A change of model wanted during loading is put off until a later
 * update. Replaced models are kept by their ids and go back to the pool when an id comes up again
 * or the trap leaves the world.
 */
#include "combat/traps/EntityTrapItem.h"

#include "actor/pools/GameObjectPoolManager.h"
#include "combat/traps/TrapFxManager.h"
#include "combat/traps/TrapManager.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/item/item_helper.h"
#include "world/entities/EntityConfig.h"

DESCRIBE(EntityTrapItem)

EntityTrapItem::EntityTrapItem() { entityType = EntityConfig::ENTITY_TYPE_NAME_TRAP; }
EntityTrapItem::~EntityTrapItem() = default;

void EntityTrapItem::made() {
  trapManager = make<TrapManager>(this);
  trapFxManager = make<TrapFxManager>();
  SCRIPTED_MADE();
}

void EntityTrapItem::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  Entity::OnEnterWorld();
  TessikWorld::RegisterUpdate<EntityTrapItemUpdateDelegate>("EntityTrapItem.Update",
                                                            bind(this, &EntityTrapItem::Update));
  trapManager->OnEnter();
  trapFxManager->OnEnter();
}

void EntityTrapItem::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  Entity::OnEnterSpace();
  CreateModel();
  SetTrapRadius();
}

void EntityTrapItem::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  Entity::OnLeaveWorld();
  // This has to come before the model is set to null, because it leaves out the current model by
  // comparing with it. Otherwise a current model that is also among the earlier ones would be
  // released twice.
  returnEarlierModels();
  GameObjectPoolManager::GetInstance()->ReleaseDropItemGameObject(_modelId, std::exchange(model, nullptr));
  TessikWorld::UnregisterUpdate("EntityTrapItem.Update", bind(this, &EntityTrapItem::Update));
  // The members are already null while OnExit runs, so nothing called from there can reach the
  // managers through the trap.
  std::exchange(trapManager, nullptr)->OnExit();
  std::exchange(trapFxManager, nullptr)->OnExit();
  // The ids are cleared last, as the release above still needs the model's id.
  _modelId = _fx_id = 0;
}

void EntityTrapItem::Update() {
  SCRIPTED(Update);
  if (need_change_model && loading_phase != kLoading) ChangeModel();
}

float EntityTrapItem::radius() const {
  GETTER(radius);
  return _radius;
}

void EntityTrapItem::SetTrapRadius() { SCRIPTED(SetTrapRadius); }
void EntityTrapItem::CheckChangeModelAndFx() { SCRIPTED(CheckChangeModelAndFx); }
void EntityTrapItem::ChangeTrapFx() { SCRIPTED(ChangeTrapFx); }

// ---- its model

Found<eng::Node> EntityTrapItem::GetTransform() const {
  SCRIPTED(GetTransform);
  return model.get();
}

void EntityTrapItem::CreateModel() {
  SCRIPTED(CreateModel);
  // This only marks the wish for a model. In any other phase it does nothing, so repeated calls
  // don't start a second load.
  if (loading_phase == 0) loading_phase = kLoading;
}

Ref<List<std::string>> EntityTrapItem::GetResourcePaths() const {
  SCRIPTED(GetResourcePaths);
  const std::string path = GameData::item_helper::GetDropModelPath(_modelId);
  return path.empty() ? nullptr : make<List<std::string>>(std::vector{path});
}

void EntityTrapItem::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  model->name = fmt("{0}-{1}-{2}-{3}", entityType, id, trap_cfg_id, _modelId);
  FixPosition();
}

void EntityTrapItem::ChangeModel() {
  SCRIPTED(ChangeModel);
  // During loading the flag is set and Update calls again later; otherwise it is cleared here,
  // before the exchange, so that the change happens once.
  need_change_model = loading_phase == kLoading;
  if (need_change_model) return;
  DestroyActor();
  CreateModel();
}

void EntityTrapItem::DestroyActor() {
  SCRIPTED(DestroyActor);
  if (model && CanRelease()) {
    // One model is kept for each id. If the place is taken, all the kept ones go back to the pool
    // first, or the one overwritten would be lost to it.
    if (dic->entries.has(_modelId)) returnEarlierModels();
    dic->entries.set(_modelId, model);
  } else if (model) {
    eng::destroy(model.get());
  }
  model = nullptr;
  // Without this reset CreateModel would refuse to ask for the next model.
  loading_phase = 0;
}

bool EntityTrapItem::CanRelease() const {
  SCRIPTED(CanRelease);
  return true;
}

// The scripts may have taken the current model out of these.
void EntityTrapItem::returnEarlierModels() {
  // The current model is skipped because it is still in use, and OnLeaveWorld returns it by
  // itself.
  for (const auto& [modelId, earlier] : *dic)
    if (earlier != model) GameObjectPoolManager::GetInstance()->ReleaseDropItemGameObject(modelId, earlier);
  dic->entries.clear();
}
