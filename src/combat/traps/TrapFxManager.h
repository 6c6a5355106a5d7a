#pragma once
#include "combat/drops/VisibleFx.h"

// An effect of a trap. It stands at a place of its own, not on the model.
class TrapVisibleFx : public VisibleFx {
  CLASS(TrapVisibleFx, VisibleFx);
  void OnLoaded(eng::Node* object) override;
};

// The effects of one trap; the scripts play them.
class TrapFxManager : public VisibleFxSet {
  CLASS(TrapFxManager, VisibleFxSet);
  static Found<eng::Node> TrapFxGo();               // the parent of all traps' effects; each scene gets a new one
  void PlayVisibleFx(int32_t fxId, Vec3 position);  // and hides the others
  void OnEnter();                                   // only the scripts give it a body
  void OnExit();
  void Release();

 private:
  Ref<VisibleFx> makeFx() override { return make<TrapVisibleFx>(); }
};
