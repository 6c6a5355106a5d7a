#pragma once
#include "world/space/actions/BHEntityBase.h"

// The actions that direct the camera. None of them puts it back: that takes another one.

// Its next actions follow when its shot is over.
class BHCameraActionBase : public BHEntityBase {
  CLASS(BHCameraActionBase, BHEntityBase);
  void OnEnter() override;
  void OnFinish() override;
  virtual uint32_t GetChangeDuration() const;  // ms
  void StartNextActionsTimer();
};

// Turns, shakes or moves it, by a CameraConfig. It waits for a camera that hasn't loaded yet.
class BHEntityCameraChangeAction : public ActionOf<EntityCameraChangeData, BHCameraActionBase> {
  CLASS(BHEntityCameraChangeAction, BHCameraActionBase);
  void OnActive() override;
  uint32_t GetChangeDuration() const override;
  void DoOnActive();

 private:
  void beginOnceThereIsCamera();
};

// Around a creature.
class BHEntityRotateCameraAction : public ActionOf<EntityRotateCameraData, BHCameraActionBase> {
  CLASS(BHEntityRotateCameraAction, BHCameraActionBase);
  void OnActive() override;
  uint32_t GetChangeDuration() const override;
};

// To a place and a direction.
class BHEntityMoveCameraAction : public ActionOf<EntityMoveCameraData, BHCameraActionBase> {
  CLASS(BHEntityMoveCameraAction, BHCameraActionBase);
  void OnActive() override;
  uint32_t GetChangeDuration() const override;
};

// To a place, from which it watches a creature.
class BHEntityCameraLookAtAction : public ActionOf<EntityCameraLookAtData, BHCameraActionBase> {
  CLASS(BHEntityCameraLookAtAction, BHCameraActionBase);
  void OnActive() override;
  uint32_t GetChangeDuration() const override;
};

class BHEntityShakeCameraAction : public ActionOf<EntityShakeCameraData, BHCameraActionBase> {
  CLASS(BHEntityShakeCameraAction, BHCameraActionBase);
  void OnActive() override;
  uint32_t GetChangeDuration() const override;
};

// It finishes at once, and has no next actions.
class BHEntityChangeCameraFovAction : public ActionOf<EntityChangeCameraFovData> {
  CLASS(BHEntityChangeCameraFovAction, BHEntityBase);
  void OnActive() override;
};
