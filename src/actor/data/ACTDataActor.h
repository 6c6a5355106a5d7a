#pragma once
#include "engine/assets/Asset.h"

// One kind of actor. The client reads only its model path, to preload it: models are made from ACTDataEquipment.
struct ACTDataActor : Object {
  CLASS(ACTDataActor, Object);
  FIELD(1, int32_t, ID);
  FIELD(2, std::string, ModelName);
  FIELD(3, std::string, ModelPath);
  FIELD(0, Ref<eng::Asset>, Model);
  FIELD(4, float, DePushForce);
  FIELD(5, float, DeRaiseForce);
  FIELD(6, float, WalkSpeed, 2);
  FIELD(7, float, RunSpeed, 5);
  FIELD(8, int32_t, BornEventsID);
  FIELD(9, int32_t, DieEventsID);
  FIELD(10, float, ModelDisposeTime, 1);
  FIELD(11, float, ModelScale, 1);
  FIELD(12, float, CapsuleRadius, 0.25f);
  FIELD(13, float, BeHitRadius, 0.25f);
  FIELD(14, int32_t, TypeID, 9999);  // its group in the content editor
  Ref<ACTDataActor> Clone() const;   // of the model and the speeds only
};
