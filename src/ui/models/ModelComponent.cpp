/*
 * Loads characters, creatures, equipment and templates and stands them in the rectangle of a
 * widget. A request to ModelComponent stores its pose, and its action or callback if it has one,
 * before the load starts, because the handlers that run later read these fields. A character
 * passes from OnAvatarLoaded through onClothWorn to onAnimationsLoaded, a creature from
 * OnPetLoaded straight to OnLoaded, and equipment from OnEquipModelLoaded to place.
 * PathModelComponent takes its placement from a text instead and keeps a load on its way in
 * coming_. In both classes placing ends with drawWithPanel, which fits the model to the panel
 * around it.
 */
#include "ui/models/ModelComponent.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/equipment/ACTEquip.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "tables/growth/petHelpers.h"
#include "tables/system/displayHelpers.h"
#include "ui/models/ModelComponentUtil.h"
#include "ui/panels/SortOrderedRenderAgent.h"

DESCRIBE(ModelComponent, PathModelComponent)

static void drawWithPanel(eng::Node& model) {
  ModelComponentUtil::ChangeUIModelParam(&model);
  SortOrderedRenderAgent::RebuildAll();
}

// ---- Characters

void ModelComponent::ShowAvatar(const AvatarDress& dress, const OnActor& callback, int32_t action, bool isSelectRole) {
  // When takeDress returns false no load starts here, and the pose, action and callback of the
  // request before stay in force.
  if (!takeDress(dress)) return;
  takePose(nullptr);
  actionId_ = action;
  callback_ = callback;
  LoadModel(bodyModelId(), bind(this, &ModelComponent::OnAvatarLoaded), isSelectRole);
}

void ModelComponent::LoadAvatarModel2(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id,
                                      int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                      int32_t weapon_dress_id, int32_t soulcalibur_dress_id, const OnActor& callback,
                                      int32_t action, bool playAudio, bool isSelectRole, int32_t matrix_dress_id) {
  SCRIPTED(LoadAvatarModel2, vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id, great_weapon_dress_id,
           weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, isSelectRole, matrix_dress_id);
  // The ids fill AvatarDress by position, so their order must follow its fields; the matrix comes
  // last here as it does in the parameters.
  ShowAvatar({vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id, great_weapon_dress_id, weapon_dress_id,
              soulcalibur_dress_id, matrix_dress_id},
             callback, action, isSelectRole);
}

void ModelComponent::LoadAvatarModelWithAllEquip(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id,
                                                 int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                                 int32_t weapon_dress_id, int32_t soulcalibur_dress_id,
                                                 const OnActor& callback, int32_t action, bool playAudio,
                                                 bool isSelectRole, int32_t matrix_dress_id) {
  SCRIPTED(LoadAvatarModelWithAllEquip, vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id,
           great_weapon_dress_id, weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, isSelectRole,
           matrix_dress_id);
  LoadAvatarModel2(vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id, great_weapon_dress_id,
                   weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, isSelectRole, matrix_dress_id);
}

void ModelComponent::LoadAvatarModel(int32_t heroId, int32_t skinId, const OnActor& callback, int32_t actionId,
                                     bool playAudio, int32_t wingId) {
  SCRIPTED(LoadAvatarModel, heroId, skinId, callback, actionId, playAudio, wingId);
  AvatarDress dress = dress_;
  dress.vocation = heroId;
  // Skin and wing are written even when they are 0, so a shortcut that passes 0 for the wing
  // doesn't keep the one worn before.
  dress.cloth = skinId;
  dress.wing = wingId;
  ShowAvatar(dress, callback, actionId);
}

void ModelComponent::LoadAvatarModelWithSkinAndWing(int32_t heroId, int32_t skinId, int32_t wingId) {
  SCRIPTED(LoadAvatarModelWithSkinAndWing, heroId, skinId, wingId);
  LoadAvatarModel(heroId, skinId, nullptr, 0, false, wingId);
}

