/*
 * Declares two sets of classes that run side by side: panels that open, ask for data and close,
 * and the middle views inside them. BossPage reaches its view through middle(), and BossMiddle
 * reaches its two halves through mall() and records(), so the shared steps are written once
 * against the base types. A new kind needs a BossKind, a middle view that names its hall, and a
 * panel that joins the two.
 */
#pragma once
#include "features/boss/hall/BossDropRecordView.h"
#include "features/boss/hall/bossMallViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/panels/BasePanel.h"

// The pages of the boss hunt. Each holds a middle view with two tabs: the boss hall, and what bosses have dropped.
namespace ModuleBoss {

class BossMiddle : public KContainer {
  CLASS(BossMiddle, KContainer);
  // Runs at each enabling, and BossPage::EnableCanvas calls InitView as well, so InitView has to
  // bear being repeated.
  void OnEnable() override { InitView(); }
  virtual void InitView();  // the hall
  void OnToggleIndexChanged(KToggleGroup* group, int32_t index);
  void JumpToBoss(int32_t bossId);
  // This and records() are pure, so neither can be called while BossMiddle itself is being built;
  // the views belong to the derived classes.
  virtual BossMall& mall() const = 0;
  virtual BossDropRecordView& records() const = 0;

 private:
  Child<KToggleGroup> tabs_{this, "ToggleGroup_fenye", &BossMiddle::OnToggleIndexChanged};
};

// Of the kinds that share their drop records.
class BossHuntMiddle : public BossMiddle {
  CLASS(BossHuntMiddle, BossMiddle);
  BossDropRecordView& records() const override { return *records_; }

 private:
  View<BossDropRecordView> records_{this, "Container_tiaozhanjilu"};
};

class WorldBossMiddleView : public BossHuntMiddle {
  CLASS(WorldBossMiddleView, BossHuntMiddle);
  BossMall& mall() const override { return *mall_; }

 private:
  // The name has to match the node in the layout. This hall and the personal one use the same
  // name; the other three share a longer one.
  View<BossMallView> mall_{this, "Container_bossdating"};
};

class BossFamilyMiddleView : public BossHuntMiddle {
  CLASS(BossFamilyMiddleView, BossHuntMiddle);
  BossMall& mall() const override { return *mall_; }

 private:
  View<BossFamilyMallView> mall_{this, "Container_bossdatingyoucengshu"};
};

class PersionalBossMiddleView : public BossHuntMiddle {
  CLASS(PersionalBossMiddleView, BossHuntMiddle);
  BossMall& mall() const override { return *mall_; }

 private:
  View<PersionalBossMallView> mall_{this, "Container_bossdating"};
};

class GhostdomBossMiddleView : public BossHuntMiddle {
  CLASS(GhostdomBossMiddleView, BossHuntMiddle);
  BossMall& mall() const override { return *mall_; }

 private:
  View<GhostdomBossMallView> mall_{this, "Container_bossdatingyoucengshu"};
};

class AncientBossMiddleView : public BossHuntMiddle {
  CLASS(AncientBossMiddleView, BossHuntMiddle);
  // Adds a restart of the list to the shared setup, for this kind alone.
  void InitView() override;
  BossMall& mall() const override { return *mall_; }

 private:
  View<AncientBossMallView> mall_{this, "Container_bossdatingyoucengshu"};
};

// ---- the panels. A function that opens one may name a boss, to whom the page then jumps.

class BossPage : public BasePanel {
  CLASS(BossPage, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  // Also called by OnShow, which passes its data on before RequestData goes out.
  void SetData(const Value& data) override;
  void OnClose() override;
  void AddEventListener();  // scripts may supply this one and the next
  void RemoveEventListener();
  void EnableCanvas() override;
  void DisableCanvas() override;

 protected:
  // Keeps a reference, so the kind must outlive the page; the panels below pass the static ones of
  // BossKind.
  explicit BossPage(const BossKind& kind) : kind_(kind) {}
  virtual BossMiddle& middle() const = 0;
  // Called from OnShow alone, after SetData; a panel that leaves it empty relies on
  // requestEachTime or asks for nothing here.
  virtual void RequestData() {}      // when it opens
  virtual void requestEachTime() {}  // also when it is asked for while it is open

  const BossKind& kind_;

 private:
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
};

class WorldBossPanel : public BossPage {
  CLASS(WorldBossPanel, BossPage);
  WorldBossPanel() : BossPage(BossKind::world) {}

 private:
  BossMiddle& middle() const override { return *middle_; }
  void RequestData() override;
  View<WorldBossMiddleView> middle_{this, "Container_middle"};
};

// Overrides neither request hook, so opening it sends nothing through them.
class BossFamilyPanel : public BossPage {
  CLASS(BossFamilyPanel, BossPage);
  BossFamilyPanel() : BossPage(BossKind::home) {}

 private:
  BossMiddle& middle() const override { return *middle_; }
  View<BossFamilyMiddleView> middle_{this, "Container_middle"};
};

class PersionalBossPanel : public BossPage {
  CLASS(PersionalBossPanel, BossPage);
  PersionalBossPanel() : BossPage(BossKind::personal) {}

 private:
  BossMiddle& middle() const override { return *middle_; }
  void RequestData() override;
  void requestEachTime() override;
  View<PersionalBossMiddleView> middle_{this, "Container_middle"};
};

// Asks only through requestEachTime, so a second SetData while it is open asks again.
class GhostdomBossPanel : public BossPage {
  CLASS(GhostdomBossPanel, BossPage);
  GhostdomBossPanel() : BossPage(BossKind::ghostdom) {}

 private:
  BossMiddle& middle() const override { return *middle_; }
  void requestEachTime() override;
  View<GhostdomBossMiddleView> middle_{this, "Container_middle"};
};

class AncientBossPanel : public BossPage {
  CLASS(AncientBossPanel, BossPage);
  AncientBossPanel() : BossPage(BossKind::ancient) {}

 private:
  BossMiddle& middle() const override { return *middle_; }
  void requestEachTime() override;
  View<AncientBossMiddleView> middle_{this, "Container_middle"};
};

}  // namespace ModuleBoss
