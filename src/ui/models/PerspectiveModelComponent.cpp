/*
 * Shows a character, a pet or a single piece of equipment through a separate camera aimed at the
 * widget's place on the screen. A load starts the camera, stores what to play, fetches the model
 * and chooses the backdrop; the callback then dresses the model if it is a character, and place
 * scales it, sets it in the scene and fits the camera. A character's camera waits for two
 * independent signals, equipment and animations, while pets and equipment switch it on at arrival.
 * The two derived widgets change only the camera steps and the backdrop.
 */
#include "ui/models/PerspectiveModelComponent.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/equipment/ACTEquipCloth.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/events/ActorACTHandler.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "tables/combat/role_helper.h"
#include "tables/system/create_player_helper.h"
#include "ui/models/ModelBackdrop.h"
#include "ui/models/modelCameras.h"
#include "ui/panels/UIManager.h"

DESCRIBE(AbstractModelComponent, PerspectiveModelComponent, PerspectiveModelBeforeUIComponent,
         PerspectivePetModelComponent)

void PerspectiveModelComponent::OnEnable() {
  // Enable and Disable are virtual, so a derived widget answers these events with its own cameras.
  listen(ENABLE, &PerspectiveModelComponent::Enable);
  listen(DISABLE, &PerspectiveModelComponent::Disable);
}

// ---- Characters

void PerspectiveModelComponent::LoadAvatarModel2(int32_t vocation, int32_t cloth_dress_id, int32_t wing_dress_id,
                                                 int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                                 int32_t weapon_dress_id, int32_t soulcalibur_dress_id,
                                                 const OnActor& callback, int32_t action, bool playAudio, bool needBg,
                                                 const std::string& newBgKey, bool isSelectRole, bool playSelectEffect,
                                                 int32_t matrix_dress_id) {
  SCRIPTED(LoadAvatarModel2, vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id,
           great_weapon_dress_id, weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, needBg, newBgKey,
           isSelectRole, playSelectEffect, matrix_dress_id);
  // Without a vocation nothing else happens: the old model, its cameras and the backdrop stay.
  if (!takeDress({vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id, great_weapon_dress_id,
                  weapon_dress_id, soulcalibur_dress_id, matrix_dress_id}))
    return;
  // Stored before the load, because a character that is already there runs through its callbacks
  // inside showAvatar.
  playSelectEffect_ = playSelectEffect;
  showAvatar(callback, action, playAudio, isSelectRole);
  LoadModelBg(needBg, newBgKey);
}

void PerspectiveModelComponent::LoadAvatarModelWithAllEquip(int32_t vocation, int32_t cloth_dress_id,
                                                            int32_t wing_dress_id, int32_t magic_weapon_dress_id,
                                                            int32_t great_weapon_dress_id, int32_t weapon_dress_id,
                                                            int32_t soulcalibur_dress_id, const OnActor& callback,
                                                            int32_t action, bool playAudio, bool needBg,
                                                            const std::string& newBgKey, bool isSelectRole,
                                                            bool playSelectEffect, int32_t matrix_dress_id) {
  SCRIPTED(LoadAvatarModelWithAllEquip, vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id,
           great_weapon_dress_id, weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, needBg, newBgKey,
           isSelectRole, playSelectEffect, matrix_dress_id);
  // Adds nothing to LoadAvatarModel2; both entry points take the same arguments in the same order.
  LoadAvatarModel2(vocation, cloth_dress_id, wing_dress_id, magic_weapon_dress_id, great_weapon_dress_id,
                   weapon_dress_id, soulcalibur_dress_id, callback, action, playAudio, needBg, newBgKey, isSelectRole,
                   playSelectEffect, matrix_dress_id);
}

void PerspectiveModelComponent::LoadAvatarModel(int32_t heroId, int32_t skinId, const OnActor& callback, int32_t action,
                                                bool playAudio, bool needBg, const std::string& newBgKey,
                                                int32_t wingId) {
  SCRIPTED(LoadAvatarModel, heroId, skinId, callback, action, playAudio, needBg, newBgKey, wingId);
  // The kept pieces are read from dress_ before LoadAvatarModel2 replaces it. The select effect
  // also carries over from the last full load, while isSelectRole goes back to false.
  LoadAvatarModel2(heroId, skinId, wingId, dress_.magicWeapon, dress_.greatWeapon, dress_.weapon, dress_.soulWeapon,
                   callback, action, playAudio, needBg, newBgKey, false, playSelectEffect_, dress_.formation);
}

