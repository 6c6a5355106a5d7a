/*
 * Carries a drop from entering the world to leaving it, along with its borrowed model and glow.
 * Entering the space asks the pool for the model; when that arrives, takeModel adds the motion,
 * lets the derived class finish the setup and then borrows the glow. dropItem is the sign that a
 * model is there, and GetTransform goes through it. The item must be set before OnEnterSpace,
 * because model, box and range are looked up by it. DestroyModel returns everything and allows
 * another CreateModel.
 */
#include "combat/drops/EntityDropItemBase.h"

#include "actor/pools/GameObjectPoolManager.h"
#include "combat/drops/ActorDropItem.h"
#include "combat/drops/DropItemFxManager.h"
#include "core/log/LoggerHelper.h"
#include "engine/layers.h"
#include "features/dungeon/CopyData.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

DESCRIBE(EntityDropItemBase)

using GameData::item_helper;

EntityDropItemBase::EntityDropItemBase() = default;
EntityDropItemBase::~EntityDropItemBase() = default;

void EntityDropItemBase::type_id(uint32_t value) {
  if (std::exchange(type_id_, value) != value) OnTypeIdChange();
}

// ---- its life

void EntityDropItemBase::Reuse() {
  SCRIPTED(Reuse);
  // Written to the field directly, so that clearing the item for reuse doesn't raise
  // OnTypeIdChange.
  type_id_ = team_id = belongAvatar = read_bar_time = pick_id = 0;
  _modelId = itemType = 0;
  colliderRange = 0;
}

void EntityDropItemBase::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  Entity::OnEnterWorld();
  TessikWorld::RegisterUpdate<EntityDropItemBaseUpdateDelegate>("EntityDropItemBase.Update",
                                                                bind(this, &EntityDropItemBase::Update));
}

void EntityDropItemBase::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  Entity::OnEnterSpace();
  CreateModel();
  // GetColliderRange gives a diameter, while the picking check compares with a radius: a table
  // value of 300 gives 3 and then 1.5.
  colliderRange = GetColliderRange() * 0.5f;
}

void EntityDropItemBase::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  Entity::OnLeaveSpace();
  ReleaseEffect();
}

void EntityDropItemBase::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  Entity::OnLeaveWorld();
  if (const auto dungeons = ofPlayer<CopyData>()) dungeons->DeleteFromDropItemOwnerDic(id);
  // Name and method must match those given in OnEnterWorld.
  TessikWorld::UnregisterUpdate("EntityDropItemBase.Update", bind(this, &EntityDropItemBase::Update));
  ReleaseEffect();
}

void EntityDropItemBase::ClearData() {
  SCRIPTED(ClearData);
  DestroyModel();
  boxSize = nullptr;
  Entity::ClearData();
}

void EntityDropItemBase::Update() { SCRIPTED(Update); }
void EntityDropItemBase::Pick() { SCRIPTED(Pick); }
void EntityDropItemBase::PickResult() { SCRIPTED(PickResult); }
void EntityDropItemBase::OnTypeIdChange() { SCRIPTED(OnTypeIdChange); }

bool EntityDropItemBase::CanBePickedBySelf() {
  SCRIPTED(CanBePickedBySelf);
  return true;
}

float EntityDropItemBase::GetColliderRange() const {
  SCRIPTED(GetColliderRange);
  const int32_t range = item_helper::GetDropRange(int32_t(type_id_));
  // A range of 0 in the table means none was given, and the diameter falls back to 1.
  return range == 0 ? 1 : float(range) * 0.01f;
}

// ---- its model

static void borrowDropModel(Loan<eng::Node>& loan, int32_t modelId, const Loan<eng::Node>::OnArrival& onArrival) {
  // The id is captured by value: _modelId may have changed by the time the model goes back, and it
  // must return under the id it was borrowed with.
  const auto giveBack = [modelId](eng::Node* model) {
    GameObjectPoolManager::GetInstance()->ReleaseDropItemGameObject(modelId, model);
  };
  GameObjectPoolManager::GetInstance()->CreateDropItemGameObject(modelId, loan.expect(onArrival, giveBack));
}

bool EntityDropItemBase::IsLoaded() const {
  SCRIPTED(IsLoaded);
  return bool(dropItem);
}

Found<eng::Node> EntityDropItemBase::GetTransform() const {
  SCRIPTED(GetTransform);
  return dropItem ? &dropItem->node() : nullptr;
}

