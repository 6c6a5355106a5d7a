/*
 * Splits the page of a territory into a common base and two panels, one for guilds and one for
 * servers. The base owns the parts that both layouts share and decides when a territory is looked
 * up, shown and asked about. The order of the members matters: map_ comes before the parts found
 * below it, and window_, being in the base, exists before a panel builds its bosses_ inside it.
 */
#pragma once
#include "features/territory/bosses/bossInfos.h"
#include "features/territory/bosses/BossMapView.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/KProgressBar.h"

// The page of one territory: the map of its bosses, who holds it, and with what score.
namespace ModuleManor {

// The base registers no listeners. A panel has to connect OnUpdateManorBossInfo to the event of
// its own kind of boss before it calls the OnShow of the base, or the map stays without bosses.
class BossFieldBase : public HostedPage {
  CLASS(BossFieldBase, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;  // a function, whose first argument is the territory
  // Draws for the instance in place_, so a territory must have been set before.
  void ShowMinMap(const ManorBossElementView::Bosses& bossInfoList);
  void OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info);
  virtual void OnClickManorMallBtn() = 0;

 protected:
  // Only the text of the rules is taken from the kind. hostFunction names the function whose strip
  // of tabs SetData brings along with the page.
  BossFieldBase(const BossKind& kind, int32_t hostFunction)
      : rules_(map_, "Button_sharedwenhao", kind.rulesText, TipsDirection::TopRight), hostFunction_(hostFunction) {}
  // The id finds the state of the territory; the instance is the mission by which its bosses are
  // asked for and their answers recognised.
  struct Place {
    int32_t id = 0, instance = 0;
  };
  virtual Place placeOf(int32_t territory) const = 0;  // id 0: there is none
  // Called only while place_.id is not 0, so an implementation may rely on the row of the
  // territory.
  virtual void showTerritory() = 0;                    // also asks for its state
  // Each panel owns its view because the markers differ in class, though both views sit at the
  // same path below window_.
  virtual ManorBossElementView& bosses() = 0;
  void showHolder(const std::string& holder, uint32_t score);

  Place place_;  // stays from one opening to the next
  Child<eng::Node> map_{this, "Container_ditu"};
  Child<eng::Text> notOpenYet_{map_, "Label_txtwanfakaiqishijian"};
  Child<KScrollView> window_{map_, "ScrollView_smallmap"};

 private:
  Child<eng::Text> holder_{map_, "Label_txtshuizhanling"}, score_{map_, "Label_txtdangqianjifen"};
  RulesButton rules_;
  Child<KButton> shop_{map_, "Button_lingdishangcheng", [this] { OnClickManorMallBtn(); }};
  Child<eng::Image> frame_{map_, "ScaleImage_dituhuawenkuang"};
  const int32_t hostFunction_;
};

class ManorBossFieldPanel : public BossFieldBase {
  CLASS(ManorBossFieldPanel, BossFieldBase);
  ManorBossFieldPanel();
  void OnShow(const Value& data) override;
  void SetOpenTimeTxt();
  void OnTerritoryScoreByIdResp();
  void OnClickManorMallBtn() override;
  void OpenManorBossDropsView(const Ref<PbBossInfo>& bossInfo);

 protected:
  Place placeOf(int32_t territory) const override;
  void showTerritory() override;
  ManorBossElementView& bosses() override { return *bosses_; }

 private:
  View<ManorBossElementView> bosses_{window_, "mask/content/Container_elements"};
  // Lies inside this page and is opened by the event of a tapped marker. The markers of the
  // servers open a panel of their own instead, so the other page has no such member.
  View<ManorBossDropsView> drops_{this, "Container_guaiwudiaoluo"};
};

}  // namespace ModuleManor

namespace ModuleCrossManor {

class CrossManorBossFieldPanel : public ModuleManor::BossFieldBase {
  CLASS(CrossManorBossFieldPanel, ModuleManor::BossFieldBase);
  CrossManorBossFieldPanel();
  void OnShow(const Value& data) override;
  void RefreshHighestScore();
  void SetAngerProgress();
  std::string GetAngerResetTime() const;  // the next one
  void OnCrossTerritoryDataReq();
  void OnClickManorMallBtn() override;

 protected:
  Place placeOf(int32_t territory) const override;
  void showTerritory() override;
  ModuleManor::ManorBossElementView& bosses() override { return *bosses_; }

 private:
  View<CrossManorBossElementView> bosses_{window_, "mask/content/Container_elements"};
  Child<eng::Text> name_{map_, "Label_txtlingdimingzi"}, best_{map_, "Label_txtdangqianzuigaojifen"};
  Caption tiredCaption_{map_, "Label_txtbosspilao", 57368};
  Child<KProgressBar> tired_{map_, "ProgressBar_nuqi"};
  Child<eng::Text> untilRested_{map_, "Label_txtchongzhishijian"};
};

}  // namespace ModuleCrossManor
