/*
 * Binds the nodes of the detail view by path and keeps the little state behind them: the selected
 * id, its state and one countdown. SetTitleId is the way in for a new title. The Refresh methods
 * rebuild their own part of the display from that state, so they can also run again after an
 * update. Nodes inside a container name that container's member as their parent.
 */
#pragma once
#include "ui/dialogs/RulesButton.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/people/TitleHolder.h"
#include "ui/widgets/SecondsLeft.h"
#include "ui/widgets/stars.h"

namespace ModuleRoleInfo {

int32_t wornTitle();  // by the player; 0: none

// One title above the player's own figure: what it brings, where it comes from, and how long it lasts.
class TitleDetailView : public KContainer {
  CLASS(TitleDetailView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void SetTitleId(int32_t id);
  void RefreshContent();
  void RefreshByStateType();
  void UpdateButtonState(int32_t titleId);
  void RefreshRemainTime();
  void RefreshAttr();
  void RefershFightForce();
  void UpdateTitleState(int32_t title_id);
  void UpdateModelState(bool state);
  void OnPutOn();
  void OnTakeOff();

 private:
  int32_t level() const;  // some titles grow; 0: this one doesn't
  void showTimeLeft(int32_t seconds);
  void onRunOut();

  Caption caption_{this, "Label_txtpiliangshiyong", 25000};
  Child<eng::Text> playerName_{this, "Container_wanjiamingzi/Label_txtwanjiamingzi"};
  View<TitleHolder> title_{this, "Container_chenghao"};
  View<ArtNumberList> fight_{this, "Container_chenghaozhanli/List_zhanli"};
  View<ModelComponent> model_{this, "Container_zhujue/Container_modle"};
  // Many members below take info_ as their parent. C++ builds members in the order of their
  // declaration, so it must stay above them.
  Child<eng::Node> info_{this, "Container_info"};
  Child<eng::Text> remainingTime_{info_, "Label_txtshengyushijian"};
  Child<eng::Text> stateLine_{info_, "Label_txtweihuode"};
  Child<KButton> putOn_{info_, "Button_peidai", &TitleDetailView::OnPutOn};
  Caption putOnLabel_{putOn_, "label", 25006};
  Child<KButton> takeOff_{info_, "Button_xiexia", &TitleDetailView::OnTakeOff};
  Caption takeOffLabel_{takeOff_, "label", 25007};
  Child<eng::Node> origin_{info_, "Container_chenghaolaiyuan"};
  Caption originTitle_{origin_, "Label_txtchenghaolaiyuan", 25002};
  Child<eng::Text> originText_{origin_, "Label_txtlaiyuan"};
  Child<eng::Node> attributes_{info_, "Container_chenghaoshuxing"};
  Caption attributesTitle_{attributes_, "Label_txtchenghaoshuxing", 25001};
  // names_[i] and values_[i] form one row. RefreshAttr loops over the size of names_ for both, so
  // the two arrays must keep the same length.
  Child<eng::Text> names_[4]{{attributes_, "Label_txtshuxing0"},
                             {attributes_, "Label_txtshuxing1"},
                             {attributes_, "Label_txtshuxing2"},
                             {attributes_, "Label_txtshuxing3"}};
  Child<eng::Text> values_[4]{{attributes_, "Label_txtshuxingshu0"},
                              {attributes_, "Label_txtshuxingshu1"},
                              {attributes_, "Label_txtshuxingshu2"},
                              {attributes_, "Label_txtshuxingshu3"}};
  View<StarLevelComponent> stars_{info_, "Container_xingxing"};
  RulesButton help_{info_, "Button_sharedwenhao", 25212};

  // Serves the selected title only; RefreshRemainTime stops it before it starts it again.
  SecondsLeft untilEnd_{this};
  int32_t _selectedTitleId = 0;  // 0: none yet
  // Starts as 0, which equals New and counts as valid, so UpdateButtonState also tests the id
  // before it offers to put the title on.
  int32_t _state = 0;            // a TitleStateType
};

}  // namespace ModuleRoleInfo
