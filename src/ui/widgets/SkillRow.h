#pragma once
#include <deque>

#include "features/character/PassiveSkillData.h"
#include "ui/widgets/SkillIcon.h"

// The passive skills of something that grows. A tap tells about one of them. They are a member of their view, on its
// children "Container_jinengxiao0" and so on:
//   SkillRow skills_{this, "Container_chibangjineng/Container_jinengxiao", 5};
//   skills_.show(baby->SkillList);
class SkillRow {
 public:
  using Skills = Ref<List<Ref<PassiveSkillData>>>;
  SkillRow(ChildOrigin from, const std::string& path, int32_t count);
  void show(const Skills& skills);  // icons that are left over hide

 private:
  void explain(size_t index) const;
  std::deque<View<SkillIcon>> icons_;
  Skills skills_;
};
