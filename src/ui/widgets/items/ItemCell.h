#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/widgets/items/IconContainer.h"

class BaseItemInfo;

// What ItemGrid and RewardItem share: an icon on the colour of its quality, a count, and a tap that opens the tooltip.
// A template takes the parts by use=Widgets/ItemGrid.prefab; all but the icon may be missing.
class ItemCell : public KContainer {
  CLASS(ItemCell, KContainer);
  FIELD(0, int32_t, Context);  // the panel that shows it: the tooltip chooses its buttons by it
  const Ref<BaseItemInfo>& stack() const { return stack_; }  // none while it is empty

  void made() override { eng::furnishGrown(node(), "Widgets/ItemGrid"); }
  void wake() override;

 protected:
  void prepare();  // when it wakes, or before if it is filled while it is hidden
  virtual void arrangeParts();
  virtual void OnClickHandler();
  void showQuality(int32_t quality);        // one that has no icons shows none
  void showCount(const std::string& text);  // an empty one hides its background
  void placeCount(bool isRightToLeft);

  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> count_{this, "Label_txtshuliang", kOptional};
  Child<eng::Image> countBackground_{this, "ScaleImage_sharedshuliangbg", kOptional};
  Handle<IconContainer> colour_, frame_;  // both, or neither
  Handle<KDummyButton> button_;
  Ref<BaseItemInfo> stack_;

 private:
  void findQualityIcons();
};
