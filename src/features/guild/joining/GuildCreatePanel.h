#pragma once
#include "features/guild/joining/guildLists.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleGuild {

// One of the things that founding a guild costs, and whether the player has it.
class CostLine {
 public:
  CostLine(ChildOrigin from, std::string_view path) : row_(from, path) {}
  void show(int32_t itemId, const std::string& text, bool isEnough) const;

 private:
  Child<eng::Node> row_;
  View<IconContainer> icon_{row_, "Container_icon"};
  Child<eng::Text> text_{row_, "Label_txtshuliang"};
  Caption enough_{row_, "Label_txtdacheng", 20713}, missing_{row_, "Label_txtweidacheng", 20714};
};

// Founding a guild: the name, and the costs. The first one is a currency, the second a medal that the mall may sell.
class GuildCreateView : public PopupView {
  CLASS(GuildCreateView, PopupView);
  void OnEnable() override;
  void RefreshContent();
  void RefreshGoldCost();
  void RefreshMedalCost();
  bool CheckItemCount();
  void OnClickGetMedalBtn();  // scripts may supply it
  void OnClickBuyMedalBtn();
  void OnClickGuildCreateBtn();

 private:
  struct Cost {
    int32_t itemId;
    int64_t count;
    bool isMet() const;
  };
  std::vector<Cost> costs() const;
  void onJudged(bool isForbidden);

  Caption title_{this, "Label_txtbiaoti", 20708};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  Caption nameCaption_{this, "Label_txtmingcheng", 20717};
  View<GuildNameInputView> name_{this, "Container_mingcheng"};
  Caption costCaption_{this, "Label_txtxiaohao", 20711};
  CostLine currency_{this, "Container_huobi"}, medal_{this, "Container_xunzhang"};
  Child<KButton> getMedal_{this, "Button_huoqu", &GuildCreateView::OnClickGetMedalBtn};
  Caption getMedalLabel_{getMedal_, "label", 20716};
  Child<KButton> buyMedal_{this, "Button_goumai", &GuildCreateView::OnClickBuyMedalBtn};
  Caption buyMedalLabel_{buyMedal_, "label", 17208};
  Child<KButton> create_{this, "Button_chuangjian", &GuildCreateView::OnClickGuildCreateBtn};
  Caption createLabel_{create_, "label", 20719};
};

// What a player without a guild sees. As soon as he has one, that opens instead.
class GuildCreatePanel : public BasePanel {
  CLASS(GuildCreatePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnCheckRankState();
  void OnShowGuildCreateView();
  void OnAllianceStateChanged();

 private:
  View<GuildListView> allGuilds_{this, "Container_lianmengliebiao"};
  View<GuildJoinListView> bestGuilds_{this, "Container_jiarulianmeng"};
  View<GuildCreateView> founding_{this, "Container_chuangjianlianmeng"};
};

}  // namespace ModuleGuild