void ModelComponent::LoadAvatarModelWithSelectedInfo(int32_t heroId) {
  SCRIPTED(LoadAvatarModelWithSelectedInfo, heroId);
  LoadAvatarModel(
      heroId, 0, [](ACTActor* actor) { eventsOf(*actor); }, ACTAnimationActionID::SELECTED, true, 0);
}

void ModelComponent::LoadAvatarModelAndPlayAction(int32_t heroId, int32_t actionId) {
  SCRIPTED(LoadAvatarModelAndPlayAction, heroId, actionId);
  LoadAvatarModel(heroId, 0, nullptr, actionId, false, 0);
}

void ModelComponent::LoadAvatarModelWithSkinId(int32_t heroId, int32_t skinId) {
  SCRIPTED(LoadAvatarModelWithSkinId, heroId, skinId);
  LoadAvatarModel(heroId, skinId, nullptr, 0, true, 0);
}

void ModelComponent::ChangeAvatarModelSkinId(int32_t skinId) {
  SCRIPTED(ChangeAvatarModelSkinId, skinId);
  // Vocation 0 means that there is no character whose skin could change. The call passes wing 0
  // on, while the other pieces come from dress_.
  if (dress_.vocation != 0) LoadAvatarModelWithSkinId(dress_.vocation, skinId);
}

// It is placed when it has its cloth and its animations; the other pieces may come later.
void ModelComponent::OnAvatarLoaded(ACTActor* actor) {
  SCRIPTED(OnAvatarLoaded, actor);
  using enum ACTEquipmentType;
  // The slots get their callbacks before putOnDress starts, so that a piece which is ready at once
  // is reported too. Mesh and particles may come separately, and either one calls for the panel's
  // settings again.
  for (const ACTEquipmentType type : {Cloth, Weapon, Wing, MagicWeapon, GreatWeapon, Soulcalibur, MagicFormation}) {
    const Ref<ACTEquip> slot = actor->equipController->slot(type);
    slot->onLoadEquipFinished = slot->onLoadParticleFinished = bind(this, &ModelComponent::OnEquipLoaded);
  }
  putOnDress(*actor, bind(this, &ModelComponent::onClothWorn));
}

void ModelComponent::onClothWorn() {
  // The vocation and cloth are read from dress_ only now, when the cloth is on, and not from the
  // request that began the load.
  ACTSystemAdapter::SetUIActorController(loadedActor(), true, dress_.vocation, dress_.cloth,
                                         bind(this, &ModelComponent::onAnimationsLoaded));
}

void ModelComponent::onAnimationsLoaded() {
  const Handle actor = loadedActor();
  // The handle is asked again after OnLoaded, since placing and playing an action run other code
  // and the caller must not be told of an actor that is gone.
  if (actor) OnLoaded(actor.get());
  if (actor) tellCaller(*actor);
}

void ModelComponent::OnEquipLoaded() {
  SCRIPTED(OnEquipLoaded);
  // A piece may come before the model is placed. Then there may be nothing to do here, as place
  // makes the same call for the whole model.
  if (model()) drawWithPanel(*model());
}

// ---- Others

void ModelComponent::LoadPetModel(int32_t modelId, int32_t petType, int32_t configId, int32_t action) {
  SCRIPTED(LoadPetModel, modelId, petType, configId, action);
  // Pets and changelings have their rows in different tables, so the type decides where configId
  // is looked up.
  takePose(petType == PETTYPE::PetType_Pet ? GameData::pet_helper::GetShowParamInUI(configId)
                                           : GameData::pet_changeling_helper::GetShowParamInUI(configId));
  actionId_ = action;
  LoadModel(modelId, bind(this, &ModelComponent::OnPetLoaded), false);
}

