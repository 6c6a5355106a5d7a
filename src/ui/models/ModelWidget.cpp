/*
 * Loads one model for a widget, dresses it and makes it the shown one. A derived class stores the
 * dress with takeDress, asks LoadModel or LoadEquipModel for an id and gets the model in a
 * callback, from where it puts the dress on and finally calls adopt. Between arrival and adopt the
 * model is held by loan_ but is not yet in shown_, and several branches rest on that difference.
 * Asking again for a model that is there reuses it and runs the callback before the load call
 * returns.
 */
#include "ui/models/ModelWidget.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTSystemDriver.h"
#include "actor/equipment/ACTEquipCloth.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/ACTEquipSingleModel.h"
#include "actor/equipment/ACTEquipWeapon.h"
#include "actor/equipment/ModelEquipTools.h"
#include "actor/events/ActorACTHandler.h"
#include "actor/loading/ACTObjectPool.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "core/log/LoggerHelper.h"
#include "engine/world/CharacterController.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/wingHelpers.h"
#include "tables/system/create_player_helper.h"

DESCRIBE(ModelWidget)

Found<ModelDragComponent> ModelWidget::DragComponent() {
  GETTER(DragComponent);
  return node().getOrAdd<ModelDragComponent>();
}

void ModelWidget::ClearModelGameObject() {
  SCRIPTED(ClearModelGameObject);
  // The id is forgotten and a running load cancelled before the model is destroyed, so that a late
  // answer cannot bring a model back.
  actorID_ = 0;
  loan_.cancel();
  eng::destroyNow(loan_.take());
  StopAudio();
}

// ---- Loading

static void holdStill(eng::Node& model) {
  // Either component may be missing, and is then skipped.
  if (const auto actor = model.get<ACTActor>()) actor->actorController->isStatic = true;
  if (const auto body = model.get<eng::CharacterController>()) body->enabled(false);
}

void ModelWidget::LoadModel(int32_t actorID, const OnActor& callback, bool isSelectRole) {
  SCRIPTED(LoadModel, actorID, callback, isSelectRole);
  // While the same id is still on its way there is neither a shown model nor an actor, so the call
  // just returns and the callback of the first request does the work.
  if (hasOrAwaits(actorID) && isSelectRole == isSelectRole_) {
    if (shown_) showAgain(*shown_);
    if (ACTActor* actor = loadedActor()) callback.callIfAlive(actor);
    return;
  }
  // Comes before the fields are set, because the clear in it puts actorID_ back to 0.
  beginLoad();
  actorID_ = actorID;
  isSelectRole_ = isSelectRole;
  const auto answer = loan_.expect([=, this](eng::Node* model) {
    if (!model) return LoggerHelper::Error("CreateActor error in ModelComponent " + toText(actorID));
    holdStill(*model);
    model->pos({0, -10000, 0});  // out of the world's sight while it is dressed
    callback.callIfAlive(loadedActor());
  });
  ACTSystemAdapter::CreateActor(
      actorID, [answer](ACTActor* actor) { answer(actor ? &actor->node() : nullptr); }, true, true, isSelectRole);
}

void ModelWidget::LoadEquipModel(int32_t actorID, const OnModel& callback, bool isNormalQuality) {
  SCRIPTED(LoadEquipModel, actorID, callback, isNormalQuality);
  // The quality takes no part in this test: the same id in another quality keeps the model that is
  // there.
  if (hasOrAwaits(actorID)) {
    if (shown_) showAgain(*shown_);
    if (shown_) callback.callIfAlive(shown_.get());
    return;
  }
  const auto pool = ACTSystemDriver::running().ObjectPool;
  beginLoad();
  actorID_ = actorID;
  const auto answer = loan_.expect([=](eng::Node* model) {
    if (!model) return LoggerHelper::Error("LoadEquipModel error in ModelComponent :" + toText(actorID));
    callback.callIfAlive(model);
  });
  pool->LoadGameObject2(actorID, answer, isNormalQuality);
}

// Also finds an actor that has arrived but is not placed yet. Null while loading, and for a model
// without an ACTActor.
ACTActor* ModelWidget::loadedActor() const { return loan_ ? loan_->get<ACTActor>() : nullptr; }

static bool isInWingTables(int32_t type) {
  return type == EQUIPTYPE::EquipType_Wing || type == EQUIPTYPE::EquipType_MagicWeapon ||
         type == EQUIPTYPE::EquipType_GreatWeapon || type == EQUIPTYPE::EquipType_magicFormation;
}

