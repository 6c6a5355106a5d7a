#pragma once
#include "features/boss/hall/bossCards.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/kit/lists/KScrollView.h"

// At the foot of a boss hall: the cards of a floor, and a button for each floor that the player can reach. Choosing a
// floor asks the server for its bosses; the answer fills the cards, and one of them is chosen at once.
namespace ModuleBoss {

// The lowest level that an instance admits; none when it has no row.
std::optional<int32_t> lowestLevelOf(int32_t instanceId);

class BossListBase : public KContainer {
  CLASS(BossListBase, KContainer);
  using Answer = Ref<PbAllBossInfosResp>;
  KComponentEvent<int32_t> selectedChanged;  // the id of the chosen boss
  KComponentEvent<> emptied;                 // until the bosses of another floor are told
  void react(Callback<void(int32_t bossId)> onSelected) { selectedChanged.AddListener(onSelected); }

  void OnCreate() override;
  void OnEnable() override;
  virtual void JumpToBossId(int32_t bossId);  // the next answer chooses it, if it is there
  void SelectFirstBoss();
  void SelectWellMatchedBoss();
  void OnSelectedBossChanged(KList* list, KListItemBase* card);  // by a tap

 protected:
  explicit BossListBase(const BossKind& kind = BossKind::world) : kind_(kind) {}
  using Bosses = std::vector<Ref<PbBossInfo>>;
  static Bosses sorted(Bosses bosses);  // by id
  virtual void fill(const Bosses& bosses);
  void chooseOne();
  void forgetBosses();
  virtual int32_t GetWellMatchedBossIndex() const;
  void choose(int32_t place);  // as a tap does
  virtual void announce(int32_t place) { selectedChanged.Invoke(int32_t(_bossList.at(place)->boss_id)); }
  virtual void JumpToSelectIndex(int32_t place);
  virtual void forget() { _selectedBossId = 0; }  // another character has come

  const BossKind& kind_;
  Bosses _bossList;
  int32_t _selectedBossId = 0;  // whom the next answer chooses
  Child<KScrollView> scroll_{this, "ScrollView_bossliebiao"};
  Child<KPageableList> cards_{scroll_, "mask/content", {.rows = 1, .gapBeside = 3},
                              [this](KList* list, int32_t place) { OnSelectedBossChanged(list, list->Item(place)); }};

 private:
  int32_t chosen_ = 0;  // by a tap or a jump
  CharacterMark character_;
};

// With floors.
class FloorBossList : public BossListBase {
  CLASS(FloorBossList, BossListBase);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { _selectedBossId = 0; }
  void JumpToBossId(int32_t bossId) override;
  void RefreshList(const Answer& answer);
  virtual int32_t GetWellMatchedFloor() const;  // from 1 on

 protected:
  void chooseFloor(int32_t floor);
  explicit FloorBossList(const BossKind& kind = BossKind::home) : BossListBase(kind) {}
  virtual void takeAnswer(const PbAllBossInfosResp& answer) { fill(sorted(answer.all_boss)); }
  virtual int32_t firstFloor() const { return GetWellMatchedFloor(); }
  virtual void showFloors();
  virtual void OnSelectedFloorChanged(KList* list, KListItemBase* button);
  void forget() override;
  // Of the floors whose lowest level he has reached, that with the highest; of equal ones the first, or the last.
  int32_t floorByLevel(bool lastOfEquals) const;

  int32_t _lastFloor = -1;
  Child<KScrollView> floorScroll_{this, "ScrollView_rewardList"};
  Child<KList> floors_{floorScroll_, "mask/content", {.rows = 1, .gapBeside = -3},
                       [this](KList* list, int32_t place) { OnSelectedFloorChanged(list, list->Item(place)); }};

 private:
  void scrollToFloor(int32_t place);
  void showNewFloors();

  int32_t instance_ = 0;  // whose bosses are shown, or asked for
  Child<KToggleGroup> oldFloors_{this, "ToggleGroup_cengshu", kOptional};  // its look is the floor buttons' now
};

// One button has a tip for newcomers, until they choose that floor. Their last floor is remembered.
class BossListView : public FloorBossList {
  CLASS(BossListView, FloorBossList);
  BossListView() : FloorBossList(BossKind::world) {}
  void OnEnable() override;
  void OnDisable() override;
  void ClearFirstFloorTip();

 protected:
  void fill(const Bosses& bosses) override;
  int32_t firstFloor() const override;
  void showFloors() override;
  void OnSelectedFloorChanged(KList* list, KListItemBase* button) override;
  void JumpToSelectIndex(int32_t place) override;
};

class BossFamilyListView : public FloorBossList {
  CLASS(BossFamilyListView, FloorBossList);
  BossFamilyListView() : FloorBossList(BossKind::home) {}
  void OnEnable() override;
  int32_t GetWellMatchedFloor() const override;  // the highest that his VIP level enters for free

 protected:
  void fill(const Bosses& bosses) override;
  int32_t firstFloor() const override;
};

class GhostdomBossListView : public FloorBossList {
  CLASS(GhostdomBossListView, FloorBossList);
  GhostdomBossListView() : FloorBossList(BossKind::ghostdom) {}
  void OnEnable() override;

 protected:
  void fill(const Bosses& bosses) override;
};

// The guard of the floor is the first card, and is chosen unless a boss was asked for.
class AncientBossListView : public FloorBossList {
  CLASS(AncientBossListView, FloorBossList);
  AncientBossListView() : FloorBossList(BossKind::ancient) {}
  void OnEnable() override;
  int32_t GetWellMatchedFloor() const override;
  Ref<AncientBossItemWrapper> selected() const { return selected_; }

 protected:
  void takeAnswer(const PbAllBossInfosResp& answer) override;
  int32_t GetWellMatchedBossIndex() const override;  // the guard
  void announce(int32_t place) override;
  void forget() override;

 private:
  std::vector<Ref<AncientBossItemWrapper>> entries_;
  Ref<AncientBossItemWrapper> selected_;
};

// All in one list, up to a little beyond his level.
class PersionalBossListView : public BossListBase {
  CLASS(PersionalBossListView, BossListBase);
  PersionalBossListView() : BossListBase(BossKind::personal) {}
  void OnEnable() override;
  void RefreshList(const Ref<PbMapTypeBossResp>& answer);

 protected:
  void fill(const Bosses& bosses) override;
  int32_t GetWellMatchedBossIndex() const override;

 private:
  void onNewLevel();
};

}  // namespace ModuleBoss