void PerspectiveModelComponent::LoadAvatarModelWithSelectedInfo(int32_t heroId, const std::string& bgKey,
                                                                int32_t wingId) {
  SCRIPTED(LoadAvatarModelWithSelectedInfo, heroId, bgKey, wingId);
  // Skin 0 becomes the default outfit in takeDress.
  LoadAvatarModelWithSkinIdAndSelectedInfo(heroId, 0, ACTAnimationActionID::SELECTED, bgKey, wingId);
}

void PerspectiveModelComponent::LoadAvatarModelAndPlayAction(int32_t heroId, int32_t action, const std::string& bgKey,
                                                             int32_t wingId) {
  SCRIPTED(LoadAvatarModelAndPlayAction, heroId, action, bgKey, wingId);
  // Silent, and no one is told when the character is ready.
  LoadAvatarModel(heroId, 0, nullptr, action, false, true, bgKey, wingId);
}

void PerspectiveModelComponent::LoadAvatarModelWithSkinIdAndSelectedInfo(int32_t heroId, int32_t skinId, int32_t action,
                                                                         const std::string& bgKey, int32_t wingId) {
  SCRIPTED(LoadAvatarModelWithSkinIdAndSelectedInfo, heroId, skinId, action, bgKey, wingId);
  // The selected effects hang on the callback, so they start only after the character is placed.
  LoadAvatarModel(heroId, skinId, bind(this, &PerspectiveModelComponent::OnAvatarWithSelectedInfoLoaded), action, true,
                  true, bgKey, wingId);
}

void PerspectiveModelComponent::LoadAvatarModelWithSkinId(int32_t heroId, int32_t skinId, bool isSelected,
                                                          const std::string& bgKey, int32_t action, int32_t wingId) {
  SCRIPTED(LoadAvatarModelWithSkinId, heroId, skinId, isSelected, bgKey, action, wingId);
  // For a selected character the given action is ignored in favour of SELECTED, and a voice is
  // played; otherwise the action counts and the character stays silent.
  if (isSelected)
    return LoadAvatarModelWithSkinIdAndSelectedInfo(heroId, skinId, ACTAnimationActionID::SELECTED, bgKey, wingId);
  LoadAvatarModel(heroId, skinId, nullptr, action, false, true, bgKey, wingId);
}

void PerspectiveModelComponent::LoadAvatarModelWithSkinAndWing(int32_t heroId, int32_t skinId, int32_t wingId) {
  SCRIPTED(LoadAvatarModelWithSkinAndWing, heroId, skinId, wingId);
  // Action 0 starts no animation of its own, and the empty key brings the usual backdrop.
  LoadAvatarModel(heroId, skinId, nullptr, 0, true, true, "", wingId);
}

void PerspectiveModelComponent::ChangeAvatarModelSkinId(int32_t skinId, const std::string& bgKey, int32_t wingId) {
  SCRIPTED(ChangeAvatarModelSkinId, skinId, bgKey, wingId);
  // Changes nothing before a first character has been asked for, since the vocation is taken from
  // the stored dress.
  if (dress_.vocation != 0)
    LoadAvatarModelWithSkinId(dress_.vocation, skinId, true, bgKey, ACTAnimationActionID::SELECTED, wingId);
}

void PerspectiveModelComponent::showAvatar(const OnActor& callback, int32_t action, bool playAudio, bool isSelectRole) {
  // The camera is requested first and may arrive after the model; its rig remembers the settings
  // made until then.
  InitialCamera();
  // These three are set before LoadModel because it may call OnAvatarLoaded at once. If the same
  // body is still loading, the new values replace the old ones, and only the newest caller is
  // told.
  callback_ = callback;
  actionId_ = action;
  playAudio_ = playAudio;
  LoadModel(bodyModelId(), bind(this, &PerspectiveModelComponent::OnAvatarLoaded), isSelectRole);
}

void PerspectiveModelComponent::OnAvatarLoaded(ACTActor* actor) {
  SCRIPTED(OnAvatarLoaded, actor);
  actor->equipController->ChangeSelfShadingLightDir(UIModelCamera::GetForward());
  // Set before the dress goes on, so that equipment which finishes at once is not missed.
  actor->equipController->equipCloth->onLoadEquipFinished = bind(this, &PerspectiveModelComponent::OnLoadEquipFinished);
  putOnDress(*actor, nullptr);
  // The animations load beside the equipment, and either may finish first. That is why each sets
  // its own flag and both end in OnEnableCamera.
  ACTSystemAdapter::SetUIActorController(actor, true, dress_.vocation, dress_.cloth,
                                         bind(this, &PerspectiveModelComponent::onAnimationsLoaded));
}

