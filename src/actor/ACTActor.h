#pragma once
#include "actor/IACTActorOwner.h"
#include "engine/Node.h"
#include "frame/GameBehaviour.h"

class ACTActorController;
class ACTAnimationController;
class ACTBoneController;
class ACTDoSkill;
class ACTEquipController;
class ACTRideController;
class ACTSoundController;
class ACTVisualFXController;
class ACTWeaponController;
struct ACTDataEquipment;
struct ACTDataState;

// On every character model. It has a controller for each concern of the model, and offers its place, visibility and
// layer. While it rides, place and facing are those of the ride. Hold it by Handle.
class ACTActor : public GameBehaviour {
  CLASS(ACTActor, GameBehaviour);
  FIELD(0, int32_t, ID);
  FIELD(0, std::string, modelName);
  FIELD(0, Ref<ACTDataEquipment>, actorData);  // may be none
  FIELD(0, Ref<ACTDoSkill>, action);           // the performance that is playing
  FIELD(0, int32_t, rideId);                   // the actor that this one rides on; 0 for none
  FIELD(0, int32_t, rideOwnerId);              // the actor that rides on this one

  FIELD(0, Ref<ACTDataState>, actorState);
  FIELD(0, Ref<ACTActorController>, actorController);
  FIELD(0, Ref<ACTAnimationController>, animationController);
  FIELD(0, Ref<ACTSoundController>, soundController);
  FIELD(0, Ref<ACTBoneController>, boneController);
  FIELD(0, Ref<ACTWeaponController>, weaponController);
  FIELD(0, Ref<ACTEquipController>, equipController);
  FIELD(0, Ref<ACTVisualFXController>, visualFxController);
  FIELD(0, Ref<ACTRideController>, rideController);

  // The creature behind the model; none once it has ended, and once the pool has taken the model back. A corpse goes
  // back by itself, so a creature asks whether it still is the owner before it touches its model.
  IACTActorOwner* owner() const { return ownerObject_ ? owner_ : nullptr; }
  void owner(IACTActorOwner* owner);

  // ---- Place and facing, of the moving node
  Found<eng::Node> GetTransform() const;  // that of the ride, else the own one
  Vec3 position() const;
  void position(Vec3 value);
  Vec3 localPosition() const;
  void localPosition(Vec3 value);
  Quat rotation() const;
  void rotation(Quat value);
  Vec3 localEulerAngles() const;
  void localEulerAngles(Vec3 value);
  Vec3 forward() const;
  void forward(Vec3 value);
  Vec3 up() const;
  Vec3 right() const;
  void ToGround();
  void TurnTo(Vec3 eulerAngles);
  void FaceTo(Vec3 point);  // about the vertical only
  void FaceTo2(Handle<ACTActor> target);
  bool IsInMoving() const;

  Found<ACTActor> ride() const;
  Found<ACTActor> rideOwner() const;
  bool isRiding() const { return rideId > 0; }

  // ---- Looks
  bool isVisible() const;       // "visible" to the scripts
  void setVisible(bool value);  // with its ride
  std::string GetLayer() const;
  // The magic weapon, which is no child of the model, goes along.
  void SetLayer(int32_t layer, bool includeChildren);
  void SetLayer2(const std::string& layerName, bool includeChildren);
  void SetLayer3(eng::Node* target, int32_t layer, bool includeChildren);
  void SetSkinVisibleDelay(float duration);  // hides the skin until CheckingSkinVisible finds the time over
  void CheckingSkinVisible();

  // ---- The pool
  void Reset();    // for the next wearer
  void Release();  // nothing of the last wearer stays
  bool isParked() const { return parkings_ % 2 == 1; }
  uint32_t parkings() const { return parkings_; }  // changes whenever it is parked or lent again
  FIELD(0, bool, isNormalQuality, true);           // how the model was asked for
  Vec3 templateScale;

  void made() override;
  void late() override;
  void moveHit(eng::Collider& touched) override;
  void UpdateEveryFrame() override;
  void FrameUpdate() override;

 private:
  void showVisibility();
  void gone(eng::Node*);

  Handle<Object> ownerObject_;
  IACTActorOwner* owner_ = nullptr;
  uint32_t parkings_ = 0;
  bool _visible = true, _skinVisible = false;
  double _skinVisibleBeginTime = 0;
};