void ModelComponent::LoadBossModel(int32_t modelId, const Callback<void()>& callback) {
  SCRIPTED(LoadBossModel, modelId, callback);
  takePose(nullptr);
  // Must follow takePose, which clears this callback, and precede LoadModel, whose handler takes
  // it.
  onCreaturePlaced_ = callback;
  LoadModel(modelId, bind(this, &ModelComponent::OnPetLoaded), false);
}

void ModelComponent::LoadModelWithModelParam(int32_t modelId, int32_t configId, int32_t modelType) {
  SCRIPTED(LoadModelWithModelParam, modelId, configId, modelType);
  takePose(GameData::model_show_params_helper::GetShowParamInUI(configId));
  // For a type that is neither of these two, only the pose is taken and no load starts.
  if (modelType == ModelType::Pet) LoadModel(modelId, bind(this, &ModelComponent::OnPetLoaded), false);
  if (modelType == ModelType::Equipment) LoadEquipModel(modelId, bind(this, &ModelComponent::OnEquipModelLoaded), true);
}

void ModelComponent::LoadEquipModelAlone(int32_t equipId, int32_t vocation, int32_t type, bool isNormalQuality,
                                         const Ref<List<float>>& showParamInUI) {
  SCRIPTED(LoadEquipModelAlone, equipId, vocation, type, isNormalQuality, showParamInUI);
  // A list from the caller goes before the one from the table.
  takePose(showParamInUI ? showParamInUI : equipShowParams(equipId, vocation, type));
  LoadEquipModel(equipModelId(equipId, vocation, type), bind(this, &ModelComponent::OnEquipModelLoaded),
                 isNormalQuality);
}

void ModelComponent::OnPetLoaded(ACTActor* actor) {
  SCRIPTED(OnPetLoaded, actor);
  showInBestQuality(*actor);
  OnLoaded(actor);
  // Told after OnLoaded, so that the caller finds the creature placed. The exchange makes sure
  // that it is told once for each request.
  std::exchange(onCreaturePlaced_, nullptr).callIfAlive();
}

void ModelComponent::OnEquipModelLoaded(eng::Node* model) {
  SCRIPTED(OnEquipModelLoaded, model);
  // Equipment isn't measured: with height 1 its scale is the widget's height over the pose's
  // divisor, so 400 and a divisor of 2 give 200.
  if (adopt(*model)) place(*model, 1);
}

// ---- Placing

// Every load begins with it.
void ModelComponent::takePose(const Ref<List<float>>& showParams) {
  // A boss that was asked for before must not have its callback told by the next creature.
  onCreaturePlaced_ = nullptr;
  pose_ = {};
  // A missing or short list leaves the default pose: full size, no offset, turned by 180 degrees
  // about y.
  if (!showParams || showParams->size() < 6) return;
  const std::vector<float>& p = showParams->items;
  // A divisor of 0 counts as 1, since place divides by it. The list 2, 0.1, 0, 0, 150, 0 gives
  // half the size, a shift right by a tenth of the width, and 150 degrees about y.
  pose_ = {p[0] == 0 ? 1 : p[0], {p[1], p[2]}, {p[3], p[4], p[5]}};
}

void ModelComponent::OnLoaded(ACTActor* actor) {
  SCRIPTED(OnLoaded, actor);
  // Adopting comes first because SetRenderUpdateWhenOffScreen works on model(). If adopt refuses,
  // the placing is left out, but the action is still played.
  if (adopt(actor->node())) {
    SetRenderUpdateWhenOffScreen();
    place(actor->node(), heightOf(actor->node()));
    actor->equipController->isTransparent(false);
  }
  PlayAction(actor);
}

