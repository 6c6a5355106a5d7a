#pragma once
#include "assets/Loan.h"
#include "login/loginData.h"

class ACTActor;
class SelectRoleMusic;

// One character in the scene of the characters: it loads his model when that is first asked for, and dresses it.
class SelectRoleBase : public Object {
  CLASS(SelectRoleBase, Object);
  using OnActor = Callback<void(ACTActor*)>;
  void made() override;

  FIELD(0, Ref<AvatarInfo>, avatar);
  FIELD(0, Handle<ACTActor>, actor);
  FIELD(0, Ref<SelectRoleMusic>, selectRoleMusic);
  FIELD(0, bool, isCreated);  // its model has been asked for
  eng::Node* model() const;   // none until it is there

  // The model arrives hidden. While it loads, a new request only replaces the callback.
  virtual void CreateRoleModelWithCallback(const OnActor& callback);
  virtual void CreateRoleModel(const Ref<AvatarInfo>& look, const OnActor& callback);
  bool IsActorNull(const OnActor& callback);  // true, and handed over, when the model IS there
  virtual void DestroyModel();
  virtual void OnAvatarLoaded(ACTActor* loaded, const Ref<AvatarInfo>& look);
  virtual bool PutOnEquip();
  void SetAnimator(int32_t vocation, const std::string& controllerPath, const Callback<void()>& callback);

  virtual void SetRoleVisible(bool visible, float fadeTime);
  void ResetRotate();  // it faces the camera
  void Rotate(Vec3 eulerAngles);

  // Its music
  void PlayOrStop(bool visible, float fadeTime);
  void Play();
  void Stop(float fadeTime);
  void RemoveMusicSlot();

 protected:
  virtual bool isNew() const { return false; }
  void wear(int32_t cloth, int32_t weapon, int32_t wing);

 private:
  void onArrival(ACTActor* loaded, int32_t actorId, const Ref<AvatarInfo>& look);

  FIELD(0, bool, _visible, true);
  Loan<ACTActor> loan_;
  OnActor waiting_;
};

// One of the account.
class CreatedRole : public SelectRoleBase {
  CLASS(CreatedRole, SelectRoleBase);
};