void PerspectiveModelComponent::onAnimationsLoaded() {
  // The actor is looked up anew, since the widget may have been cleared while the animations
  // loaded.
  const Handle actor = loadedActor();
  if (!actor) return;
  if (const auto events = GameData::role_helper::GetEffectEvents(dress_.vocation)) eventsOf(*actor).PlayEvents(events);
  isControllerLoaded_ = true;
  OnEnableCamera();
  OnLoaded(actor.get());
  // The caller hears of the character only after it has been placed, so changes made in the
  // callback are not overwritten by the placing.
  tellCaller(*actor);
  // The handle is tested again because the callback may have cleared the widget and destroyed the
  // actor.
  if (actor && playSelectEffect_) OnAvatarWithSelectedInfoLoaded(actor.get());
}

void PerspectiveModelComponent::OnAvatarWithSelectedInfoLoaded(ACTActor* actor) {
  SCRIPTED(OnAvatarWithSelectedInfoLoaded, actor);
  // No events, either because isDevado is set or because the table has none, means no effect and
  // no error.
  const auto events = Global::isDevado ? nullptr : GameData::create_player_helper::GetSelectedEvents(dress_.vocation);
  if (events) eventsOf(*actor).PlayEvents(events);
}

void PerspectiveModelComponent::OnLoadEquipFinished() {
  SCRIPTED(OnLoadEquipFinished);
  isEquipLoaded_ = true;
  OnEnableCamera();
}

// A frame later, so that the character is never seen before its first pose.
void PerspectiveModelComponent::OnEnableCamera() {
  SCRIPTED(OnEnableCamera);
  // Called once from each side; the first call normally ends here and the second goes on. When a
  // shown character is dressed again both flags are still set, so each call passes.
  if (!isEquipLoaded_ || !isControllerLoaded_) return;
  // Drops an enabling that is still waiting for its frame, so that at most one is pending.
  stopAll();
  // In an inactive tree no routine is started, and the model camera is not switched on from here.
  if (node().activeInTree()) run(enableCameraSoon());
}

eng::Routine PerspectiveModelComponent::enableCameraSoon() {
  co_await eng::nextFrame();
  EnableModelCamera();
}

// ---- Others

void PerspectiveModelComponent::LoadPetModel(int32_t modelId, int32_t action) {
  SCRIPTED(LoadPetModel, modelId, action);
  InitialCamera();
  // With this off, PlayAudio in OnLoaded only stops what was playing. The stored dress is not
  // touched, so a later LoadAvatarModel still takes its other pieces from the last character.
  playAudio_ = false;
  actionId_ = action;
  LoadModel(modelId, bind(this, &PerspectiveModelComponent::OnPetLoaded), false);
  LoadModelBg(true, "Images/bgImage8.png");
}

void PerspectiveModelComponent::LoadPetFx() { SCRIPTED(LoadPetFx); }

void PerspectiveModelComponent::OnPetLoaded(ACTActor* actor) {
  SCRIPTED(OnPetLoaded, actor);
  showInBestQuality(*actor);
  // A pet has no equipment to wait for, so the camera comes on without the two flags.
  EnableModelCamera();
  OnLoaded(actor);
}

void PerspectiveModelComponent::LoadEquipModelAlone(int32_t equipId, int32_t vocation, int32_t type,
                                                    bool isNormalQuality, bool needBg, const std::string& newBgKey) {
  SCRIPTED(LoadEquipModelAlone, equipId, vocation, type, isNormalQuality, needBg, newBgKey);
  if (vocation == 0) return LoggerHelper::Error("LoadEquipModelAlone Error vocation == Vocation.None");
  InitialCamera();
  playAudio_ = false;
  // Five values are needed because the angles sit at indexes 2 to 4. With fewer, or with none, the
  // divisor and angles of the previous piece remain.
  if (const auto params = equipShowParams(equipId, vocation, type); params && params->size() >= 5) {
    const std::vector<float>& p = params->items;
    // A divisor of 0 becomes 1, since the scale is divided by it later.
    equipDivisor_ = p[0] == 0 ? 1 : p[0];
    equipAngles_ = {p[2], p[3], p[4]};
  }
  LoadEquipModel(equipModelId(equipId, vocation, type), bind(this, &PerspectiveModelComponent::OnEquipModelLoaded),
                 isNormalQuality);
  LoadModelBg(needBg, newBgKey);
}

