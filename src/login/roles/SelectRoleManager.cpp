/*
 * Turns lists of characters into models and brings up one of them at a time. A request from a
 * click, a new list or a finished scene ends in HideCreatedRole or HideNewRole, which fade out
 * their list, note the wanted index and start the model's load. When the load ends, its callback
 * compares that note with its own role and goes on to showCreated or showNew if they still agree.
 * Work that comes before the scene is up waits for isCreateScene, and new characters also wait for
 * their effects. SetRoleInfo and SetCurOperation should have run before a new model shows, since
 * its action and effects depend on them.
 */
#include "login/roles/SelectRoleManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/events/ACTHandler.h"
#include "actor/events/ActorACTHandler.h"
#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "events/SelectRoleEvents.h"
#include "login/basics.h"
#include "login/GameDefine.h"
#include "login/GameStateManager.h"
#include "login/PlayerAccount.h"
#include "login/roles/NewRole.h"
#include "render/light/FarFogPlane.h"
#include "sound/AudioManager.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

DESCRIBE(SelectRoleCameraInfo, SelectRoleManager)

static void showControls(bool isShown) {
  EventDispatcher::TriggerEvent(SelectRoleEvents::SHOW_SELECT_ROLE_FUNCTION, isShown);
  EventDispatcher::TriggerEvent(SelectRoleEvents::SHOW_CREATE_ROLE_FUNCTION, isShown);
}

static void refreshRoleScene() {
  EventDispatcher::TriggerEvent(SelectRoleEvents::RefreshRoleScene);
  EventDispatcher::TriggerEvent(SelectRoleEvents::RefreshRoleSceneCam, -1);
}

// Takes kNone as well as an index that has outlived its list, so callers can pass a remembered
// index unchecked.
static bool hasRole(const SelectRoleManager::Roles& roles, int32_t index) {
  return index >= 0 && index < std::ssize(roles);
}

void SelectRoleCameraInfo::CreateCamera() { SCRIPTED(CreateCamera); }

void SelectRoleManager::made() {
  listeners_.listen(SelectRoleEvents::CLICK_CREATED_ROLE_ITEM, bind(this, &Self::OnSelectRole));
  listeners_.listen(SelectRoleEvents::CLICK_NEW_ROLE_ITEM, bind(this, &Self::OnNewRole));
  listeners_.listen(LoginEvents::RETURN_LOGIN, bind(this, &Self::Init));
  listeners_.listen(LoginEvents::ENTER_GAME, bind(this, &Self::Init));
  listeners_.listen(SelectRoleEvents::ASK_CREATE_ROLE, bind(this, &Self::OnCreateCreatedRoleSceneCreated));
  listeners_.listen(SelectRoleEvents::ASK_NEW_ROLE, bind(this, &Self::OnCreateNewRoleSceneCreated));
}

void SelectRoleManager::RemoveEventListener() {
  SCRIPTED(RemoveEventListener);
  listeners_.clear();
}

// Resetting the asked indices makes model callbacks that are still under way show nothing.
// _isFxLoaded stays as it is, so effects are preloaded once and not again for the next visit.
void SelectRoleManager::Init() {
  SCRIPTED(Init);
  _isLoadSelectRoleScene = isCreateScene = false;
  _currentCreateRole = _currentNewRole = askedCreated_ = askedNew_ = kNone;
  _avatarList = nullptr;
  _curRoleCamera = nullptr;
  _curVocation = _curPanelName = _curBgMusic = 0;  // another tune has played since
  // The list is emptied before its models go, so code that runs during DestroyModel finds no
  // half-destroyed roles in it.
  for (const auto& role : std::exchange(_createdRoles, {})) role->DestroyModel();
  for (const auto& role : std::exchange(_newRoles, {})) role->DestroyModel();
}

// ---- The scene

void SelectRoleManager::LoadSelectRoleScene(const std::string& state) {
  SCRIPTED(LoadSelectRoleScene, state);
  // The exchange returns the old flag, so the first call after Init sets the state and later ones
  // do nothing. Going from the account's characters to new ones therefore keeps the state that was
  // set first.
  if (!std::exchange(_isLoadSelectRoleScene, true)) GameStateManager::GetInstance()->SetState(state);
}

