#pragma once
#include "engine/ui/Scrollbar.h"
#include "ui/kit/IKContainer.h"

// A scrollbar whose picture "handleArea/handle" grows with its size.
class KScrollbar : public eng::Scrollbar, public IKContainer {
  CLASS(KScrollbar, eng::Scrollbar);
  void Initialize();
  virtual void SetDirection() { direction(eng::Direction::LeftToRight); }
  virtual void UpdateHandleSize();
  void AddEventListener() { changed.addOnce(bind(this, &KScrollbar::onChanged)); }

  void wake() override;
  void update() override;

 private:
  void onChanged(float) { UpdateHandleSize(); }

  Handle<eng::Node> handleGo_;
  std::optional<Vec2> leastHandle_;  // as the template has it
  float recordSize_ = 0;
};
