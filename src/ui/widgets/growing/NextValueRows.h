#pragma once
#include <deque>

#include "engine/ui/Text.h"
#include "ui/kit/Child.h"

// The attributes of something that is strengthened: what each gives now and, behind an arrow, what it gives at the next
// level. They are a member of their view, on its children "Container_shuxing0" and so on:
//   NextValueRows attributes_{info_, "Container_shuxing", 3};
//   attributes_.show(effect, nextEffect);
class NextValueRows {
 public:
  NextValueRows(ChildOrigin from, const std::string& path, int32_t count);
  // The attribute effects of both levels; 0: it has none. Before the first level its attributes stand there with 0.
  void show(int32_t effect, int32_t nextEffect) const;

 private:
  struct Row {
    Row(ChildOrigin from, const std::string& path);
    Child<eng::Node> node;
    Child<eng::Text> now;
    Child<eng::Node> arrow;
    Child<eng::Text> next;
  };
  std::deque<Row> rows_;
};
