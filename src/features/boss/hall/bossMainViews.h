#pragma once
#include "features/boss/hall/bossCards.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"

// The upper half of a boss hall: what the chosen boss drops, how strong one should be, and the way to it. A hidden view
// forgets its boss, and its hall tells it again.
namespace ModuleBoss {

void showDrops(const RewardRowOf<ItemGrid>& cells, const Ref<List<int32_t>>& itemIds);

class BossMainBase : public KContainer {
  CLASS(BossMainBase, KContainer);
  void OnDisable() override { _bossId = 0; }
  void SetBossId(int32_t bossId);  // 0 hides it
  void RefreshContent();           // of one whom its kind knows
  virtual void RefreshInfo() = 0;
  virtual void RefreshDrops() = 0;
  virtual void OnClickGo() = 0;

 protected:
  explicit BossMainBase(const BossKind& kind) : kind_(kind) {}
  const BossKind& kind_;
  int32_t _bossId = 0;
};

// Of a boss on a floor. The player can follow it, and is told when it is back.
class FloorBossMain : public BossMainBase {
  CLASS(FloorBossMain, BossMainBase);
  void RefreshInfo() override;
  void RefreshDrops() override;
  void OnClickGo() override;
  void OnToggleChanged(bool isOn);

 protected:
  // `buttons` is the path of the block that holds the buttons, when they have one.
  explicit FloorBossMain(const BossKind& kind, const std::string& buttons = "")
      : BossMainBase(kind),
        follow_(this, buttons + "Toggle_quanxuan", &FloorBossMain::OnToggleChanged),
        followCaption_(follow_, "txtguanzhu", 17764),
        go_(this, buttons + "Button_lijiqianwang", [this] { OnClickGo(); }),
        unrewarded_(this, buttons + "Label_txtwujiangli") {}
  virtual bool warnsOf(int32_t /*unrewardedLevels*/) const { return true; }
  virtual std::string goText() const;

  Child<eng::Text> name_{this, "Label_txtguaiwumingzi"};
  Child<eng::Text> force_{this, "Label_txtdengji"};
  View<IconContainer> head_{this, "Container_bosstouxiang"};
  Child<eng::Node> drops_{this, "Container_drop"};
  RewardRowOf<ItemGrid> dropCells_{drops_, 8};
  Child<KToggle> follow_;
  Caption followCaption_;
  Child<KButton> go_;
  Child<eng::Text> unrewarded_;
};

// In a season some bosses are special, and the kills of all players earn a bonus.
class BossMainView : public FloorBossMain {
  CLASS(BossMainView, FloorBossMain);
  BossMainView() : FloorBossMain(BossKind::world) {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RequestBonusInfoByLua();
  void UpdateBonusInfo();

 private:
  Child<eng::Node> special_{this, "Container_tesuboss"};
  Child<eng::Text> specialName_{special_, "Label_txtguaiwumingzi"};
  Child<eng::Text> specialForce_{special_, "Label_txtdengji"};
  Caption specialWords_{special_, "Label_txtmiashu", 79517};
  Child<eng::Text> bonus_{this, "Label_txtshuxing"};
  Caption bonusTitle_{this, "Label_txtdangqianjiacheng", 79512};
  Child<eng::Image> bonusBackdrop_{this, "ScaleImage_shuxingjiachengdi"};
};

class BossFamilyMainView : public FloorBossMain {
  CLASS(BossFamilyMainView, FloorBossMain);
  BossFamilyMainView() : FloorBossMain(BossKind::home) {}

 protected:
  std::string goText() const override;
};

class GhostdomBossMainView : public FloorBossMain {
  CLASS(GhostdomBossMainView, FloorBossMain);
  GhostdomBossMainView() : FloorBossMain(BossKind::ghostdom) {}

 protected:
  bool warnsOf(int32_t unrewardedLevels) const override { return unrewardedLevels != 0; }
};

// Also shows the guard of the floor. Who is tired is asked before he goes.
class AncientBossMainView : public FloorBossMain {
  CLASS(AncientBossMainView, FloorBossMain);
  AncientBossMainView() : FloorBossMain(BossKind::ancient, "Container_youanniu/") {}
  void OnEnable() override;
  void SetBossId(const Ref<AncientBossItemWrapper>& data);
  void RefreshInfo() override;
  void RefreshTiredNum();
  void RefreshLawInfo();
  void OnClickGo() override;
  void OnClickLawGo();

 protected:
  bool warnsOf(int32_t unrewardedLevels) const override { return unrewardedLevels != 0; }

 private:
  Ref<AncientBossItemWrapper> _data;
  Child<eng::Node> bossBlock_{this, "Container_youanniu"};
  Child<eng::Text> tiredness_{bossBlock_, "Label_txtpilao"};
  Child<eng::Node> lawBlock_{this, "Container_wuanniu"};
  Child<eng::Text> laws_[4]{{lawBlock_, "Label_txtzhifashishu0"},
                            {lawBlock_, "Label_txtzhifashishu1"},
                            {lawBlock_, "Label_txtzhifashishu2"},
                            {lawBlock_, "Label_txtzhifashishu3"}};
  Child<KButton> lawGo_{lawBlock_, "Button_lijiqianwang2", &AncientBossMainView::OnClickLawGo};
  Caption lawGoCaption_{lawGo_, "label", 17780};
};

// Rare drops above, and up to four usual ones in the middle of their backdrop.
class PersionalBossMainView : public BossMainBase {
  CLASS(PersionalBossMainView, BossMainBase);
  PersionalBossMainView() : BossMainBase(BossKind::personal) {}
  void OnCreate() override;
  void RefreshInfo() override;  // scripts may supply it
  void RefreshDrops() override;
  void OnClickGo() override;

 private:
  void placeUsualDrops(int32_t count);

  Child<eng::Node> rare_{this, "Container_zhenxidiaoluo"};
  RewardRowOf<ItemGrid> rareCells_{rare_, 8};
  Child<eng::Node> usual_{this, "Container_jibendiaoluo"};
  Child<eng::Node> usualBackdrop_{usual_, "ScaleImage_sharedtanchuangerjimianbanbg"};
  RewardRowOf<ItemGrid> usualCells_{usual_, 4};
  Child<KButton> go_{this, "Button_lijiqianwang", [this] { OnClickGo(); }};
  Caption goCaption_{go_, "label", 17780};
  Child<eng::Text> unused_{this, "Label_txtwujiangli"};
  float middle_ = 0, left_ = 0, right_ = 0;  // where the template has them
};

std::string textOfWayHome(int32_t instanceId);  // on the button to a home boss: the VIP level that enters for free
int32_t ancientBossesADay();                    // that reward the player

// To a personal boss there are no warnings.
void goToPersonalBoss(int32_t bossId);

}  // namespace ModuleBoss
