#pragma once
#include <deque>

#include "kernel/text.h"
#include "ui/kit/Child.h"

// Widgets on the children path0, path1 and so on. A tap tells the view which one it was:
//   std::deque<View<SkillIcon>> icons_;
//   addSlots(icons_, this, "Container_jinengxiao", 5, &SkillView::OnClickSkillIcon);
template<class T, class F>
void addSlots(std::deque<View<T>>& slots, ChildOrigin from, const std::string& path, int32_t count, F onTap) {
  const Callback<void(int32_t)> tapped = reactionOf(from.view, onTap);
  for (int32_t i = 0; i < count; i++)
    slots.emplace_back(from, path + toText(i), [tapped, i] { tapped.callIfAlive(i); });
}