void SelectRoleManager::EnterScene() {
  SCRIPTED(EnterScene);
  if (const auto account = PlayerAccount::current()) account->RecordGameStepReq(2);
  // This must come before PreloadRoleFx, which shows the controls at once if the effects are
  // already loaded; the other way round they would stay hidden.
  showControls(false);
  PreloadRoleFx();
  EventDispatcher::TriggerEvent(SelectRoleEvents::SetRoleScene);
}

// The events of both vocations go into one list, so one preload and one callback cover them. A
// vocation without events is passed over.
void SelectRoleManager::PreloadRoleFx() {
  SCRIPTED(PreloadRoleFx);
  if (_isFxLoaded) return showControls(true);
  try {
    const auto events = make<List<Ref<SkillEventData>>>();
    for (int32_t vocation : {Vocation::Assassin, Vocation::Magic})
      if (const auto own = GameData::create_player_helper::GetSelectedEvents(vocation))
        events->items.insert(events->end(), own->begin(), own->end());
    ACTHandler::PreloadAsset(ACTHandler::GetPreloadPaths(events), bind(this, &Self::onEffectsLoaded));
  } catch (const Error& e) {
    LoggerHelper::Error(e.message());
    // An error ends the wait too, otherwise the controls would never appear.
    onEffectsLoaded(false);
  }
}

// The result is ignored: a failed preload also counts as loaded, since the characters can be shown
// without effects. A new model that arrived earlier was held back by showNew and is shown now; one
// that is still loading is left to its own callback.
void SelectRoleManager::onEffectsLoaded(bool) {
  _isFxLoaded = true;
  showControls(true);
  if (hasRole(_newRoles, askedNew_) && _newRoles[askedNew_]->actor) showNew(askedNew_);
}

void SelectRoleManager::OnLoadGameSceneFinish() {
  SCRIPTED(OnLoadGameSceneFinish);
  const std::string state = GameStateManager::GetInstance()->GetCurrentState();
  if (state == GameDefine::STATE_CHOOSE_CHARACTER) HideCreatedRole(0, 1);
  if (state == GameDefine::STATE_CREATE_CHARACTER) OnNewRole(0);
  // From here on a list that arrives is shown directly by CreateCreatedRoleModel or
  // CreateNewRoleModel. If the list isn't there yet, the calls above do nothing and that path
  // takes over.
  isCreateScene = true;
}

void SelectRoleManager::StopSceneCameAnim() {
  SCRIPTED(StopSceneCameAnim);
  EventDispatcher::TriggerEvent(SelectRoleEvents::StopSceneCameAnim);
  // An empty dictionary has no first entry to dereference.
  if (_roleSceneAniDict->size() == 0) return;
  eng::Animator& first = *(*_roleSceneAniDict->begin()).value;
  // One step as long as the whole current state, instead of letting the animation play out.
  first.advance(first.state().length);
}

void SelectRoleManager::ResetFog(eng::Node* go) {
  SCRIPTED(ResetFog, go);
  if (const auto planes = go->below<FarFogPlane>(); !planes.empty()) planes[0]->ResetFog();
}

// ---- The account's characters

