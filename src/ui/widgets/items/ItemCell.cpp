/*
 * Prepares and fills the parts that item cells have in common. prepare() adds the button for taps,
 * finds or makes the two quality containers and lets the subclass arrange its parts; showQuality
 * and showCount fill them afterwards. It has to run before the quality is shown, because `colour_`
 * and `frame_` are set there.
 */
#include "ui/widgets/items/ItemCell.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "items/BaseItemInfo.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/ToolTipsManager.h"

DESCRIBE(ItemCell)

namespace {
struct QualityIcons {
  Ref<Groups<int32_t>> frameAndColour = GameData::global_params_helper::GetItemQualityColorIcon();
};
}  // namespace

void ItemCell::wake() {
  prepare();
  KContainer::wake();
}

void ItemCell::prepare() {
  // The button doubles as the mark that all this has been done, so wake and an earlier filling can
  // both call it.
  if (button_) return;
  button_ = node().getOrAdd<KDummyButton>();
  button_->react(bind(this, &ItemCell::OnClickHandler));
  node().isIcon = true;
  findQualityIcons();
  arrangeParts();
}

void ItemCell::findQualityIcons() {
  eng::Node* colour = node().find("Container_yanse");
  if (!colour) return;
  eng::Node* frame = node().find("Container_yansekuang");
  // A template without a frame gets a copy of the colour node, placed right after the icon.
  if (!frame) {
    frame = eng::spawn(colour, &node());
    frame->name = "Container_yansekuang";
    frame->localScale(Vec3::one);
    frame->after(&icon_.node());
  }
  colour_ = colour->getOrAdd<IconContainer>();
  frame_ = frame->getOrAdd<IconContainer>();
}

void ItemCell::arrangeParts() { placeCount(false); }

// The count stands at the edge at which lines end, above its background, which grows away from there.
void ItemCell::placeCount(bool isRightToLeft) {
  constexpr int32_t kMiddleLeft = 3, kMiddleRight = 5;
  if (countBackground_) {
    eng::Node& background = countBackground_.node();
    background.makeRect().pivot({isRightToLeft ? 0.f : 1.f, 1});
    // With a pivot of 0 the count's position is its left edge, so its width is added to reach the
    // right one: at x 10 and 60 wide, the background goes to 71, or to 11 from right to left.
    if (count_ && count_.node().rect()->pivot().x == 0)
      background.localPos(count_.node().localPos() + Vec3(1 + (isRightToLeft ? 0 : count_.node().rect()->width()), 0));
    // The background moves to the end first and the count after it, so the count is drawn on top.
    background.last();
  }
  if (!count_) return;
  count_->align(isRightToLeft ? kMiddleLeft : kMiddleRight);
  count_->wrap(false);
  count_.node().last();
}

void ItemCell::showQuality(int32_t quality) {
  if (!colour_) return;
  // An entry needs two icons, the frame's first and the colour's second. With fewer, or a quality
  // below 1, both are removed, so a reused cell keeps nothing of its former item.
  const auto icons = quality >= 1 ? eng::single<QualityIcons>().frameAndColour->entries.tryGet(quality) : nullptr;
  if (icons && (*icons)->size() >= 2) {
    frame_->SetIcon((**icons)[0]);
    colour_->SetIcon((**icons)[1]);
  } else {
    frame_->RemoveSprite();
    colour_->RemoveSprite();
  }
}

void ItemCell::showCount(const std::string& text) {
  if (!count_) return;
  count_->text(text);
  countBackground_.show(!text.empty());
  // Measured after the text is set: a text 30 wide gets a background of 32.
  if (countBackground_ && !text.empty()) ExtensionUtil::SetWidth(&countBackground_.node(), count_->naturalWidth() + 2);
}

void ItemCell::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  if (stack_) ToolTipsManager::Instance()->ShowItemTip(stack_, Context, 0, {});
}
