/*
 * Declares the panel of one territory as nested nodes: the holder, the fight with its servers and
 * bosses, the drops and the settlement. _cfgData is the state its methods share, and the rest is
 * written straight to the labels and strips. The bosses' part depends on an answer that comes
 * later, so it has a clearing method of its own.
 */
#pragma once
#include "protocol/bosses.h"
#include "tables/territory/territoryTables.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/RewardState.h"

namespace ModuleCrossManor {

// A territory of the map: who holds it and who fights for it, its bosses, and what it brings. Its data is the row.
class CrossManorInfoPanel : public BasePanel {
  CLASS(CrossManorInfoPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshContent();
  // Takes the answer for whatever mission it is and uses only that of the present row.
  void OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info);
  void OnClickEnterBtn();

 private:
  void showFights();
  void showSettlement();
  // Apart from showSettlement so that the timer repeats just the text and not the reward.
  void showMinutes();
  void forgetBosses();  // until those of this territory are told
  struct Rank {
    // The score's label has the server's name with a suffix: Label_txtdiyi goes with
    // Label_txtdiyijifen.
    Rank(ChildOrigin from, const std::string& place) : server(from, place), score(from, place + "jifen") {}
    Child<eng::Text> server, score;
  };

  // Null until SetData gets a row, and null again if it gets something else.
  Ref<GameData::cross_territory> _cfgData;
  Child<eng::Node> body_{this, "Container_zhanlingzhuangkuang"};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<KButton> enter_{body_, "Button_qianwangzhanling", &CrossManorInfoPanel::OnClickEnterBtn};
  Caption enterLabel_{enter_, "label", 57364};
  Child<eng::Text> title_{body_, "Container_title/Label_txtTitle"};
  Child<eng::Node> content_{body_, "Container_content"};
  Child<eng::Text> holder_{content_, "Container_tiao0/Label_txtzhanlingfang"};

  Child<eng::Node> fight_{content_, "Container_tiao1"};
  Caption scores_{fight_, "Label_txtdangqianjifen", 57345};
  // From the first place to the fourth, in the order of the servers' list.
  Rank ranks_[4]{
      {fight_, "Label_txtdiyi"}, {fight_, "Label_txtdier"}, {fight_, "Label_txtdisan"}, {fight_, "Label_txtdisi"}};
  Child<eng::Node> bosses_{fight_, "Container_bottom"};
  Child<eng::Text> lords_{bosses_, "Label_txtlingzhu"}, elites_{bosses_, "Label_txtjingying"},
      guards_{bosses_, "Label_txtshouwei"};
  Child<KScrollView> bossWindow_{bosses_, "ScrollView_bossliebiao"};

  Caption dropsHeading_{content_, "Container_tiao2/Label_txtzhenxidiaoluo", 57349};
  ItemStrip drops_{content_, "Container_tiao2/ScrollView_jiangli"};
  Child<eng::Text> settlement_{content_, "Container_tiao3/Label_txtjiesuan"};
  ItemStrip reward_{content_, "Container_tiao3/ScrollView_jiangli"};
};

}  // namespace ModuleCrossManor
