#pragma once
#include "assets/Loan.h"
#include "kernel/List.h"

// An effect of a drop or trap that is loaded once, and then only shown or hidden. One that can't be had stays empty.
class VisibleFx : public Object {
  CLASS(VisibleFx, Object);
  FIELD(0, int32_t, fxId);

  void load(int32_t id);
  void destroy() { _fx.clear(); }    // also one that is on its way
  Text GetPath(int32_t fxId) const;  // none without a record
  std::string transformPath(const std::string& srcPath) const;

  Handle<eng::Node> fx() const;
  bool visible() const;
  void visible(bool value);
  Vec3 position() const;
  void position(Vec3 value);

 protected:
  virtual void OnLoaded(eng::Node* object) = 0;
  static void hang(eng::Node& object, eng::Node& parent);

  Vec3 _position;

 private:
  Loan<eng::Node> _fx;
  bool _visible = true;
};

// The effects of one drop or trap, of which at most one is shown.
class VisibleFxSet : public Object {
  CLASS(VisibleFxSet, Object);
  FIELD(0, Ref<ById<Ref<VisibleFx>>>, fxDic, make<ById<Ref<VisibleFx>>>());
  void StopVisibleFx(int32_t fxId);
  void ClearAllFx();

 protected:
  Ref<VisibleFx> showOnly(int32_t fxId);  // none for 0
  virtual Ref<VisibleFx> makeFx() = 0;
};
