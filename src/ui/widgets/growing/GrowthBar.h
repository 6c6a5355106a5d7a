#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/KProgressBar.h"

// How much there is of what the next level takes: a bar, with "30/120" in its child "txtjingyan". At the top level,
// where nothing is needed, it is full and says so. It is a member of its view:
//   GrowthBar exp_{growth_, "ProgressBar_jingyan", kTopLevelText};
//   exp_.show(wing->CurExp, wing->MaxExp);
class GrowthBar {
 public:
  GrowthBar(ChildOrigin from, std::string_view path, int32_t topLevelText, int32_t countText = 0)
      : topLevelText_(topLevelText), countText_(countText), bar_(from, path), text_(bar_, "txtjingyan") {}
  void show(int64_t held, int64_t needed) const;
  const Child<KProgressBar>& bar() const { return bar_; }

 private:
  const int32_t topLevelText_, countText_;  // the latter with both numbers; 0: "{0}/{1}"
  Child<KProgressBar> bar_;
  Child<eng::Text> text_;
};
