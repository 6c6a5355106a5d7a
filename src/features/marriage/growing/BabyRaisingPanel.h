/*
 * Declares a panel that lists the babies and lets the player activate or raise the selected one.
 * The feeding itself is run by GrowthPanel, which reaches this panel's numbers through the private
 * overrides: growth() gives experience and material, countOn() takes the numbers a run has
 * reached, send() passes on what was used, and countThings() shows the holdings again. The list
 * reports a selection through OnSelectedBabyIndexChange.
 */
#pragma once
#include "features/marriage/growing/GrowthPanel.h"
#include "ui/widgets/growing/SkillRow.h"

namespace ModuleMarry {

class BabyListItem : public ItemOf<Ref<BabyInfo>> {
  CLASS(BabyListItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  // Only the frame changes with the selection; the rest of the entry stays as it was filled.
  void ShowSelected(bool selected) override { _selectedImage.show(selected); }
  void BagUpdate(int32_t bagType, uint32_t cell);
  void countThings();

 private:
  Child<eng::Text> _babyName{this, "Label_txtshizhuangmingzi"}, _babyLevel{this, "Label_txtweihuode"};
  View<IconContainer> _babyItem{this, "Container_wupin"};
  Child<eng::Image> _selectedImage{this, "ScaleImage_sharedwupinliebiaodixuanzhong"},
      _babyTips{this, "Image_sharedtishi"};
};

// All babies in a row, and the selected one with its skills and attributes: how to activate it, or how to raise it.
class BabyRaisingPanel : public GrowthPanel {
  CLASS(BabyRaisingPanel, GrowthPanel);
  // The second path is looked up beneath the first, so the feeding controls have to lie inside
  // Container_baobao.
  BabyRaisingPanel() : GrowthPanel("Container_baobao", "Container_tisheng") {}
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateBabyList();
  void UpdateBabyData();
  void UpdateBabyInfo();
  void BabyInfoArising();
  void UpdateActiceCondition();
  void OnSelectedBabyIndexChange(KList* list, int32_t index);
  void OnClickActiveBtn();
  void OnClickAutoUpgradBtn() override;

 private:
  // The base calls these in the middle of a run, so what countOn() stores has to be what the next
  // growth() returns; otherwise each step would start from the old experience.
  Growth growth() const override;
  void countOn(int32_t exp, int64_t held) override;
  void send(int32_t materialId, int32_t count) override;
  void countThings() override;
  void showActiveItem() const;

  SkillRow _skillIconList{body_, "Container_chibangjineng/Container_jinengxiao", 5};
  // Members are built in the order they are declared. This node has to stay above the labels, the
  // icon and the button that are looked up beneath it.
  Child<eng::Node> _activeContainer{body_, "Container_jihuo"};
  Child<eng::Text> _maleNeedLevel{_activeContainer, "Container_nandengji/Label_txtdengji"},
      _femaleNeedLevel{_activeContainer, "Container_nvdengji/Label_txtdengji"};
  // This icon belongs to the activation and has its own tap handler; the icon of the feeding
  // material is a private member of GrowthPanel.
  View<MaterialIcon> _activeItem{_activeContainer, "Container_wupin", &BabyRaisingPanel::showActiveItem};
  Child<KButton> _activeBtn{_activeContainer, "Button_jihuo", &BabyRaisingPanel::OnClickActiveBtn};
  Caption activeLabel_{_activeBtn, "label", 2324}, or_{_activeContainer, "Label_txthuo", 40613},
      levels_{_activeContainer, "Label_txtxinsuodengji", 200006},
      item_{_activeContainer, "Label_txttujinglaiyuan", 200007};
  // A second node of the same name, inside body_, which is itself Container_baobao. The full path
  // is therefore Container_baobao/Container_baobao.
  Child<eng::Node> baby_{body_, "Container_baobao"};
  Child<eng::Node> _babyNameCon{baby_, "Container_baobaomingzidengji"};
  Child<eng::Text> _babyName{_babyNameCon, "Label_txtbaobaomingzi"}, _babyActiveDes{baby_, "Label_txtlaiyuantujing"};
  View<IconContainer> _babyIcon{baby_, "Container_baobaoicon"};
  Child<KScrollView> _babyScrollList{body_, "ScrollView_baobaoliebiao"};
  Child<KList> _babyList{_babyScrollList, "mask/content", {.rows = 1}, &BabyRaisingPanel::OnSelectedBabyIndexChange};
  int32_t _curSelectedIndex = 0;
  bool isActivating_ = false;          // he has asked for that
  Ref<BabyInfo> _curSelectedBabyInfo;  // none: there is no baby at all
};

}  // namespace ModuleMarry