void ModelComponent::place(eng::Node& model, float height) {
  constexpr float kDepth = 1000;
  const Vec2 room = node().makeRect().size();
  model.parent(&node(), false);
  // In a widget 300 wide and 400 high, a model 2 high gets scale 200 and so fills the height. A
  // height of 0 or less counts as 1 to keep the division sound.
  model.localScale(Vec3::one * (room.y / (height > 0 ? height : 1) / pose_.divisor));
  model.localEuler(pose_.angles);
  // The pivot is the upper left corner and y grows upwards, so 0.5 and -1 mean the middle of the
  // lower edge: 150 and -400 in a widget of 300 by 400. An offset of 0.1 in x moves that to 180.
  model.localPos(Vec3((pose_.offset + Vec2(0.5f, -1)) * room, kDepth));
  // Comes last, because the layer, the shader's scale and the queues depend on the parent and the
  // size set above.
  drawWithPanel(model);
}

void ModelComponent::showAgain(eng::Node& model) {
  // Takes back what drags have turned; place and size stay as they are. Without a loaded actor
  // there is no action to play.
  model.localEuler(pose_.angles);
  if (ACTActor* actor = loadedActor()) PlayAction(actor);
}

void ModelComponent::SetModleDragable(bool state) {
  SCRIPTED(SetModleDragable, state);
  DragComponent()->SetDragable(state);
}

void ModelComponent::SetRenderUpdateWhenOffScreen() {
  SCRIPTED(SetRenderUpdateWhenOffScreen);
  if (!model()) return;
  // Animators would otherwise be free to stop while their renderers count as out of view.
  for (eng::Animator* animator : model()->below<eng::Animator>(true))
    animator->culling = eng::Animator::Culling::AlwaysAnimate;
}

// ---- By path

void PathModelComponent::LoadModel(const std::string& modelPath, const std::string& paramStr, const OnModel& callback) {
  SCRIPTED(LoadModel, modelPath, paramStr, callback);
  // An empty path is answered at once with null; it neither clears the model shown nor cancels a
  // load on its way.
  if (modelPath.empty()) return callback.callIfAlive(nullptr);
  ObjectPool::Instance()->GetGameObjectAsync(modelPath, coming_.expect([=, this](eng::Node* model) {
    if (!model) return LoggerHelper::Error("CreateActor modelName:" + modelPath + " is null");
    place(*coming_.take(), paramStr);
    callback.callIfAlive(model);
  }));
}

void PathModelComponent::ClearModelGameObject() {
  SCRIPTED(ClearModelGameObject);
  // The load on its way is cancelled as well, or its model would appear after the widget was
  // cleared.
  coming_.cancel();
  DragComponent()->Clear();
}

static std::optional<std::array<float, 7>> sevenNumbersOf(const std::string& text) {
  const auto parts = split(text, ",");
  std::array<float, 7> numbers;
  for (size_t i = 0; i < numbers.size(); i++) {
    // Fewer than seven parts, a part that is no number, or one that isn't finite rejects the whole
    // text, so place never mixes given values with fitted ones. Parts after the seventh are
    // ignored.
    const auto number = i < parts.size() ? tryParse<float>(parts[i]) : std::nullopt;
    if (!number || !std::isfinite(*number)) return std::nullopt;
    numbers[i] = *number;
  }
  return numbers;
}

void PathModelComponent::place(eng::Node& model, const std::string& paramStr) {
  adopt(model);
  const Vec2 room = node().makeRect().size();
  // In a widget 500 high, a model 2 high gets 500 * 0.8 / 2 = 200 and so stands 400 high. One
  // without a measurable height gets 100.
  const float fitted = heightOf(model) > 0 ? room.y * MODE_SCALE_RATE / heightOf(model) : 100;
  // Without a usable text the model stands in the middle, nine tenths of the way down: at -450 for
  // a height of 500. With its origin at its feet, a fitted model then leaves 50 free above and
  // below.
  const auto [x, y, z, rx, ry, rz, scale] =
      sevenNumbersOf(paramStr).value_or(std::array<float, 7>{room.x / 2, room.y * -0.9f, -500, 0, 180, 0, fitted});
  model.parent(&node(), false);
  model.localPos({x, y, z});
  model.localEuler({rx, ry, rz});
  model.localScale(Vec3::one * scale);
  drawWithPanel(model);
}
