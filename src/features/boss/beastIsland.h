/*
 * Puts the island's page together from the shared boss classes. The panel owns a middle view,
 * which holds the hall and the drop records and hands them to the base through virtual accessors;
 * the hall in turn consists of a floor list, a main view and an info view. The classes that need a
 * kind are given BossKind::island, by which shared code looks up names, levels and floors.
 */
#pragma once
#include "features/boss/hall/bossPages.h"

// The island of the mythical beasts: a page of the boss hunt with floors and drop records of its own. What its bosses
// drop for the beasts grows with the player's level as a hunter.
namespace ModuleMythAnimal {

// Differs from BossCard only in its kind, which decides the tables that name, level and picture
// come from.
class MythAnimalIslandListItem : public ModuleBoss::BossCard {
  CLASS(MythAnimalIslandListItem, ModuleBoss::BossCard);
  MythAnimalIslandListItem() : BossCard(BossKind::island) {}
};

// It always begins with the floor that suits the player.
class MythAnimalIslandListView : public ModuleBoss::FloorBossList {
  CLASS(MythAnimalIslandListView, ModuleBoss::FloorBossList);
  MythAnimalIslandListView() : FloorBossList(BossKind::island) {}
  void OnEnable() override;
  void JumpToBossId(int32_t bossId) override;
  int32_t GetWellMatchedFloor() const override;

 protected:
  // Overridden because the rows must be MythAnimalIslandListItem.
  void fill(const Bosses& bosses) override;
};

class MythAnimalIslandMainView : public ModuleBoss::FloorBossMain {
  CLASS(MythAnimalIslandMainView, ModuleBoss::FloorBossMain);
  MythAnimalIslandMainView() : FloorBossMain(BossKind::island) {}
  void OnEnable() override;
  void RefreshInfo() override;
  void ShowTips();

 protected:
  // The sign does not matter: 3 and -3 both warn, and only 0 does not.
  bool warnsOf(int32_t unrewardedLevels) const override { return unrewardedLevels != 0; }

 private:
  void showHunter();
  // The parent of the hunter widgets that follow. They are built from it, so it must stay declared
  // before them, and hiding it hides them together.
  Child<eng::Node> hunter_{this, "Container_hunzhuangdiaoluo"};
  Child<eng::Text> hunterLevel_{hunter_, "Label_txtshouleidengji"};
  Child<eng::Text> hunterTitle_{hunter_, "Label_txtleishou"};
  Caption bestDropCaption_{hunter_, "Label_txtzuigaodiaoluo", 34002};
  View<ItemGrid> bestDrop_{hunter_, "Container_wupin"};
  Child<KButton> tips_{hunter_, "Button_sharedwenhao", &MythAnimalIslandMainView::ShowTips};
};

class MythAnimalIslandInfoView : public ModuleBoss::BossInfoBase {
  CLASS(MythAnimalIslandInfoView, ModuleBoss::BossInfoBase);
  MythAnimalIslandInfoView() : BossInfoBase(BossKind::island) {}
};

// The first argument is the hall to derive from; the list, the main view and the info view follow
// in that order.
class MythAnimalIslandMallView : public ModuleBoss::HallOf<ModuleBoss::CountedBossMall, MythAnimalIslandListView,
                                                           MythAnimalIslandMainView, MythAnimalIslandInfoView> {
  // Names CountedBossMall as the base, not the HallOf template that stands in between.
  CLASS(MythAnimalIslandMallView, ModuleBoss::CountedBossMall);
  // Handed to the hall's settings as .item by the constructor.
  CONSTANT(int32_t, USED_ITEM_ID, 1241);
  MythAnimalIslandMallView();
};

class MythAnimalIslandDropRecordView : public ModuleBoss::BossDropRecordView {
  CLASS(MythAnimalIslandDropRecordView, ModuleBoss::BossDropRecordView);
  // Only the request and the event differ; sorting, wording and both lists are inherited.
  void OnEnable() override;
};

class MythAnimalIslandMiddleView : public ModuleBoss::BossMiddle {
  CLASS(MythAnimalIslandMiddleView, ModuleBoss::BossMiddle);
  // Both accessors return references to members of this view, so they hold only as long as it
  // lives.
  ModuleBoss::BossMall& mall() const override { return *mall_; }
  ModuleBoss::BossDropRecordView& records() const override { return *records_; }

 private:
  View<MythAnimalIslandMallView> mall_{this, "Container_bossdatingyoucengshu"};
  View<MythAnimalIslandDropRecordView> records_{this, "Container_tiaozhanjilu"};
};

class MythAnimalIslandPanel : public ModuleBoss::BossPage {
  CLASS(MythAnimalIslandPanel, ModuleBoss::BossPage);
  MythAnimalIslandPanel() : BossPage(BossKind::island) {}

 private:
  // Private here, yet the base still reaches it through the virtual call.
  ModuleBoss::BossMiddle& middle() const override { return *middle_; }
  View<MythAnimalIslandMiddleView> middle_{this, "Container_middle"};
};

}  // namespace ModuleMythAnimal
