/*
 * Declares the window for a proposal and the view of one grade, of which it holds three. The views
 * report a tap by an event and are marked from the panel, so they need no link to it. The panel
 * keeps the two choices, partner and grade, both of which must be set before propose() sends
 * anything.
 */
#pragma once
#include "features/marriage/marryParts.h"
#include "protocol/avatars.h"
#include "ui/widgets/items/RewardState.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleMarry {

// One grade of a proposal: what it costs and what it brings. A tap chooses it.
class MarryGifsView : public KContainer {
  CLASS(MarryGifsView, KContainer);
  void OnCreate() override;
  void SetData(const Ref<GameData::propose_data>& data);
  // Takes the chosen id, whether or not it is this view's own; any other id removes the mark.
  void SetSelectedStatus(int32_t id);  // the grade that is chosen

 private:
  void choose();
  // Reads _data without a test, so it may be called only after SetData has found a grade.
  void showPrice() const;
  Caption _priceLabel{this, "Container_buy/Label_txtjiage", 40021};
  Child<eng::Text> _price{this, "Container_buy/Label_txtjiageshu"};
  View<IconContainer> _priceIcon{this, "Container_buy/Container_icon"};
  View<TitleHolder> _titleCon{this, "Container_chenghao"};
  Child<eng::Text> _nickName{this, "Label_txtwanjiamingzi"}, _weddingTimes{this, "Label_txtchishu"};
  Child<eng::Image> _selected{this, "Image_shezhigou"};
  View<KDummyButton> _btnSelected{this, "ScaleImage_sharedZhezhao", &MarryGifsView::choose};
  ItemStrip rewards_{this, "ScrollView_scrollView"};
  // Null while the view has no grade; the view can't be marked then.
  Ref<GameData::propose_data> _data;
};

// Proposes to a friend of the other sex who is near enough and in the game.
class MarryProposalPanel : public BasePanel {
  CLASS(MarryProposalPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showPartners();
  void onFriendsTold(uint64_t list);
  void choosePartner(int32_t entry);
  void chooseGrade(const Ref<GameData::propose_data>& grade);
  void propose();
  void onProposed();

  // Stays first, as the members below are looked up beneath it and are built in the order of
  // declaration.
  Child<eng::Node> body_{this, "Container_qiuhun"};
  Caption title_{body_, "Label_txtqiuhun", 40008}, hint_{body_, "Label_txtdianjixuanzheduixiang", 40017};
  RulesButton rules_{body_, "Button_sharedwenhao", 40027, TipsDirection::TopRight};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> confirm_{body_, "Button_quedingqiuhun", &MarryProposalPanel::propose};
  Caption confirmLabel_{confirm_, "label", 40028};
  Child<eng::Node> conditions_{body_, "Container_jiehuntiaozhan"};
  Caption conditionsTitle_{conditions_, "Label_txtjiehuntiaojian", 40029};
  Child<eng::Text> levelCondition_{conditions_, "Label_txttiaojian1"};
  Caption otherConditions_[3]{{conditions_, "Label_txttiaojian2", 40031},
                              {conditions_, "Label_txttiaojian3", 40032},
                              {conditions_, "Label_txttiaojian4", 40033}};
  // The order matters: the view at index i is filled with grade i + 1, so swapping two paths swaps
  // what their places show.
  View<MarryGifsView> _gifViews[3]{
      {body_, "Container_yongjietongxin"}, {body_, "Container_jinyuliangyuan"}, {body_, "Container_shenxianjuanlv"}};
  View<HeadIconContainer> _myHead{body_, "Container_ziji/Container_icon"};
  Child<eng::Text> myName_{body_, "Container_ziji/Label_txtwanjiamingzi"};
  View<HeadIconContainer> _partnerHead{body_, "Container_banlv/Container_icon"};
  // Reports the entry and not the name, so friends of the same name stay apart. Entry 0 is nobody,
  // and entry 1 is the first of _oppositeSexList.
  View<DropDownList> _dropdownList{body_, "Container_xialakuang", &MarryProposalPanel::choosePartner};

  // Has to be rebuilt together with the names, because a chosen entry is turned into a partner by
  // its place here.
  std::vector<Ref<PbAvatarData>> _oppositeSexList;  // the entries of the choice, behind "nobody"
  // Kept only to see whether a renewed list would look different; if not, the drop-down is left
  // untouched.
  std::vector<std::string> names_;                  // as they are shown there
  Ref<PbAvatarData> _partnerData;                   // none chosen
  Ref<GameData::propose_data> _curProposeData;      // none chosen
  // True from the moment a proposal is sent until the next OnShow; onProposed() does nothing
  // without it.
  bool hasProposed_ = false;
};

}  // namespace ModuleMarry
