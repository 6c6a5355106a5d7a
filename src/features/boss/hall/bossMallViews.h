#pragma once
#include "features/boss/hall/bossInfoViews.h"
#include "features/boss/hall/bossLists.h"
#include "features/boss/hall/bossMainViews.h"
#include "ui/kit/KProgressBar.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/effects/KParticle.h"
#include "world/player/PlayerAvatar.h"

// The boss hall of each kind: its list at the foot, above it either what the chosen boss drops or what it looks like,
// and around them how much more the player may hunt today.
namespace ModuleBoss {

// What the halls share. Each names its three views, and gives their bases here.
class BossMall : public KContainer {
  CLASS(BossMall, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  virtual void InitView();  // the page of the drops
  void JumpToBossId(int32_t bossId);
  virtual void OnSelectedChanged(int32_t bossId);
  virtual void Refresh();
  void OnClickInfo();
  void OnClickDrop();
  void OnClickKill();
  void OnClickTip();

  virtual BossListBase& list() const = 0;
  virtual BossMainBase& main() const = 0;
  virtual BossInfoBase& info() const = 0;

 protected:
  explicit BossMall(const BossKind& kind, int32_t tipDirection = TipsDirection::TopRight)
      : kind_(kind), tipDirection_(tipDirection) {}
  virtual void refreshCounters() = 0;
  virtual int32_t typeOfKills() const { return kind_.chapterType; }
  virtual void showBoss() { main().SetBossId(_bossId); }
  virtual void forget() { _bossId = 0; }  // another character has come, or another floor
  void showPage(bool ofDrops);
  // Of those whose instance is entered so many times a day.
  void watchEntries();
  void refreshEntries();

  const BossKind& kind_;
  int32_t _bossId = 0;
  Child<eng::Text> hunted_{this, "Label_txtbosspilao"};
  Child<KButton> infoButton_{this, "Button_bossxinxi", &BossMall::OnClickInfo};
  Child<KButton> dropsButton_{this, "Button_diaoluoxinxi", &BossMall::OnClickDrop};
  Child<KButton> rules_{this, "Button_sharedwenhao", &BossMall::OnClickTip};

 private:
  void onGrown();
  const int32_t tipDirection_;
  CharacterMark character_;
};

// A hall with the three views of its kind.
template<class Hall, class ListView, class MainView, class InfoView> class HallOf : public Hall {
 public:
  BossListBase& list() const override { return *list_; }
  BossMainBase& main() const override { return *main_; }
  BossInfoBase& info() const override { return *info_; }

 protected:
  using Hall::Hall;
  View<ListView> list_{this, "Container_bottom", &BossMall::OnSelectedChanged};
  View<MainView> main_{this, "Container_main"};
  View<InfoView> info_{this, "Container_bossxinxi"};
};

// Of those whose hunts are rewarded so many times a day. An item adds hunts.
class CountedBossMall : public BossMall {
  CLASS(CountedBossMall, BossMall);
  void OnEnable() override;
  void RefreshBossHuntedNum();
  std::string GetExtraHuntedInfo() const;  // alone, or with others
  void CheckShowAddParticle();             // there are hunts to add, and he has what adds them
  void AddHuntTimes();

 protected:
  struct Hunts {
    const char* property;  // of the player: how many are left
    uint32_t PlayerAvatar::* left;
    int32_t most;  // a global parameter
    int32_t text;
    int32_t item;
  };
  CountedBossMall(const BossKind& kind, const Hunts& hunts)
      : BossMall(kind, TipsDirection::BottomLeft), hunts_(hunts) {}
  void refreshCounters() override { RefreshBossHuntedNum(); }

 private:
  const Hunts hunts_;
  Child<KButton> kills_{this, "Button_jishajilu", &BossMall::OnClickKill};
  Child<KButton> add_{this, "Button_sharedjia", &CountedBossMall::AddHuntTimes};
  View<KParticle> hint_{add_, "efx_ui_jiahao"};
};

class BossMallView : public HallOf<CountedBossMall, BossListView, BossMainView, BossInfoView> {
  CLASS(BossMallView, CountedBossMall);
  CONSTANT(int32_t, USED_ITEM_ID, 1120);
  BossMallView();

 protected:
  int32_t typeOfKills() const override;
};

// Of floors that the player shares with others.
class PeopledBossMall : public BossMall {
  CLASS(PeopledBossMall, BossMall);
  void RefreshPeopleNum(const Ref<PbAllBossInfosResp>& answer);

 protected:
  using BossMall::BossMall;
  void forget() override;
  Child<eng::Text> people_{this, "Label_txtfubenrenshu"};
  Child<KButton> kills_{this, "Button_jishajilu", &BossMall::OnClickKill};
};

class BossFamilyMallView : public HallOf<PeopledBossMall, BossFamilyListView, BossFamilyMainView, BossFamilyInfoView> {
  CLASS(BossFamilyMallView, PeopledBossMall);
  BossFamilyMallView() : HallOf(BossKind::home) {}
  void OnEnable() override;
  void RefreshAnger();

 protected:
  void refreshCounters() override;

 private:
  Caption angerCaption_{this, "Label_txtbosspilao", 17824};
  Child<KProgressBar> anger_{this, "ProgressBar_nuqi"};
  Child<eng::Text> resetTime_{this, "Label_txtchongzhishijian"};
};

class PersionalBossMallView
    : public HallOf<BossMall, PersionalBossListView, PersionalBossMainView, PersionalBossInfoView> {
  CLASS(PersionalBossMallView, BossMall);
  PersionalBossMallView() : HallOf(BossKind::personal) {}
  void OnEnable() override;

 protected:
  void refreshCounters() override { refreshEntries(); }
};

class GhostdomBossMallView
    : public HallOf<PeopledBossMall, GhostdomBossListView, GhostdomBossMainView, GhostdomBossInfoView> {
  CLASS(GhostdomBossMallView, PeopledBossMall);
  GhostdomBossMallView() : HallOf(BossKind::ghostdom) {}
  void OnEnable() override;

 protected:
  void refreshCounters() override { refreshEntries(); }
};

// While the guard of the floor is chosen there are no other pages.
class AncientBossMallView
    : public HallOf<PeopledBossMall, AncientBossListView, AncientBossMainView, AncientBossInfoView> {
  CLASS(AncientBossMallView, PeopledBossMall);
  AncientBossMallView() : HallOf(BossKind::ancient) {}
  void OnEnable() override;
  void InitView() override;
  void OnSelectedChanged(int32_t bossId) override;
  void Refresh() override;

 protected:
  void refreshCounters() override;
  void showBoss() override { main_->SetBossId(_data); }
  void forget() override;

 private:
  Ref<AncientBossItemWrapper> _data;
  Child<eng::Text> tiredness_{this, "Label_txtbosspilaonum"};
};

}  // namespace ModuleBoss
