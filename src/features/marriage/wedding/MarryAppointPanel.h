/*
 * Declares the list row for one hour, the panel that books it and the panel that confirms the
 * booking. The row has three looks of which it shows one, and it reports clicks by event, so it
 * needs no pointer to its panel. The booking panel keeps the chosen slot as its own state, apart
 * from the selection in the list. The widgets are bound by path as members, and parents are
 * declared ahead of their children.
 */
#pragma once
#include "features/marriage/marryParts.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/layout/textHelpers.h"

namespace ModuleMarry {

// An hour that can be booked, or why it can't.
class MarryAppointItem : public ItemOf<Ref<MarryAppointInfo>> {
  CLASS(MarryAppointItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  // One appearance of the row: a group with its own time and status labels. group has to stay the
  // first member, because members are initialised in order of declaration and the two labels are
  // looked up inside it.
  struct Look {
    Look(ChildOrigin item, std::string_view path, std::string_view status)
        : group(item, path), time(group, "Label_txtshijian"), status(group, status) {}
    Child<eng::Node> group;
    Child<eng::Text> time, status;
  };
  // free_ and selected_ use the same label name for the status, but each finds it in its own
  // group.
  Look taken_{this, "Container_shijianguole", "Label_txtyiguoshi"},
      free_{this, "Container_keyuyue", "Label_txtkeyuyue"}, selected_{this, "Container_xuanzhong", "Label_txtkeyuyue"};
};

// Books one of today's hours for the wedding.
class MarryAppointPanel : public BasePanel {
  CLASS(MarryAppointPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  // Takes whatever slot was clicked, bookable or not. The check waits until book(), as an hour can
  // pass between the choice and the booking.
  void chooseHour(const Ref<MarryAppointInfo>& slot) { _appointInfo = slot; }
  void showHours();
  void showCouple();
  void book();
  void onBooked(int32_t hour);

  // Must come before the other widgets, which are built from it.
  Child<eng::Node> body_{this, "Container_yuyuehunli"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _btnBook{body_, "Button_mashangyuyue", &MarryAppointPanel::book};
  Caption bookLabel_{_btnBook, "label", 40056}, _title{body_, "Label_txtyuyuehunli", 40010};
  Child<eng::Text> _leftTimes{body_, "Label_txtshengyuhunlicishu"};
  Child<eng::Text> _selfName{body_, "Label_txtzijimingzi"}, _partnerName{body_, "Label_txtbanlvmingzi"};
  RulesButton _btnRule{body_, "Button_wenhao", 40130, TipsDirection::Top};
  Child<KScrollView> _appointScrollView{body_, "ScrollView_liebiao"};
  Child<KList> _appointList{_appointScrollView, "mask/content", {.columns = 1, .gapBelow = 5}};
  ItemStrip rewards_{body_, "ScrollView_jiangpin"};
  Ref<MarryAppointInfo> _appointInfo;  // the chosen hour; none
};

// The wedding is booked. Its data is the hour.
class MarryAppointSuccessPanel : public BasePanel {
  CLASS(MarryAppointSuccessPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void invite();
  Child<eng::Node> body_{this, "Container_yuyuechenggong"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> invite_{body_, "Button_lijiyaoqing", &MarryAppointSuccessPanel::invite};
  Caption inviteLabel_{invite_, "label", 40061}, notNow_{body_, "Label_txtjujue", 40062},
      reminder_{body_, "Label_txttixing", 40060};
  View<Underline> notNowLine_{body_, "Label_txtjujue"};
  // Sits on the same label as the underline above, so the text works like a link that closes the
  // panel.
  View<KDummyButton> notNowButton_{body_, "Label_txtjujue", &BasePanel::ClosePanel};
  Child<eng::Text> description_{body_, "Label_txtxinxi"};
  View<PlayerInfoView> player_{body_, "Container_renLeft"}, partner_{body_, "Container_renright"};
  // Kept as a member so that SetData() can run again without an hour and still show the last one.
  int32_t _hour = 0;
};

}  // namespace ModuleMarry
