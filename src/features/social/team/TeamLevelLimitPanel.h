/*
 * Declares the row that shows one goal of a team and the panel that edits the goal's range of
 * levels. A picked row goes to edit, typed numbers go to setMin or setMax, and these keep each
 * level and its label in step. The levels are a draft until OnConfirm writes them into _target.
 */
#pragma once
#include "features/social/TeamData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/MarketNumberInputView.h"

namespace ModuleTeam {

class TeamGameplayItem : public ItemOf<Ref<TeamGamePlayTargetData>> {
  CLASS(TeamGameplayItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  // Two looks of the same row, of which ShowSelected shows one at a time; each has its own label.
  Child<eng::Node> _selected{this, "Container_checkmark"}, _notSelected{this, "Container_image"};
  Child<eng::Text> _nameSelectedTxt{_selected, "Label_label"}, _nameNotSelectedTxt{_notSelected, "Label_label"};
};

// Here a captain, or a player without a team, says what the team is for and which levels it wants.
class TeamLevelLimitPanel : public BasePanel {
  CLASS(TeamLevelLimitPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void OnMinLevel();
  void OnMaxLevel();
  void OnConfirm();

 private:
  void edit(const Ref<TeamGamePlayTargetData>& goal);
  void setMin(int32_t level);
  void setMax(int32_t level);
  // The setter passed as hears gets the typed number, so one keypad serves both levels.
  void openKeypad(Vec3 place, int32_t least, int32_t most, void (TeamLevelLimitPanel::*hears)(int32_t));

  // Members are built in the order they are declared, so a parent has to stand above the children
  // that are given it.
  Child<eng::Node> body_{this, "Container_xiugaimubiao"};
  Caption _titleTxt{body_, "Label_txtTitle", 23005};
  Caption _levelTitleTxt{body_, "Label_txtzuduidengji", 23006};
  Caption _toTxt{body_, "Label_txtzhi", 23007};
  Child<KButton> _minLevelBtn{body_, "Button_dengjimin", &TeamLevelLimitPanel::OnMinLevel};
  Child<KButton> _maxLevelBtn{body_, "Button_dengjimax", &TeamLevelLimitPanel::OnMaxLevel};
  Child<eng::Text> _minLevelTxt{_minLevelBtn, "txtmimashaixuan"}, _maxLevelTxt{_maxLevelBtn, "txtmimashaixuan"};
  Child<KScrollView> _scrollView{body_, "ScrollView_scrollView"};
  Child<KList> _pageableList{_scrollView, "mask/content", {.columns = 1, .gapBelow = 2}};
  Child<KButton> _confirmBtn{body_, "Button_queding", &TeamLevelLimitPanel::OnConfirm};
  Caption confirmLabel_{_confirmBtn, "label", 23008};
  Child<KButton> cross_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> _closeBtn{this, "Button_close", &BasePanel::ClosePanel};
  View<ModuleMarket::MarketNumberInputView> _inputView{this, "Container_shuzhijianjiage"};
  Vec3 _orignalPos, _offset;  // of the keypad for the lowest level, and how much further it is for the highest
  // The goal being edited, shared with its row in the list; none when there are no goals.
  Ref<TeamGamePlayTargetData> _target;
  int32_t _minLevel = 0, _maxLevel = 0;  // 0: it was cleared
};

}  // namespace ModuleTeam
