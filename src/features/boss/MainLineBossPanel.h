/*
 * Lays out the page of bosses that are fought in sequence and binds its widgets to their nodes by
 * path. The panel holds a list view, and each row of it shows one wrapper, which pairs a boss's
 * table row with the player's state towards it. Rows and view share the wrappers by reference, so
 * a state changed in one is what the challenge button reads.
 */
#pragma once
#include "tables/boss/instanceBossTables.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleBoss {

// The list sorts by these numbers from high to low, so renumbering them would reorder the page.
CONSTANTS(MainLineBossState, BeKilled = 0, Locked = 1, CanKill = 2);

class MainLineBossWrapper : public Object {
  CLASS(MainLineBossWrapper, Object);
  FIELD(0, int32_t, state);  // a MainLineBossState
  // Rows and the challenge button read it without a null check, so it must be set before the
  // wrapper goes into the list.
  FIELD(0, Ref<GameData::mainline_boss>, cfg);
};

class MainLineBossListItem : public ItemOf<Ref<MainLineBossWrapper>> {
  CLASS(MainLineBossListItem, KListItemBase);
  CONSTANT(int32_t, MAX_ITEM_SHOW, 3);
  void Refresh() override;
  void ShowSelected(bool selected) override { checkmark_.show(selected); }

 private:
  // The parent of the two widgets after it: they are looked up beneath it, so it has to be
  // declared first.
  Child<eng::Node> lock_{this, "Container_weikaisuo"};
  Child<eng::Image> lockImage_{lock_, "Image_weikaisuo"};
  Child<eng::Text> unused_{lock_, "Label_txtweitongguo"};
  View<ItemGrid> rewards_[MAX_ITEM_SHOW]{{this, "Container_jiangli/Container_wupin1"},
                                         {this, "Container_jiangli/Container_wupin2"},
                                         {this, "Container_jiangli/Container_wupin3"}};
  View<IconContainer> head_{this, "Container_bosstouxiang"};
  Child<eng::Text> name_{this, "Label_txtwenzi"};
  Child<eng::Image> killed_{this, "Image_yijisha"};
  Child<eng::Image> checkmark_{this, "Container_zhuxianbossbg/ScaleImage_liebiaodixuanzhong"};
};

class MainLineBossListView : public KContainer {
  CLASS(MainLineBossListView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshList();
  void SelectFirstItem();
  void OnSelectedChanged(KList* list, KListItemBase* item);
  void OnClickChallenge();

 private:
  void onNewLevel();

  // Null until a row is clicked and while the list is refilled; a challenge then only logs an
  // error.
  Ref<MainLineBossWrapper> _curWrapData;
  Child<KScrollView> view_{this, "ScrollView_liebiao"};
  Child<KList> list_{view_, "mask/content", {.columns = 1}};
  Child<KButton> challenge_{this, "Button_tiaozhan", &MainLineBossListView::OnClickChallenge};
  Caption challengeCaption_{challenge_, "label", 26001};
};

// The bosses that the player beats one after another. Whom he can challenge next stands first.
class MainLineBossPanel : public BasePanel {
  CLASS(MainLineBossPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;

 private:
  View<MainLineBossListView> list_{this, "Container_zhuxianboss"};
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
};

}  // namespace ModuleBoss