void PerspectiveModelComponent::OnEquipModelLoaded(eng::Node* model) {
  SCRIPTED(OnEquipModelLoaded, model);
  EnableModelCamera();
  // A divisor of 2 gives a scale of 0.9 / 4 = 0.225 and a camera height of 1.5. A piece that was
  // already shown is not placed again.
  if (adopt(*model)) place(*model, equipAngles_, MODE_SCALE_RATE / (equipDivisor_ * 2), equipDivisor_ * 0.75f);
}

// ---- Placing

void PerspectiveModelComponent::OnLoaded(ACTActor* actor) {
  SCRIPTED(OnLoaded, actor);
  // A character that was already shown keeps its place and only starts its action again; its voice
  // was started in showAgain.
  if (!adopt(actor->node())) return PlayAction(actor);
  // Without a character controller the height is 0, which must not reach the division below, so 1
  // is used.
  const float height = heightOf(actor->node()) > 0 ? heightOf(actor->node()) : 1;
  // A body 1.8 high gets the scale 0.9 / 1.8 = 0.5 and so stands 0.9 high, like one of another
  // size; the camera height is 1.8 * 0.75 = 1.35.
  place(actor->node(), {0, 180, 0}, MODE_SCALE_RATE / height, height * 0.75f);
  actor->equipController->isTransparent(false);
  PlayAction(actor);
  PlayAudio();
}

// The viewport reaches to the nearer edge of the screen, so that its middle is that of the widget.
void PerspectiveModelComponent::place(eng::Node& model, Vec3 angles, float scale, float distance) {
  // Clearing the model before had switched this camera off.
  if (ModelBackdrop::shared().isWanted()) UIModelBgCamera::Enable();
  // Half the width to the right and half the height down: a rect of 400 by 300 gives (200, -150).
  const Vec3 middle(node().makeRect().size() * Vec2(0.5f, -0.5f));
  model.localEuler(angles);
  SetLocalScale(&model);
  model.localScale(Vec3::one * scale);
  model.pos(node().toWorld(middle + startPosition_));
  // The camera first goes to the model itself. SetViewportAndDistance then steps back from there,
  // so the two calls cannot change places.
  SetCameraPosition(model.pos());
  // Measured at the middle of the widget, without startPosition_, because the picture belongs
  // there and not where the model stands. On a screen 1000 wide, a middle at 300 gives x 0 and
  // width 0.6. A middle at 700 gives width 1.4 and x 0.4, and the part on the screen, 0.4 to 1,
  // has its middle at 0.7.
  const float width =
      2 * UIManager::Instance()->UICamera()->toScreen(node().toWorld(middle)).x / eng::screen().size().x;
  SetViewportAndDistance(std::max(width - 1, 0.f), 0, width, 1, distance);
}

void PerspectiveModelComponent::showAgain(eng::Node& model) {
  // Does nothing in this class, but the widget before the interface goes dark here until its
  // camera is switched on again.
  DisableModelCamera();
  // The effects of the last showing end here, as the callback that follows may start them again.
  if (const auto events = model.get<ActorACTHandler>()) events->StopEvents();
  // Undoes the turning by drags.
  model.localEuler({0, 180, 0});
  if (ACTActor* actor = loadedActor()) PlayAction(actor);
  PlayAudio();
}

void PerspectiveModelComponent::PlayAudio() {
  SCRIPTED(PlayAudio);
  // The old voice stops even when no new one is wanted, so two never overlap.
  StopAudio();
  if (playAudio_)
    soundId_ = AudioManager::Instance()->sound->Play(GameData::role_helper::GetRandomSelectVoice(dress_.vocation),
                                                     false, nullptr);
}

void PerspectiveModelComponent::ClearModelGameObject() {
  SCRIPTED(ClearModelGameObject);
  ModelWidget::ClearModelGameObject();
  // A waiting enableCameraSoon has to end as well, or it would switch the camera on again a frame
  // after Disable.
  stopAll();
  Disable();
  // The next character must bring both signals anew; a flag left over would show it half loaded.
  isEquipLoaded_ = isControllerLoaded_ = false;
}

void PerspectiveModelComponent::beginLoad() {
  ClearModelGameObject();
  // The clear has switched off both cameras. The backdrop's comes back at once, so that the
  // backdrop stays visible while the model loads.
  if (ModelBackdrop::shared().isWanted()) UIModelBgCamera::Enable();
}

