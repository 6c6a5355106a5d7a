#pragma once
#include "ui/hud/hudBasics.h"

namespace ModuleMainUI {

// Counts the seconds until a dungeon's challenge starts, or until the player is sent out. Then it hides.
class CopyCountDownView : public KContainer {
  CLASS(CopyCountDownView, KContainer);
  void SetInfo(int32_t type, int32_t time);  // type 1: the start
  void Reset();
  void OnCreate() override { seconds_->Init("Container_fbshuzi", "Image_fbshuzi"); }
  void OnDisable() override { Reset(); }

 private:
  void tick();

  View<ArtisticNumberList> seconds_{this, "Container_num"};
  Child<eng::Image> starting_{this, "Image_tkaishitiaozhan"};
  Child<eng::Image> leaving_{this, "Image_ttuichufuben"};
  int32_t next_ = 0;
};

}  // namespace ModuleMainUI
