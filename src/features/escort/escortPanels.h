/*
 * Declares the widgets of the two escort panels and ties them to nodes of the layout by path.
 * ConvoyTaskPanel holds four ConvoyTaskItems, one for each quality; ConvoyPanel holds a running
 * view and an award view and shows one of them at a time. Widgets are declared after the parents
 * they name, and that order must stay, because C++ initialises members in the order of their
 * declaration.
 */
#pragma once
#include "protocol/arena.h"
#include "tables/activity/dailyTables.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/kit.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"

namespace ModuleConvoy {

// One of the four qualities: what it costs, and what it brings.
class ConvoyTaskItem : public KContainer {
  CLASS(ConvoyTaskItem, KContainer);
  CONSTANT(int32_t, MAX_ITEM_NUM, 3);
  void SetData(int32_t taskType);
  void OnClickStart();

 private:
  void showCost();
  void offerPurchase();

  // These and the owned number below are what showCost last found. OnClickStart and offerPurchase
  // work from them, so SetData has to come first.
  int32_t _taskType = 0, _costItemId = 0, _needItemNum = 0;
  int64_t _ownItemNum = 0;
  Child<eng::Image> doubled_{this, "Image_tjianglishuangbei"};
  Child<eng::Node> cost_{this, "Container_huobi"};
  View<IconContainer> costIcon_{cost_, "Container_icon"};
  Child<eng::Text> costText_{cost_, "Label_txtGold"};
  Child<KButton> start_{this, "Button_husong", &ConvoyTaskItem::OnClickStart};
  Caption startCaption_{start_, "label", 53687};
  RewardRowOf<ItemGrid> rewards_{this, MAX_ITEM_NUM};
};

// The choice of a quality. It draws at once from what is already known, asks the server, and draws
// again when the event of the answer comes.
class ConvoyTaskPanel : public BasePanel {
  CLASS(ConvoyTaskPanel, BasePanel);
  CONSTANT(int32_t, CONVOY_TASK_NUM, 4);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateConvoyTaskInfo();
  void UpdateConvoyTaskState();  // an answer about the activities of the day
  void update() override;        // asks again once the hours of double rewards are over

 private:
  void showTasks();

  // The escort's row among the daily activities; null until the first answer has come.
  Ref<GameData::daily> _cfgData;
  double askedAt_ = 0;  // in real time
  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::ClosePanel};
  Child<eng::Node> list_{this, "Container_husongliebiao"};
  // The order matters: showTasks passes the index on as the quality.
  View<ConvoyTaskItem> tasks_[CONVOY_TASK_NUM]{{list_, "Container_husongrenwu0"},
                                               {list_, "Container_husongrenwu1"},
                                               {list_, "Container_husongrenwu2"},
                                               {list_, "Container_husongrenwu3"}};
  Child<eng::Text> note_{list_, "Label_txtewaicishu"};
};

// The escort that is under way. Closed, it stands outside of the screen and goes on counting.
class ConvoyView : public KContainer {
  CLASS(ConvoyView, KContainer);
  void OnCreate() override;
  // ConvoyType is already up to date here when an escort begins, since ConvoyManager stores it
  // before it opens the panel.
  void OnEnable() override { showPicture(); }
  void update() override;
  using KContainer::Visible;
  void Visible(bool visible) override;

 private:
  void showPicture();
  Vec3 _origalPosition;
  View<PopupView> body_{this, "Container_husong"};
  // Hides this view only; ConvoyPanel itself isn't closed.
  Child<KButton> close_{body_, "Button_gunbitanchuang", [this] { Visible(false); }};
  Caption title_{body_, "Label_txtTitle", 53687};
  View<IconContainer> icon_{body_, "Container_nvsheng"};
  Child<eng::Text> timeLeft_{body_, "Label_txtshengyushijian"};
  View<KParticle> glow_{body_, "fx_ui_husong"};
};

// The rewards at the end of an escort, with the way back to the choice if he may begin another.
class ConvoyAwardView : public PopupView {
  CLASS(ConvoyAwardView, PopupView);
  CONSTANT(int32_t, MAX_AWARD_ITEM, 4);
  void OnCreate() override;
  void SetData(const Ref<PbEscortAccomplishInfo>& data);
  void OnClickConfirm();

 private:
  void showRewards(int32_t rewardId, bool isDoubled);
  void closePanel();

  // Kept for OnClickConfirm, which reads from it how many escorts are left; null before the first
  // SetData.
  Ref<PbEscortAccomplishInfo> _pb;
  Vec3 confirmAt_, cancelAt_;
  // One place for each cell, in the same order as cells_.
  std::vector<Vec3> cellsAt_;
  Child<eng::Node> body_{this, "Container_husongjiesuan"};
  Child<eng::Text> title_{body_, "Label_txthusongshouyi"};
  Child<eng::Node> rewards_{body_, "Container_jiangli"};
  RewardRowOf<ItemGrid> cells_{rewards_, MAX_AWARD_ITEM};
  Child<eng::Text> note_{body_, "Label_txtshengyucishu"};
  Child<KButton> cancel_{body_, "Button_quxiao", [this] { closePanel(); }};
  Caption cancelCaption_{cancel_, "label", 17798};
  Child<KButton> confirm_{body_, "Button_queding", &ConvoyAwardView::OnClickConfirm};
  Caption confirmCaption_{confirm_, "label", 17761};
};

// Opened with a PbEscortAccomplishInfo it shows that result.
class ConvoyPanel : public BasePanel {
  CLASS(ConvoyPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<ConvoyAwardView> result_{this, "Container_husongjiesuan"};
  View<ConvoyView> running_{this, "Container_husong"};
};

}  // namespace ModuleConvoy