void EntityDropItemBase::CreateModel() {
  SCRIPTED(CreateModel);
  // The flag is set before the outcome is known, so a missing path isn't tried again until
  // DestroyModel resets it.
  if (std::exchange(_modelLoaded, true)) return;
  _modelId = item_helper::GetDropModelID(int32_t(type_id_), true);
  itemType = item_helper::GetItemType(int32_t(type_id_));
  // Needs _modelId from above, and must be done before the model arrives, when the box may be
  // built from it.
  SetBoxColliderSize();
  if (!GetResourcePaths()) return LoggerHelper::Error(fmt("itemId {0} does not have a match modelPath", type_id_));
  borrowDropModel(model_, _modelId, bind(this, &EntityDropItemBase::takeModel));
}

Ref<List<std::string>> EntityDropItemBase::GetResourcePaths() const {
  SCRIPTED(GetResourcePaths);
  const std::string path = item_helper::GetDropModelPath(_modelId);
  return path.empty() ? nullptr : make<List<std::string>>(std::vector{path});
}

void EntityDropItemBase::SetBoxColliderSize() {
  SCRIPTED(SetBoxColliderSize);
  boxSize = item_helper::GetDropItemBox(_modelId);
}

void EntityDropItemBase::takeModel(eng::Node* model) {
  // Without a model dropItem stays empty, and the drop goes on unseen.
  if (!model) return;
  // The order counts: this sets dropItem, OnModelLoaded works with it, and the glow is hung on its
  // node.
  AddComponent(model);
  model->layer = eng::layerOf("NotPhysicMove");
  OnModelLoaded();
  LoadEffect();
}

void EntityDropItemBase::AddComponent(eng::Node* model) {
  SCRIPTED(AddComponent, model);
  AddActorDropItem(model);
}

void EntityDropItemBase::AddActorDropItem(eng::Node* model) { SCRIPTED(AddActorDropItem, model); }

void EntityDropItemBase::useMotion(eng::Node& model, const Type& motion) {
  dropItem = model.get<ActorDropItem>();
  // Destroyed at once, so that the handle reads as empty on the next line and the right motion is
  // added. A motion of the right type is kept and only reset.
  if (dropItem && &dropItem->type() != &motion) eng::destroyNow(dropItem.get());
  if (!dropItem) dropItem = cast<ActorDropItem>(model.add(motion));
  dropItem->Reuse(id, _modelId);
}

void EntityDropItemBase::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  FixPosition();
}

void EntityDropItemBase::LoadEffect() {
  SCRIPTED(LoadEffect);
  const int32_t effectId = GameData::global_params_helper::GetDropQuality(item_helper::GetQuality(int32_t(type_id_)));
  // A quality without an effect is normal and leaves the drop without a glow.
  if (effectId <= 0) return;
  // The glow comes from the same pool as the models, under its effect id, and has a loan of its
  // own.
  borrowDropModel(_effect, effectId, [this](eng::Node* effect) {
    if (!effect) return;
    effect->layer = eng::layerOf("NotPhysicMove");
    OnEffectLoaded();
  });
}

void EntityDropItemBase::OnEffectLoaded() {
  SCRIPTED(OnEffectLoaded);
  // The motion may be gone by the time the glow arrives; with nothing to hang it on, it goes
  // straight back.
  if (!_effect || !dropItem) return ReleaseEffect();
  _effect->parent(GetTransform(), false);
  // A pooled glow may still have the scale, turn and offset of its last use.
  _effect->localScale(Vec3::one);
  _effect->localRot({});
  _effect->localPos({});
}

void EntityDropItemBase::ReleaseEffect() {
  SCRIPTED(ReleaseEffect);
  _effect.clear();
}

void EntityDropItemBase::DestroyModel() {
  SCRIPTED(DestroyModel);
  _modelLoaded = false;
  // Glow and marks come off before the model is returned, or they would go back to the pool
  // hanging on it.
  ReleaseEffect();
  if (_dropItemFxManager) _dropItemFxManager->ClearAllFx();
  // The field is emptied first, so GetTransform already finds no model while the motion clears
  // itself.
  if (const auto motion = std::exchange(dropItem, nullptr)) motion->ClearData();
  model_.clear();
}

void EntityDropItemBase::letModelGo() {
  if (dropItem && dropItem->isFlying()) {
    // Taken out of the loan, the model isn't returned by DestroyModel below; with dropItem
    // emptied, its motion isn't cleared either and the flight goes on. The glow and the marks are
    // still removed.
    model_.take();
    dropItem = nullptr;
  }
  DestroyModel();
}
