#pragma once
#include "core/Singleton.h"
#include "engine/world/Animator.h"
#include "login/roles/RoleData.h"
#include "login/roles/SelectRoleBase.h"
#include "net/Listeners.h"

class SelectRoleCameraInfo : public Object {
  CLASS(SelectRoleCameraInfo, Object);
  void CreateCamera();  // only scripts give it a body
};

// The models behind the two character panels: one of the account's characters, or one that could be created. The model
// that was asked for last is the one that shows. Scene and cameras are the scripts', which hear of every change by the
// SelectRoleEvents.
class SelectRoleManager : public Object, public Singleton<SelectRoleManager> {
  CLASS(SelectRoleManager, Object);
  using Avatars = List<Ref<AvatarInfo>>;
  using Roles = std::vector<Ref<SelectRoleBase>>;
  CONSTANT(int32_t, ChangeRole, 1);  // what the player has changed last
  CONSTANT(int32_t, ChangeFasion, 2);
  static constexpr int32_t kNone = -1;

  void made() override;
  void Init();  // forgets scene and models
  void RemoveEventListener();

  // ---- The scene
  void LoadSelectRoleScene(const std::string& state);  // once after Init
  void EnterScene();
  void PreloadRoleFx();  // the panels show their controls when it has ended
  void OnLoadGameSceneFinish();
  void StopSceneCameAnim();
  void ResetFog(eng::Node* go);
  FIELD(0, bool, isCreateScene);  // it is up: models may show

  // ---- The account's characters
  void CreateCreatedRoleModel(const Ref<Avatars>& avatarList, const Callback<void()>& callback = nullptr);
  void OnCreateCreatedRoleSceneCreated();
  void OnSelectRole(int32_t index);
  void HideCreatedRole(int32_t roleIndex, float fadeTime);  // all but this one, which shows
  void CreateRoleRotate(Vec3 eulerAngles);

  // ---- New ones, in the order of RoleData
  static int32_t firstNewRole();
  void CreateNewRoleModel(const Ref<RoleData::Looks>& list, const Callback<void()>& callback = nullptr);
  void OnCreateNewRoleSceneCreated();
  void OnNewRole(int32_t index);
  void HideNewRole(int32_t roleIndex, float fadeTime);  // all but this one, which shows
  void NewRoleRotate(Vec3 eulerAngles);
  void SetCurOperation(int32_t operation);
  void SetRoleAction(ACTActor* actor);
  void PlayEffect(Handle<ACTActor> actor);
  void StopEffect(Handle<ACTActor> actor);
  void RefreshModelDragState();  // it can't be turned during its entrance
  int32_t GetFistActionTime(int32_t vocation) const;
  void SetModelAnimIdle();  // only scripts give it a body

  // ---- Music
  void SetRoleInfo(int32_t vocation, int32_t panel);
  void RemoveAllMusic();

  FIELD(0, Roles, _createdRoles);
  FIELD(0, Roles, _newRoles);
  FIELD(0, int32_t, _currentCreateRole, kNone);  // which of them shows
  FIELD(0, int32_t, _currentNewRole, kNone);
  FIELD(0, int32_t, _curVocation);
  FIELD(0, int32_t, _curPanelName);

  // The scripts fill these.
  using Nodes = ById<Handle<eng::Node>>;
  using Animators = ById<Handle<eng::Animator>>;
  FIELD(0, Handle<eng::Node>, _curRoleCamera);
  FIELD(0, Ref<Nodes>, _roleSceneDict, make<Nodes>());
  FIELD(0, Ref<ById<Ref<Nodes>>>, _roleCameraDict, make<ById<Ref<Nodes>>>());
  FIELD(0, Ref<Animators>, _roleSceneAniDict, make<Animators>());

 private:
  void onEffectsLoaded(bool);
  void showCreated(int32_t index);
  void showNew(int32_t index);
  void hideCreated(float fadeTime);
  void hideNew(float fadeTime);
  void endDragLock();

  FIELD(0, Ref<Avatars>, _avatarList);
  FIELD(0, Ref<SelectRoleCameraInfo>, _camera, make<SelectRoleCameraInfo>());
  int32_t askedCreated_ = kNone, askedNew_ = kNone;
  bool _isLoadSelectRoleScene = false, _isFxLoaded = false;
  int32_t _curOperation = 0, _curBgMusic = 0;
  uint32_t _timerId = 0;
  Listeners listeners_;
};
