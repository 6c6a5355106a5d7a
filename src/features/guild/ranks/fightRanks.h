/*
 * Lays out the ranking of the guilds and that of the members, with their rows. Both views are
 * built alike: captions, rules, a special head, a paged list for the rest and a button to the
 * territories. SetDataList divides the records between head and list. The guilds' head is a scroll
 * view with rows of its own kind, while the members' head consists of four fixed portraits that
 * the view fills through SetGridData.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/people/PlayerHead.h"
#include "ui/widgets/people/TitleHolder.h"

// The rankings by fight force, which decide who gets a territory and who wears its titles.
namespace ModuleGuild {

// Shared with the plain list of GuildRankView, so that both read the force from the same field.
uint64_t forceOf(const PbAllianceRankData& guild);

// ---- The guilds. The first three are equals: they stand in any order, each with the force of the weakest.

class GuildRankBaseItem : public ItemOf<Ref<PbAllianceRankData>> {
  CLASS(GuildRankBaseItem, KListItemBase);
  void Refresh() override;
  void Show() override;  // scripts may supply these
  void Hide() override;
  void Dispose() override;

 protected:
  // Protected because GuildRankTopItem adds a plus to the text; the other labels are the base's
  // own business.
  Child<eng::Text> force_{this, "Label_txtzhanli"};

 private:
  Child<eng::Text> name_{this, "Label_txtmingcheng"}, leader_{this, "Label_txtmengzhu"},
      members_{this, "Label_txtrenshu"};
};

// Carries a badge instead of a number, as the order among the first guilds is random and would
// mislead.
class GuildRankTopItem : public GuildRankBaseItem {
  CLASS(GuildRankTopItem, GuildRankBaseItem);
  void Refresh() override;

 private:
  Child<eng::Image> badge_{this, "Image_qiansan"};
};

// For the guilds below the head, where the exact place counts again.
class GuildRankNotTopItem : public GuildRankBaseItem {
  CLASS(GuildRankNotTopItem, GuildRankBaseItem);
  void Refresh() override;

 private:
  Child<eng::Text> place_{this, "Label_txtpaiming"};
};

class GuildAllianceRankView : public KContainer {
  CLASS(GuildAllianceRankView, KContainer);
  void OnEnable() override;
  void OnAllianceRankResp();
  void SetDataList(const Ref<GuildDataManager::Guilds>& list);

 private:
  Caption title_{this, "Label_txtbiaoti", 20831}, settlement_{this, "Label_txtjiesuan", 20832};
  RulesButton rules_{this, "Button_sharedwenhao", 20833, TipsDirection::BottomLeft};
  // OnEnable hands the three nodes to GuildManager in this order, which supplies their titles.
  View<TitleHolder> titles_[3]{
      {this, "Container_chenghao0"}, {this, "Container_chenghao1"}, {this, "Container_chenghao2"}};
  Caption placeCaption_{this, "Label_txtpaiming", 20834}, nameCaption_{this, "Label_txtmingcheng", 20750};
  Caption leaderCaption_{this, "Label_txtmengzhu", 20791}, forceCaption_{this, "Label_txtzhanli", 20753};
  Caption membersCaption_{this, "Label_txtrenshu", 20823};
  // Three items in one column match kFirst in SetDataList; change the two together.
  View<PageableScrollView> first_{this, "ScrollView_qiansan", {.columns = 1, .items = 3}};
  // Its request is for the whole ranking. SetDataList takes out the head before the rows get here.
  PagedList others_{this, "ScrollView_lianmeng", &GuildManager::AllianceRankReq};
  Child<KButton> territory_{this, "Button_lingdi", &openTerritories};
  Caption territoryLabel_{territory_, "label", 20851};
};

// ---- The members of the player's guild. The first four have portraits.

class GuildTopInMyGuild : public KListItemBase {
  // One portrait of the head. It belongs to the view, not to a list, so the record is handed to it
  // and kept in person_.
  CLASS(GuildTopInMyGuild, KListItemBase);
  void OnCreate() override;
  // The index counts from 1 and only chooses the wording for a missing title. The rank that picks
  // the title comes from the record.
  void SetGridData(const Ref<PbFightRankItem>& personData, int32_t index);  // none: the place is free
  void SetPersonState(bool state);
  void OnPointerClick(eng::PointerEvent* event) override;
  void AddEventListener();  // scripts may supply these
  void RemoveEventListener();
  void OnClickCreateBtn();
  void Dispose() override;

 private:
  // SetPersonState shows exactly one of the two. Both stand before the members that are looked up
  // inside them.
  Child<eng::Node> free_{this, "Container_kongwei"}, taken_{this, "Container_youwanjia"};
  Caption freeText_{free_, "Label_txtkongwei", 20845};
  View<PlayerHead> head_{taken_, "Container_touxiang"};
  Child<eng::Text> name_{taken_, "Label_txtmingzi"}, force_{taken_, "Label_txtzhanli"},
      noTitle_{taken_, "Label_txtwuchenghao"};
  View<TitleHolder> title_{taken_, "Container_chenghao"};
  // Null while the place is free. A tap reads it to decide on the menu.
  Ref<PbFightRankItem> person_;
};

// Shows a member without answering taps. Its labels are protected because the subclass hangs its
// menu on name_.
class GuildPersonRankNoTopItem : public ItemOf<Ref<PbFightRankItem>> {
  CLASS(GuildPersonRankNoTopItem, KListItemBase);
  void Refresh() override;

 protected:
  Child<eng::Text> place_{this, "Label_txtpaiming"}, name_{this, "Label_txtmingzi"};
  Child<eng::Text> force_{this, "Label_txtzhanli"}, title_{this, "Label_txtchenghao"};
};

// The same with a menu.
class GuildNoTopInMyGuild : public GuildPersonRankNoTopItem {
  CLASS(GuildNoTopInMyGuild, GuildPersonRankNoTopItem);
  void OnPointerClick(eng::PointerEvent* event) override;
};

class GuildPersonRankView : public KContainer {
  CLASS(GuildPersonRankView, KContainer);
  void OnEnable() override;
  void OnFightRankResp();
  void SetDataList(const Ref<GuildDataManager::Fighters>& list);

 private:
  Caption title_{this, "Label_txtbiaoti", 20841}, settlement_{this, "Label_txtjiesuan", 20842};
  RulesButton rules_{this, "Button_sharedwenhao", 20843, TipsDirection::BottomLeft};
  // The code takes the number of places from the size of this array. Another portrait needs an
  // entry here and a container in the layout.
  View<GuildTopInMyGuild> first_[4]{{this, "Container_wanjia0"},
                                    {this, "Container_wanjia1"},
                                    {this, "Container_wanjia2"},
                                    {this, "Container_wanjia3"}};
  Caption placeCaption_{this, "Label_txtpaiming", 20834}, nameCaption_{this, "Label_txtmingcheng", 20750};
  Caption forceCaption_{this, "Label_txtzhanli", 20837}, titleCaption_{this, "Label_txtchenghao", 200068};
  // Holds the members from the fifth on, though its request is for the whole ranking.
  PagedList others_{this, "ScrollView_chengyuan", &GuildManager::AllianceFightRankReq};
  // The parent of the four labels below, so it has to be declared before them.
  Child<eng::Node> own_{this, "Container_wode"};
  Child<eng::Text> ownPlace_{own_, "Label_txtpaiming"}, ownName_{own_, "Label_txtmingzi"};
  Child<eng::Text> ownForce_{own_, "Label_txtzhanli"}, ownTitle_{own_, "Label_txtchenghao"};
  Child<KButton> territory_{this, "Button_lingdi", &openTerritories};
  Caption territoryLabel_{territory_, "label", 20851};
};

}  // namespace ModuleGuild
