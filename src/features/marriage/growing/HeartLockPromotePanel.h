/*
 * Declares the panel for the worn heart lock on top of GrowthPanel, which owns the run of feeding.
 * The panel keeps a single item, _heartLockItemInfo, from which its labels, both lists of
 * attributes and the numbers of the run are taken.
 */
#pragma once
#include "features/marriage/growing/GrowthPanel.h"
#include "features/marriage/heartLock.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/stars.h"

namespace ModuleMarry {

// The heart lock that the player wears. Its second attributes count while he is married.
class HeartLockPromotePanel : public GrowthPanel {
  CLASS(HeartLockPromotePanel, GrowthPanel);
  HeartLockPromotePanel() : GrowthPanel("Container_xinsuo", "Container_xinxi") {}
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Has to run before UpdateHeartLockData(), which shows nothing while there is no item.
  void InitHeartLockData();
  void UpdateHeartLockData();
  void UpdateHeartLockInfo();
  void OnMarryStateChanged();
  void OnClickAutoUpgradBtn() override;

 private:
  Growth growth() const override;
  void countOn(int32_t exp, int64_t held) override;
  void send(int32_t materialId, int32_t count) override;
  void countThings() override;

  Child<eng::Text> _levelLabel{body_, "Label_txtxinsuodengji"};
  Child<eng::Node> couple_{body_, "Container_xianlvshuxing"};
  Caption _coupleAdditionAttriLabel{couple_, "Label_txtxianlvshuxing", 40604};
  AttributeRows coupleAttributes_{couple_, "Container_shuxing", 6};
  RulesButton _tipsBtn{couple_, "Button_sharedwenhao", 40610, TipsDirection::TopLeft};
  // One of the two is seen: done when he is married and his lock is above level 0.
  Child<eng::Image> _doneImage{couple_, "Image_tyidacheng"}, _undoneImage{couple_, "Image_tweidacheng"};
  View<ItemGrid> _heartLockItem{body_, "Container_wupin"};
  View<StarLevelComponent> _heartLockLevel{body_, "Container_aixing"};
  Ref<HeartLockEquipItemInfo> _heartLockItemInfo;  // one of level 0 while he wears none
};

}  // namespace ModuleMarry
