#pragma once
#include "ui/panels/BasePanel.h"

namespace ModuleCopy {

// The rows of the table `function` that the hall and its pages name.
namespace HallFunction {
constexpr int32_t kRoot = 7;
constexpr int32_t kHall = 30, kTower = 8, kGuard = 9, kTreasury = 10, kSpaceTime = 11;  // a hall and its tabs
constexpr int32_t kTrialHall = 246, kTrial = 247;
}  // namespace HallFunction

// The page of one kind of dungeon. It can be opened by itself, and then brings the hall (CopyPanel.h) with its own tab
// selected.
class HallPage : public BasePanel {
  CLASS(HallPage, BasePanel);

 protected:
  void bringHall(const Value& data, int32_t hall = HallFunction::kHall);  // if the page was opened as a function
  // For a page that is uncovered. It looks in the next frame: while the pages close one after the other, each uncovers
  // the one below it for a moment.
  void keepHall(int32_t tab);

 private:
  void openHall();

  int32_t hall_ = 0, tab_ = 0;
};

}  // namespace ModuleCopy
