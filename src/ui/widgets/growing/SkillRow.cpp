/*
 * Shows a list of skills on a fixed set of icons and opens a tooltip for one of them. Each icon
 * hands back its own index, and `explain` uses that index both for the icon's place and for the
 * skill in the list that `show` has kept.
 */
#include "ui/widgets/growing/SkillRow.h"

#include "core/ExtensionUtil.h"
#include "kernel/text.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"

SkillRow::SkillRow(ChildOrigin from, const std::string& path, int32_t count) {
  for (int32_t i = 0; i < count; i++) icons_.emplace_back(from, path + toText(i), [this, i] { explain(i); });
}

void SkillRow::show(const Skills& skills) {
  skills_ = skills;
  for (size_t i = 0; i < icons_.size(); i++) {
    icons_[i].show(i < skills->size());
    if (i < skills->size()) icons_[i]->SetDataWithSkillData((*skills)[i].get(), int32_t(i));
  }
}

// An index beyond the list does nothing, nor does a call before the first list. With the default
// step the bubble of icon 0 isn't shifted and that of icon 3 moves by -1.8.
void SkillRow::explain(int32_t index, float step) const {
  if (!skills_ || size_t(index) >= skills_->size()) return;
  const Vec3 place = icons_[size_t(index)].node().pos();
  ExtensionUtil::Show(PanelName::SimpleTips,
                      make<SimpleTipsDataWrapper>((*skills_)[size_t(index)], place, TipsDirection::TopRight,
                                                  Vec2(step * float(index), 0)));
}