// The models follow the list, whose order changes when another character has been chosen.
void SelectRoleManager::CreateCreatedRoleModel(const Ref<Avatars>& avatarList, const Callback<void()>& callback) {
  SCRIPTED(CreateCreatedRoleModel, avatarList, callback);
  if (!avatarList) LoggerHelper::Error("[CreateCreatedRoleModel]=>服务器角色信息没有下发");
  // A missing list is logged and then handled like an empty one, so models of an earlier list are
  // removed.
  _avatarList = avatarList ? avatarList : make<Avatars>();
  HideNewRole(kNone, 1);
  // A model that is still needed is moved out of the old list and leaves null behind, so what
  // remains there belongs to characters that are gone. With A and B before and B and C now, B
  // keeps its model, C gets a new role and A is destroyed. The null check also means that a DBID
  // that comes twice can't share one role.
  Roles old = std::exchange(_createdRoles, {});
  for (const Ref<AvatarInfo>& avatar : *_avatarList) {
    const auto known =
        std::ranges::find_if(old, [&](const auto& role) { return role && role->avatar->DBID == avatar->DBID; });
    _createdRoles.push_back(known != old.end() ? std::exchange(*known, nullptr)
                                               : Ref<SelectRoleBase>(make<CreatedRole>()));
    // Roles that were kept get the new data as well, not just the new ones.
    _createdRoles.back()->avatar = avatar;
  }
  for (const auto& role : old)
    if (role) role->DestroyModel();
  // Called directly because OnSelectRole could ignore index 0 as already shown, although another
  // character may stand there now.
  if (isCreateScene) HideCreatedRole(0, 1);
  LoadSelectRoleScene(GameDefine::STATE_CHOOSE_CHARACTER);
}

void SelectRoleManager::OnCreateCreatedRoleSceneCreated() {
  SCRIPTED(OnCreateCreatedRoleSceneCreated);
  // A first role with an actor has been loaded already, and asking again would restart its fade.
  if (_createdRoles.empty() || _createdRoles[0]->actor) return;
  HideCreatedRole(0, 1);
  isCreateScene = true;
}

// A click on the character that is already shown is ignored, unless its model is missing; then it
// is asked for again.
void SelectRoleManager::OnSelectRole(int32_t index) {
  SCRIPTED(OnSelectRole, index);
  if (index != _currentCreateRole || !hasRole(_createdRoles, index) || !_createdRoles[index]->actor)
    HideCreatedRole(index, 1);
}

// An index past the end changes nothing, while kNone fades out the whole list and cancels the
// model that was awaited.
void SelectRoleManager::HideCreatedRole(int32_t roleIndex, float fadeTime) {
  SCRIPTED(HideCreatedRole, roleIndex, fadeTime);
  if (_createdRoles.empty() || roleIndex >= std::ssize(_createdRoles)) return;
  hideCreated(fadeTime);
  askedCreated_ = roleIndex;
  // The new characters are no longer current, so choosing the same one again later isn't taken for
  // a repeated click.
  _currentNewRole = kNone;
  if (roleIndex < 0) return;
  _currentCreateRole = roleIndex;
  const Handle<SelectRoleBase> role = _createdRoles[roleIndex];
  // Loads may end in another order than they began. If 0 and then 2 are asked for, the arrival of
  // 0 finds role 2 under askedCreated_ and does nothing. Roles are compared, not indices, because
  // a new list may have put another character at the same index.
  role->CreateRoleModelWithCallback([this, role](ACTActor*) {
    if (hasRole(_createdRoles, askedCreated_) && _createdRoles[askedCreated_] == role.get()) showCreated(askedCreated_);
  });
}

void SelectRoleManager::showCreated(int32_t index) {
  // The player may have left the panel while the model was loading.
  if (!PanelManager::Instance()->IsPanelShowing(PanelName::SelectRole)) return;
  const Ref<SelectRoleBase> role = _createdRoles[index];
  // This hides the wanted role too, so it has to come before SetRoleVisible.
  hideCreated(1);
  role->SetRoleVisible(true, 1);
  role->PlayOrStop(true, 1);
  refreshRoleScene();
}

void SelectRoleManager::hideCreated(float fadeTime) {
  // The loop runs over a copy of the list, so it stays valid if a call changes the list itself.
  // The other loops over Roles do the same.
  for (const auto& role : Roles(_createdRoles)) role->SetRoleVisible(false, fadeTime);
}

void SelectRoleManager::CreateRoleRotate(Vec3 eulerAngles) {
  SCRIPTED(CreateRoleRotate, eulerAngles);
  for (const auto& role : Roles(_createdRoles)) role->Rotate(eulerAngles);
}

// ---- New ones

int32_t SelectRoleManager::firstNewRole() { return login::isOn("SwitchDefaultRoleWoman") ? 2 : 0; }

