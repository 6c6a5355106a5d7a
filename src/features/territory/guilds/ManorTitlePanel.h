/*
 * Declares the panel and the views it is made of: three territories to choose from above, and
 * below them the details of the chosen one. Those details exist twice, as held_ for a territory
 * with a guild and as free_ for one without. The panel and the territory views talk through
 * events, so a view doesn't know its panel.
 */
#pragma once
#include "features/territory/bosses/territoryBars.h"
#include "features/territory/guilds/GuildRanksButton.h"
#include "protocol/territories.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/people/TitleHolder.h"

// The first page of the territories: who holds them, and which titles they bring.
namespace ModuleManor {

// One of the three, to choose from.
class ManorInfoView : public KContainer {
  CLASS(ManorInfoView, KContainer);
  // 0 until ManorTitlePanel::OnCreate sets 1 to 3. It is both the key of the territory's record
  // and what markIfChosen compares.
  FIELD(0, int32_t, territoryId);
  // The mark takes no taps, so it can't keep them from the buttons where it overlaps them.
  void OnCreate() override { mark_->hit = false; }
  void OnEnable() override;
  void SetInfo(const Ref<PbTerritory>& territory);  // none: nobody holds it
  void choose();

 private:
  void markIfChosen(int32_t chosenTerritory) { mark_.show(chosenTerritory == territoryId); }
  // Empty while nobody holds the territory. It must be current before choose() runs.
  Ref<PbTerritory> _data;
  // SetInfo shows one of these two buttons and hides the other; both lead to choose().
  Child<KButton> held_{this, "Button_checkmark", &ManorInfoView::choose};
  Child<KButton> free_{this, "Button_image", &ManorInfoView::choose};
  Child<eng::Image> mark_{this, "Image_xuanzhong"};
  Child<eng::Text> holder_{this, "Label_txtzhanlinglianmeng"};
  Caption freeText_{this, "Label_txtdengdaizhanling", 57212};
};

// The titles of the chosen territory.
class ManorTitleNoAllianceView : public KContainer {
  CLASS(ManorTitleNoAllianceView, KContainer);
  // Virtual because the view for held territories adds the request for its fighters and then calls
  // this for the titles.
  virtual void SetData(int32_t territoryId);

 private:
  Caption hint_{this, "Label_txtzhanlingtishi", 57217};
  View<TitleHolder> titles_[3]{
      {this, "Container_chenghao0"}, {this, "Container_chenghao1"}, {this, "Container_chenghao2"}};
};

// The same of one that a guild holds, with the best fighters of that guild below the titles that they wear.
class ManorTitleAllianceView : public ManorTitleNoAllianceView {
  CLASS(ManorTitleAllianceView, ManorTitleNoAllianceView);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t territoryId) override;
  void RefreshFightRank();

 private:
  using Texts = std::vector<Handle<eng::Text>>;
  // Shows the first rows of both lists and hides the others; 0 hides them all.
  void showRows(size_t count);
  Child<eng::Node> names_[3]{
      {this, "Container_diyimingci"}, {this, "Container_diermingci"}, {this, "Container_disanmingci"}};
  Child<eng::Node> forces_[3]{
      {this, "Container_diyizhanli"}, {this, "Container_dierzhanli"}, {this, "Container_disanzhanli"}};
  // Optional in the layout, so OnCreate checks for it before adding the sorting component.
  Child<eng::Node> front_{this, "Container_upside", kOptional};
  Texts _playerNameList, _playerFightList;  // all rows, in the order of the ranks
};

class ManorTitlePanel : public BasePanel {
  CLASS(ManorTitlePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void SetAllianceRankBtnStatus();
  void RefreshPostTitle();
  void onTerritories();
  void onChosen(int32_t territoryId, const Ref<PbTerritory>& territory);
  // The event for a free territory carries no record. Passing none makes onChosen show free_.
  void onFreeChosen(int32_t territoryId) { onChosen(territoryId, nullptr); }

 private:
  View<ContainerTopView> bar_{this, "Container_top"};
  Child<eng::Node> body_{this, "Container_chenghao"};
  // Index 0 becomes territory 1, and onTerritories turns chosen_ back into an index by subtracting
  // 1. A change of order here would change which territory a view stands for.
  View<ManorInfoView> territories_[3]{
      {body_, "Container_lingdong"}, {body_, "Container_qiangwei"}, {body_, "Container_guangming"}};
  Child<eng::Text> changes_{body_, "Label_txtshuaxintishi"};
  Child<eng::Node> own_{body_, "Container_benmengpaihang"};
  Child<eng::Text> guildRank_{own_, "Label_txtbenmengpaiming"}, territory_{own_, "Label_txtdangtianlingdi"};
  Caption settlement_{own_, "Label_txtmeitianjiesuan", 57226};
  Child<eng::Text> expected_{own_, "Label_txtyujilingdi"}, rank_{own_, "Label_txtmengmeipaiming"};
  Child<eng::Text> titleText_{own_, "Label_txtchiyouchenghao"};
  View<TitleHolder> title_{own_, "Container_chenghao"};
  GuildRanksButton guildRanks_{own_, "Button_chakanlianmengpaihang", 57218, GuildRanksButton::kOfGuilds};
  GuildRanksButton memberRanks_{own_, "Button_chakanmengneipaihang", 57219, GuildRanksButton::kOfMembers};
  // onChosen shows one of these two and hides the other.
  View<ManorTitleAllianceView> held_{body_, "Container_zhanlipaihang"};
  View<ManorTitleNoAllianceView> free_{body_, "Container_chenghaojiangli"};
  int32_t chosen_ = 0;  // a territory; none since the panel opened
};

}  // namespace ModuleManor
