#pragma once
#include "ui/dialogs/CommonPanel.h"
#include "ui/panels/GuideFinger.h"
#include "ui/tips/EquipWearNoticeManager.h"
#include "ui/widgets/items/ItemGrid.h"

// The small pop-ups that offer one item at a time. Data of another kind closes them.
namespace ModuleMainUI {

// An item that is offered beside a button.
class ItemUseWrapper : public Object {
  CLASS(ItemUseWrapper, Object);
  FIELD(0, Ref<BaseItemInfo>, itemInfo);
  FIELD(0, Handle<eng::Node>, Rect);
  FIELD(0, int32_t, Direction);  // a TipsDirection
};

// The item, its name, and a button that takes the offer.
class ItemOfferPanel : public ModuleCommonUI::CommonPanel {
  CLASS(ItemOfferPanel, ModuleCommonUI::CommonPanel);
  virtual void OnUseButtonClick() {}
  virtual void CheckNext() {}  // goes on to the next offer, or closes
  void onBackKey() override { CheckNext(); }

 protected:
  void offer(const Ref<BaseItemInfo>& item, uint32_t forMs);
  Child<eng::Node> content_{this, "Container_tips/Container_container"};
  Child<KButton> close_{content_, "Button_guanbi", &ItemOfferPanel::CheckNext};
  Child<KButton> take_{content_, "Button_shiyong", &ItemOfferPanel::OnUseButtonClick};
  Child<eng::Text> takeLabel_{take_, "label"};
  Child<eng::Text> name_{content_, "Label_txtzhuangbeimingzi"};
  View<ItemGrid> cell_{content_, "Container_wupin"};
};

// Offers to use an item, and then those that ItemGainNoticeManager reminds of. Takes a stack or an ItemUseWrapper.
class ItemUsePanel : public ItemOfferPanel {
  CLASS(ItemUsePanel, ItemOfferPanel);
  CONSTANT(int32_t, MAX_SHOW_TIME, 5000);
  void OnCreate() override;
  void SetData(const Value& data) override;
  void OnUseButtonClick() override;
  void CheckNext() override;
  void ClickHandler();
  void UseItem(const Ref<BaseItemInfo>& itemInfo);  // the whole stack, without a question

 private:
  Ref<BaseItemInfo> item_;
  Vec2 firstPivot_;
  Vec3 firstPlace_;
};

// Shows the offers of EquipWearNoticeManager, but none over a window. Takes an EquipNoticeTipWrapper.
class EquipWearPanel : public ItemOfferPanel {
  CLASS(EquipWearPanel, ItemOfferPanel);
  STATIC_FIELD(uint32_t, MAX_SHOW_TIME, 1000000);
  void OnEnable() override;
  void OnDisable() override { HideGuideFx(); }
  void update() override;
  void SetData(const Value& data) override;
  void OnUseButtonClick() override;
  void CheckNext() override;
  void OnShowEquipWearGuide(bool isShown);
  void ShowGuideFx();
  void HideGuideFx();

 private:
  bool isStillThere() const;
  Ref<EquipNoticeTipWrapper> notice_;
  bool waits_ = false;  // until the player has closed his window
  GuideFinger finger_{GuideFinger::kFirst};
};

}  // namespace ModuleMainUI