// A character that doesn't exist yet has no data from the server, so an AvatarInfo is made up with
// just its vocation, clothes and weapon.
static Ref<NewRole> newRoleOf(const CreatePlayerData& look) {
  const auto role = make<NewRole>();
  role->avatar = make<AvatarInfo>();
  role->avatar->Vocation = look.player->vocation();
  role->avatar->ClothDressId = look.fashion;
  role->avatar->WeaponDressId = look.player->weapon();
  return role;
}

void SelectRoleManager::CreateNewRoleModel(const Ref<RoleData::Looks>& list, const Callback<void()>& callback) {
  SCRIPTED(CreateNewRoleModel, list, callback);
  HideCreatedRole(kNone, 1);
  // The list is read only while there are no new roles; a later call keeps the models and ignores
  // its list until Init has emptied them.
  if (_newRoles.empty() && list)
    for (const auto& look : *list) _newRoles.push_back(newRoleOf(*look));
  _camera->CreateCamera();
  if (isCreateScene) OnNewRole(firstNewRole());
  LoadSelectRoleScene(GameDefine::STATE_CREATE_CHARACTER);
}

void SelectRoleManager::OnCreateNewRoleSceneCreated() {
  SCRIPTED(OnCreateNewRoleSceneCreated);
  if (_newRoles.empty() || _newRoles[0]->actor) return;
  OnNewRole(firstNewRole());
  isCreateScene = true;
}

// askedNew_ changes with the request, _currentNewRole when the model arrives, and a click is
// ignored only if both match. If 0 shows and 1 is loading, a click on 0 differs from askedNew_ and
// so takes the choice back to 0.
void SelectRoleManager::OnNewRole(int32_t index) {
  SCRIPTED(OnNewRole, index);
  if (index != _currentNewRole || index != askedNew_) HideNewRole(index, 1);
}

void SelectRoleManager::HideNewRole(int32_t roleIndex, float fadeTime) {
  SCRIPTED(HideNewRole, roleIndex, fadeTime);
  if (_newRoles.empty() || roleIndex >= std::ssize(_newRoles)) return;
  hideNew(fadeTime);
  askedNew_ = roleIndex;
  _currentCreateRole = kNone;
  if (roleIndex < 0) return;
  // The temporary Ref holds the role until the call returns. The index is enough for the check in
  // the callback, as nothing here reorders this list.
  Ref(_newRoles[roleIndex])->CreateRoleModelWithCallback([this, roleIndex](ACTActor*) {
    if (roleIndex == askedNew_ && hasRole(_newRoles, roleIndex)) showNew(roleIndex);
  });
}

// Without its effects it waits for them.
void SelectRoleManager::showNew(int32_t index) {
  if (!PanelManager::Instance()->IsPanelShowing(PanelName::CreateRole)) return;
  const Ref<SelectRoleBase> role = _newRoles[index];
  hideNew(1);
  // Set even while the effects are loading, so that another click on this role doesn't ask for it
  // again.
  _currentNewRole = index;
  if (!_isFxLoaded) return;
  role->SetRoleVisible(true, 1);
  refreshRoleScene();
  if (role->actor) SetRoleAction(role->actor.get());
}

void SelectRoleManager::hideNew(float fadeTime) {
  for (const auto& role : Roles(_newRoles)) {
    role->SetRoleVisible(false, fadeTime);
    // A role whose model hasn't arrived has no actor, which StopEffect accepts.
    StopEffect(role->actor);
  }
}

void SelectRoleManager::NewRoleRotate(Vec3 eulerAngles) {
  SCRIPTED(NewRoleRotate, eulerAngles);
  for (const auto& role : Roles(_newRoles)) role->Rotate(eulerAngles);
}

// Read when the next new model shows. At its first value, 0, SetRoleAction neither plays an action
// nor sends a drag event.
void SelectRoleManager::SetCurOperation(int32_t operation) {
  SCRIPTED(SetCurOperation, operation);
  _curOperation = operation;
}