void PerspectiveModelComponent::LoadModelBg(bool needBg, const std::string& newBgKey) {
  SCRIPTED(LoadModelBg, needBg, newBgKey);
  // Hiding reports nothing; onBgLoaded is invoked only on the path that shows a backdrop.
  if (!needBg) return ModelBackdrop::shared().hide();
  ModelBackdrop::shared().show(newBgKey.empty() ? modelBgResouceKey : newBgKey,
                               bind(this, &PerspectiveModelComponent::onBackdropShown));
}

// ---- The cameras of the three kinds

void PerspectiveModelComponent::InitialCamera() {
  SCRIPTED(InitialCamera);
  // May be called for each load, as the rig loads its camera only once.
  UIModelCamera::InitCamera();
}

void PerspectiveModelComponent::Enable() {
  SCRIPTED(Enable);
  UIModelCamera::Enable();
  UIModelBgCamera::Enable();
}

void PerspectiveModelComponent::Disable() {
  SCRIPTED(Disable);
  UIModelCamera::Disable();
  UIModelBgCamera::Disable();
}

void PerspectiveModelComponent::EnableModelCamera() {
  SCRIPTED(EnableModelCamera);
  // Leaves the backdrop camera alone, unlike Enable.
  UIModelCamera::Enable();
}

void PerspectiveModelComponent::DisableModelCamera() { SCRIPTED(DisableModelCamera); }

void PerspectiveModelComponent::SetCameraPosition(Vec3 position) {
  SCRIPTED(SetCameraPosition, position);
  UIModelCamera::SetPosition(position);
}

void PerspectiveModelComponent::SetViewportAndDistance(float x, float y, float w, float h, float height) {
  SCRIPTED(SetViewportAndDistance, x, y, w, h, height);
  UIModelCamera::SetViewPort(x, y, w, h);
  // Steps back from where the camera is now, so calling it twice without SetCameraPosition in
  // between adds both distances.
  UIModelCamera::SetDistance(height);
}

void PerspectiveModelComponent::SetLocalScale(eng::Node* transform) { SCRIPTED(SetLocalScale, transform); }

void PerspectiveModelBeforeUIComponent::InitialCamera() {
  SCRIPTED(InitialCamera);
  // A rig of its own, so this widget and one with the usual camera can be seen at the same time.
  UIModelBeforeUICamera::InitCamera();
}

void PerspectiveModelBeforeUIComponent::Enable() {
  SCRIPTED(Enable);
  UIModelBeforeUICamera::Enable();
}

void PerspectiveModelBeforeUIComponent::Disable() {
  SCRIPTED(Disable);
  UIModelBeforeUICamera::Disable();
}

void PerspectiveModelBeforeUIComponent::EnableModelCamera() {
  SCRIPTED(EnableModelCamera);
  // There is no backdrop camera here, so the model camera is all there is to switch.
  Enable();
}

void PerspectiveModelBeforeUIComponent::DisableModelCamera() {
  SCRIPTED(DisableModelCamera);
  Disable();
}

void PerspectiveModelBeforeUIComponent::LoadModelBg(bool needBg, const std::string& newBgKey) {
  // The shared backdrop is neither shown nor hidden, so another widget's stays as it is, and
  // onBgLoaded is not invoked from here.
  SCRIPTED(LoadModelBg, needBg, newBgKey);
}

void PerspectiveModelBeforeUIComponent::SetCameraPosition(Vec3 position) {
  SCRIPTED(SetCameraPosition, position);
  UIModelBeforeUICamera::SetPosition(position);
}

void PerspectiveModelBeforeUIComponent::SetViewportAndDistance(float x, float y, float w, float h, float height) {
  SCRIPTED(SetViewportAndDistance, x, y, w, h, height);
  UIModelBeforeUICamera::SetViewPort(x, y, w, h);
  UIModelBeforeUICamera::SetDistance(height);
}

void PerspectiveModelBeforeUIComponent::SetLocalScale(eng::Node* transform) {
  SCRIPTED(SetLocalScale, transform);
  transform->localScale(Vec3::one * 0.7f);
}

void PerspectivePetModelComponent::SetCameraPosition(Vec3 position) {
  SCRIPTED(SetCameraPosition, position);
  // The offset is applied before the usual step back and adds to it: the camera ends 11.4 further
  // away along z and 0.35 lower than for a character.
  UIModelCamera::SetPosition(position + Vec3(0.01f, -0.35f, -11.4f));
}
