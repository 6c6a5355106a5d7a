/*
 * Declares the rows and the panel through which a player looks over guild spells and learns the
 * next one. The panel keeps the chosen spell, its successor and an index as state that its methods
 * share. Drawing is split between the list, the present attribute, the next attribute and the
 * cost, and two further methods take the answers about the list and the upgrade.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleGuild {

class GuildSpellItem : public ItemOf<Ref<GameData::alliance_spell>> {
  CLASS(GuildSpellItem, KListItemBase);
  void Refresh() override;
  // Selection touches the frame alone, so the rest of the row need not be drawn again.
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  Child<eng::Image> background_{this, "Image_beijing"}, greyBackground_{this, "Image_beijinghui"};
  Child<eng::Image> frame_{this, "Image_xuanzhong"}, dot_{this, "Image_sharedtishi"};
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> name_{this, "Label_txtmingzi"}, level_{this, "Label_txtdengji"};
};

// The skills that members learn for their contribution.
class GuildSoulPanel : public BasePanel {
  CLASS(GuildSoulPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnAllianceSpellListResp();
  void OnAllianceSpellUpgradeResp();
  void OnClickGuildSpellItem(int32_t index, int32_t spellId);
  void RefreshContent();
  void RefreshCurSpell();
  void RefreshNexSpell();
  void RefreshLearnCost();
  bool CheckContributionCount() const;
  void OnClickSpellUpgradeBtn();

 private:
  // An attribute with its value behind it.
  struct Attribute {
    Attribute(ChildOrigin from, std::string_view name, std::string_view value) : name(from, name), value(from, value) {}
    void show(int32_t effectId) const;
    Child<eng::Text> name, value;
  };

  View<ContainerTopView> bar_{this, "Container_top"};
  // Declared ahead of the widgets that take it as their parent: members are built in the order of
  // declaration.
  Child<eng::Node> body_{this, "Container_lianmengjineng"};
  View<PageableScrollView> spells_{body_, "ScrollView_jineng", {.columns = 2, .items = 20}};
  Child<eng::Text> name_{body_, "Label_txtjinengmingzi"};
  View<IconContainer> icon_{body_, "Container_jinengicon"};
  Attribute now_{body_, "Label_txtdangqianshuxing", "Label_txtdangqianshuzhi"};
  Caption nextCaption_{body_, "Label_txtxiaji", 20787};
  Attribute next_{body_, "Label_txtxiajishuxing", "Label_txtxiajishuzhi"};
  Caption costCaption_{body_, "Label_txtxuyao", 20789};
  View<IconContainer> costIcon_{body_, "Container_xiaohaoicon"};
  Child<eng::Text> cost_{body_, "Label_txtxiaohao"};
  // Has to stay above learnLabel_, which is looked up inside this button.
  Child<KButton> learn_{body_, "Button_shengji", &GuildSoulPanel::OnClickSpellUpgradeBtn};
  Child<eng::Text> learnLabel_{learn_, "label"};
  View<KParticle> learnt_{body_, "fx_ui_shengji"};
  // Code that reads nextSpell_ has to allow for none, as there is no successor to show or pay for
  // then.
  Ref<GameData::alliance_spell> spell_, nextSpell_;  // the latter is none at the top
  int32_t index_ = 0;
  int32_t learning_ = 0;  // the level that he has paid for last
};

}  // namespace ModuleGuild
