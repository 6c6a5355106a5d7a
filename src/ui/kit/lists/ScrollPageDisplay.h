#pragma once
#include "engine/ui/Image.h"
#include "ui/kit/lists/KList.h"

// The dot of one page. It takes no taps.
class ScrollPageDisplayListItem : public KListItemBase {
  CLASS(ScrollPageDisplayListItem, KListItemBase);
  void ToggleSpotlight(bool isOn) { spotlight_.show(isOn); }
  void ShowSelected(bool selected) override { ToggleSpotlight(selected); }
  bool letsHit(Vec2, const eng::Camera*) override { return false; }

 private:
  Child<eng::Image> spotlight_{this, "Image_spotlight"};
};

// A row of dots under the window of a KScrollPage, that of the current page lit. Its node is a KList.
class ScrollPageDisplay : public eng::Component {
  CLASS(ScrollPageDisplay, eng::Component);
  void SetTotalPage(int32_t total, const eng::Rectangle& anchoredRect, bool createByFrames);
  void SetCurrentPage(int32_t current);

 private:
  void markCurrent() { dots_->SelectedIndex(currentPage_); }

  Child<KList> dots_{this, ""};
  int32_t currentPage_ = 0;
};
