#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/lists/KScrollView.h"

// The board where others' wins scroll by: a text in a scroll view. A reader who has scrolled up keeps his place, else it
// shows the newest line at the end. It is a member of its view:
//   NewsBoard wins_{this, "ScrollView_record"};
//   wins_.show(lines);
class NewsBoard {
 public:
  NewsBoard(ChildOrigin from, std::string_view path);
  void show(const std::vector<std::string>& lines);  // all of them
  void reset() { isNew_ = true; }                    // the next lines are shown from the end again

 private:
  Child<KScrollView> scroll_;
  Child<eng::Text> text_;
  bool isNew_ = true;
};
