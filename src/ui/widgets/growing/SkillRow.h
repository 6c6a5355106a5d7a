#pragma once
#include "features/character/skills/PassiveSkillData.h"
#include "ui/widgets/growing/SkillIcon.h"
#include "ui/widgets/slots.h"

// The passive skills of something that grows. A tap explains one of them in a bubble. They are a member of their view,
// on its children "Container_jinengxiao0" and so on:
//   SkillRow skills_{this, "Container_chibangjineng/Container_jinengxiao", 5};
//   skills_.show(baby->SkillList);
// A view whose scripts may answer the tap hands over its method, which calls `explain`.
class SkillRow {
 public:
  using Skills = Ref<List<Ref<PassiveSkillData>>>;
  SkillRow(ChildOrigin from, const std::string& path, int32_t count);
  template<class F> SkillRow(ChildOrigin from, const std::string& path, int32_t count, F onTap) {
    addSlots(icons_, from, path, count, onTap);
  }
  void show(const Skills& skills);  // icons that are left over hide
  // The bubble of a later icon begins further to the left, so that it stays on the screen.
  void explain(int32_t index, float step = -0.6f) const;

 private:
  std::deque<View<SkillIcon>> icons_;
  Skills skills_;
};
