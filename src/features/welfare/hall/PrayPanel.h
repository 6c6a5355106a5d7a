#pragma once
#include <deque>

#include "features/welfare/hall/WelfareTabPanel.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"

namespace ModuleWelfare {

// One kind of blessing: what its three outcomes bring, its price, and when the next free one comes.
class PrayView : public KContainer {
  CLASS(PrayView, KContainer);
  void OnEnable() override;
  void SetData(int32_t prayType);
  void UpdatePrayInfo();
  void UpdateBtnState();
  void UpdateVipLevel();
  void OnClickPrayBtn();
  void Pray();

 private:
  void showRewards();
  void showTimeLeft();
  void ResetClickTime();
  int32_t silence() const;  // where "not again today" stands

  int32_t _prayType = 0;
  uint32_t timesToday_ = 0, freeToday_ = 0, freeFrom_ = 0;  // the last one is a second of the server's clock
  bool hasPrice_ = false, isFree_ = false, isPausing_ = false;
  Caption usual_{this, "Label_txtputong", 24506};
  Caption better_{this, "Label_txtxiaobaiji", 24507};
  Caption best_{this, "Label_txtdabaoji", 24508};
  RewardRowOf<ItemGrid> rewards_{this, 3};
  Child<eng::Text> timesLeft_{this, "Label_txtshengyucishu"};
  Child<KButton> pray_{this, "Button_mianfeiqidao", &PrayView::OnClickPrayBtn};
  Child<eng::Text> prayLabel_{pray_, "label"};
  Child<eng::Image> freeDot_{pray_, "sharedtishi"};
  Child<eng::Node> priceBox_{this, "Container_jiage"};
  Caption priceCaption_{priceBox_, "Label_txtbencihuafei", 24503};
  Child<eng::Text> price_{priceBox_, "Label_txtGold"};
  View<IconContainer> currency_{priceBox_, "Container_icon"};
  Child<eng::Text> freeIn_{this, "Label_txtmianfeishijian"};
};

// The day's blessings. A good outcome rises over them.
class PrayPanel : public WelfareBasePanel {
  CLASS(PrayPanel, WelfareBasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void UpdatePrayInfo(int32_t outcome);
  void ShowPrayAwardTips();

 private:
  View<PrayView> gold_{this, "Container_jinbiqidao"}, experience_{this, "Container_jingyanqidao"};
  Child<eng::Node> tips_{this, "Container_baojitexiao"};
  std::deque<int32_t> _awardTipsPool;
  Handle<eng::Node> rising_;
  Vec3 tipStart_;
};

}  // namespace ModuleWelfare
