#pragma once
#include "combat/drops/VisibleFx.h"

class EntityDropItemBase;

// A mark on the model of a drop.
class DropItemVisibleFx : public VisibleFx {
  CLASS(DropItemVisibleFx, VisibleFx);
  explicit DropItemVisibleFx(Handle<EntityDropItemBase> drop);
  Vec3 localPosition() const;
  void localPosition(Vec3 value);
  void OnLoaded(eng::Node* object) override;

 private:
  Handle<EntityDropItemBase> drop_;
  Vec3 _localPosition;
};

// The marks of one drop, such as that of being locked.
class DropItemFxManager : public VisibleFxSet {
  CLASS(DropItemFxManager, VisibleFxSet);
  FIELD(0, Handle<EntityDropItemBase>, owner);
  void Reuse(EntityDropItemBase* owner);
  Ref<DropItemVisibleFx> PlayVisibleFx(int32_t fxId);  // and hides the others
  void OnExit();
  void Release();
  void OnEnter();  // only the scripts give these two a body
  void ClearData();

 private:
  Ref<VisibleFx> makeFx() override;
};
