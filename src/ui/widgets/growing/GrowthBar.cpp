/*
 * Sets a bar and its label from two counts; a need below 1 means the top level, which also keeps
 * the division away from zero.
 */
#include "ui/widgets/growing/GrowthBar.h"

#include "core/ExtensionUtil.h"

void GrowthBar::show(int64_t held, int64_t needed) const {
  const bool isAtTop = needed < 1;
  bar_->Value(isAtTop ? 1 : float(held) / float(needed));
  text_->text(isAtTop      ? ExtensionUtil::ToLanguage(topLevelText_)
              : countText_ ? ExtensionUtil::ToLanguage(countText_, held, needed)
                           : fmt("{0}/{1}", held, needed));
}