int32_t ModelWidget::equipModelId(int32_t equipId, int32_t vocation, int32_t type) {
  if (isInWingTables(type)) return GameData::wing_and_changeling_helper::GetModelId(equipId, vocation);
  return GameData::fashion_helper::GetModel(equipId, vocation);
}

Ref<List<float>> ModelWidget::equipShowParams(int32_t equipId, int32_t vocation, int32_t type) {
  if (isInWingTables(type)) return GameData::wing_and_changeling_helper::GetShowParamInUI(equipId, vocation);
  return GameData::fashion_helper::GetShowParamInUI(equipId);
}

// ---- Dressing

bool ModelWidget::takeDress(const AvatarDress& dress) {
  // A refused dress leaves the one before untouched.
  if (dress.vocation == 0) {
    LoggerHelper::Error("LoadAvatarModel Error vocation == Vocation.None");
    return false;
  }
  dress_ = dress;
  // A cloth of 0 stands for the default outfit of the vocation, which is how callers that pass
  // skin 0 get a dressed character.
  if (dress_.cloth == 0) dress_.cloth = GameData::create_player_helper::GetDefaultFashionId(dress_.vocation);
  return true;
}

int32_t ModelWidget::bodyModelId() const {
  // Wing and weapons have no part in the id, so changing only those keeps the loaded actor and
  // dresses it again.
  return GameData::create_player_helper::GetModel(dress_.vocation, dress_.cloth);
}

void ModelWidget::showInBestQuality(ACTActor& actor) {
  actor.equipController->equipCloth->isMaterialHQ = true;
  // Keeps the pose moving while no camera sees the model, as when it waits far below the world.
  actor.animationController->SetCullingMode(eng::Animator::Culling::AlwaysAnimate);
}

void ModelWidget::putOnDress(ACTActor& actor, const Callback<void()>& onCloth) {
  using enum ACTEquipmentType;
  const Ref<ACTEquipController> slots = actor.equipController;
  showInBestQuality(actor);
  slots->equipCloth->defaultEquipID = GameData::create_player_helper::GetDefaultFashionModelId(dress_.vocation);
  slots->equipWeapon->defaultEquipID = GameData::create_player_helper::GetDefaultWeaponModelId(dress_.vocation);
  slots->equipWing->scale = 1;
  const auto look =
      ModelEquipTools::CreateAvatarModelData(dress_.vocation, dress_.cloth, dress_.wing, dress_.magicWeapon,
                                             dress_.greatWeapon, dress_.weapon, dress_.soulWeapon, dress_.formation);
  // Only the cloth reports back through onCloth; the other six pieces go on without a word.
  for (const ACTEquipmentType type : {Cloth, Weapon, Wing, MagicWeapon, GreatWeapon, Soulcalibur, MagicFormation}) {
    const Ref<AvatarEquipInfo> piece = look->GetEquipInfo(type);
    slots->slot(type)->PutOn(piece->equipID, piece->particle, piece->flow, true, type == Cloth ? onCloth : nullptr);
  }
}

ActorACTHandler& ModelWidget::eventsOf(ACTActor& actor) {
  // Init and the quality setting run only for a handler added here, not for one that the actor
  // already has.
  if (const auto events = actor.node().get<ActorACTHandler>()) return *events;
  const auto events = actor.node().add<ActorACTHandler>();
  events->Init();
  events->qualitySetting(0);
  return *events;
}

// ---- Showing

bool ModelWidget::adopt(eng::Node& model) {
  // False tells the caller to leave the placing alone.
  if (shown_ == &model) return false;
  shown_ = &model;
  DragComponent()->SetModel(shown_);
  holdStill(model);
  return true;
}

float ModelWidget::heightOf(const eng::Node& model) {
  const auto body = model.get<eng::CharacterController>();
  return body ? body->height() : 0;
}

void ModelWidget::PlayAction(ACTActor* actor) {
  SCRIPTED(PlayAction, actor);
  // An action of 0 or less leaves the current animation as it is.
  if (actionId_ > 0) actor->animationController->PlayAction(actionId_);
}

// The field is emptied before the call, so a callback that starts another load can store a new one
// without losing it.
void ModelWidget::tellCaller(ACTActor& actor) { std::exchange(callback_, nullptr).callIfAlive(&actor); }

void ModelWidget::StopAudio() {
  SCRIPTED(StopAudio);
  if (soundId_ != 0) AudioManager::Instance()->sound->Stop(std::exchange(soundId_, 0));
}
