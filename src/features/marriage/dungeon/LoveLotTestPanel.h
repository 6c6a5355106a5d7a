#pragma once
#include "features/marriage/marryParts.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleMarry {

// One of the three cards.
class LoveLotItem : public KContainer {
  CLASS(LoveLotItem, KContainer);
  using CallBack = Callback<void(LoveLotItem*)>;
  FIELD(0, int32_t, index);
  void Reset(int32_t index, const CallBack& callback);
  void OnClick();
  void show(bool isSelected) const { _selectImg.show(isSelected); }

 private:
  Child<eng::Image> _selectImg{this, "ScaleImage_sharedxuanzhongkuang"};
  View<IconContainer> _icon{this, "Container_wupin/Container_icon"};
  View<KDummyButton> btn{this, "", &LoveLotItem::OnClick};
  CallBack callback_;
};

// The test in the couple's dungeon: both choose a card. Whoever doesn't in time gets one by chance.
class LoveLotTestPanel : public BasePanel {
  CLASS(LoveLotTestPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void onBackKey() override {}  // who closed it would get no card at all
  void ClickCallBack(LoveLotItem* item);
  void SendSelect();

 private:
  void countDown(int32_t secondsLeft);
  void onTimeUp();
  void choose(int32_t card);

  Child<eng::Node> body_{this, "Container_yuanfenceshia"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<eng::Text> _selectTxt{body_, "Label_txtxuanzewanbi"};
  Caption title_{body_, "Label_txtTitle", 57026}, question_{body_, "Label_txtyuanfenceshi", 57027};
  View<LoveLotItem> _list[3]{{body_, "Container_item0"}, {body_, "Container_item1"}, {body_, "Container_item2"}};
  int32_t select = 0;  // the card, from 1; 0: none yet
  SecondsLeft timeLeft_{this};
};

}  // namespace ModuleMarry