// After a change of outfit the model can be turned at once; after a change of role turning is
// locked first. That lock is set even if the action itself is switched off.
void SelectRoleManager::SetRoleAction(ACTActor* actor) {
  SCRIPTED(SetRoleAction, actor);
  constexpr int32_t kShowsOutfit = 80;
  if (_curOperation == ChangeFasion) {
    if (!Global::isDevado) actor->animationController->PlayAction(kShowsOutfit);
    EventDispatcher::TriggerEvent(SelectRoleEvents::NEW_MODEL_DRAG_ROTATION, true);
  } else if (_curOperation == ChangeRole) {
    if (!login::isOn("CloseCreateRoleAction")) {
      if (!Global::isDevado) actor->animationController->PlayAction(ACTAnimationActionID::SELECT_ACTION);
      PlayEffect(actor);
    }
    RefreshModelDragState();
  }
}

// The handler is added at the first use and found again later, so Init runs once for it. The
// effects follow _curVocation and not the actor, so SetRoleInfo must have named this character's
// vocation.
void SelectRoleManager::PlayEffect(Handle<ACTActor> actor) {
  SCRIPTED(PlayEffect, actor);
  if (!actor) return;
  ActorACTHandler* effects = actor->node().get<ActorACTHandler>();
  if (!effects) {
    effects = actor->node().add<ActorACTHandler>();
    effects->Init();
    effects->qualitySetting(0);
  }
  const auto events = GameData::create_player_helper::GetSelectedEvents(_curVocation);
  if (events && !Global::isDevado) effects->PlayEvents(events);
}

void SelectRoleManager::StopEffect(Handle<ACTActor> actor) {
  SCRIPTED(StopEffect, actor);
  if (const auto effects = actor ? actor->node().get<ActorACTHandler>() : nullptr) effects->StopEvents();
}

void SelectRoleManager::RefreshModelDragState() {
  SCRIPTED(RefreshModelDragState);
  EventDispatcher::TriggerEvent(SelectRoleEvents::NEW_MODEL_DRAG_ROTATION, false);
  // Without this the timer of the character shown before would end the lock in the middle of the
  // new entrance.
  FrameTimerHeap::DelTimer(_timerId);
  _timerId = FrameTimerHeap::AddTimer(GetFistActionTime(_curVocation), 0, bind(this, &Self::endDragLock));
}

void SelectRoleManager::endDragLock() {
  _timerId = 0;
  EventDispatcher::TriggerEvent(SelectRoleEvents::NEW_MODEL_DRAG_ROTATION, true);
}

// The table holds seconds, one entry per vocation starting at vocation 1, and the result is in
// milliseconds: a first entry of 3 gives 3 * 1000 = 3000. A missing or short table or another
// vocation gives 0, so the lock has no added delay.
int32_t SelectRoleManager::GetFistActionTime(int32_t vocation) const {
  SCRIPTED(GetFistActionTime, vocation);
  const auto seconds = GameData::global_params_helper::GetCreateRoleFirstActionTime();
  if (!seconds || seconds->size() < 2 || (vocation != Vocation::Assassin && vocation != Vocation::Magic)) return 0;
  return narrow<int32_t>((*seconds)[vocation - 1] * int64_t(1000));
}

void SelectRoleManager::SetModelAnimIdle() { SCRIPTED(SetModelAnimIdle); }

// ---- Music

void SelectRoleManager::SetRoleInfo(int32_t vocation, int32_t panel) {
  SCRIPTED(SetRoleInfo, vocation, panel);
  if (vocation == _curVocation && panel == _curPanelName) return;
  _curVocation = vocation;
  _curPanelName = panel;
  const int32_t music = GameData::create_player_helper::GetBgMusicByVocation(vocation);
  // A vocation without music leaves the present tune running and remembered. If 7 is playing,
  // another 7 doesn't restart it, while 9 is stored and played.
  if (music > 0 && std::exchange(_curBgMusic, music) != music) AudioManager::Instance()->music->Play(music);
}

void SelectRoleManager::RemoveAllMusic() {
  SCRIPTED(RemoveAllMusic);
  for (const Roles& roles : {_createdRoles, _newRoles})
    for (const auto& role : roles) role->RemoveMusicSlot();
}
