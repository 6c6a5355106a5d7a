/*
 * Fills a fixed row of icons from a list of skills and opens a bubble for the one that is tapped.
 */
#include "ui/widgets/SkillRow.h"

#include "core/ExtensionUtil.h"
#include "kernel/text.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"

SkillRow::SkillRow(ChildOrigin from, const std::string& path, int32_t count) {
  // The tap carries the index and not a skill, so explain finds whatever the last show has put
  // there.
  for (int32_t i = 0; i < count; i++) icons_.emplace_back(from, path + toText(i), [this, i] { explain(size_t(i)); });
}

void SkillRow::show(const Skills& skills) {
  skills_ = skills;
  for (size_t i = 0; i < icons_.size(); i++) {
    icons_[i].show(i < skills->size());
    if (i < skills->size()) icons_[i]->SetDataWithSkillData((*skills)[i].get(), int32_t(i));
  }
}

void SkillRow::explain(size_t index) const {
  // The bubble of a later icon begins further to the left, so that it stays on the screen.
  constexpr float kStep = -0.6f;
  if (!skills_ || index >= skills_->size()) return;
  // Icon 0 is not shifted, icon 3 by -1.8.
  const Vec2 offset(kStep * float(index), 0);
  ExtensionUtil::Show(PanelName::SimpleTips, make<SimpleTipsDataWrapper>((*skills_)[index], icons_[index].node().pos(),
                                                                         TipsDirection::TopRight, offset));
}
