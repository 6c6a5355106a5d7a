/*
 * The base class does the work of showing a boss, and the subclasses hand it the BossKind to look
 * ids up in. goText and OnClickGo are the virtual steps where a kind can differ. SetBossId has to
 * be called again after the page was disabled, for OnDisable drops the id.
 */
#pragma once
#include "features/boss/BossKind.h"
#include "ui/kit/kit.h"
#include "ui/models/ModelComponent.h"

// The other page of a boss hall: the chosen boss as a model, with up to six of its attributes, and the way to it.
namespace ModuleBoss {

class BossInfoBase : public KContainer {
  CLASS(BossInfoBase, KContainer);
  // Has to match the labels listed in lines_.
  CONSTANT(int32_t, MAX_ATTR_NUM, 6);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { _bossId = 0; }
  void SetBossId(int32_t bossId);
  void OnClearUIModel();
  virtual void OnClickGo();

 protected:
  explicit BossInfoBase(const BossKind& kind = BossKind::world) : kind_(kind) {}
  virtual std::string goText() const;

  // A reference, so the kind handed in must outlive the view.
  const BossKind& kind_;
  // 0 means no boss.
  int32_t _bossId = 0;
  View<ModelComponent> model_{this, "Container_modle"};

 private:
  void showAttributes();
  // Declared before heading_ and lines_, which take it as their parent: members are built in order
  // of declaration.
  Child<eng::Node> panel_{this, "Container_info"};  // drawn above the model
  Caption heading_{panel_, "Label_txtBOSSshuxing", 17770};
  Child<eng::Text> lines_[MAX_ATTR_NUM]{{panel_, "Label_txtshuxing0"}, {panel_, "Label_txtshuxing1"},
                                        {panel_, "Label_txtshuxing2"}, {panel_, "Label_txtshuxing3"},
                                        {panel_, "Label_txtshuxing4"}, {panel_, "Label_txtshuxing5"}};
  // Goes through the virtual OnClickGo, so an override in a subclass gets the tap.
  Child<KButton> go_{this, "Button_lijiqianwang", [this] { OnClickGo(); }};
};

class BossInfoView : public BossInfoBase {
  CLASS(BossInfoView, BossInfoBase);
};

class BossFamilyInfoView : public BossInfoBase {
  CLASS(BossFamilyInfoView, BossInfoBase);
  BossFamilyInfoView() : BossInfoBase(BossKind::home) {}

 protected:
  std::string goText() const override;
};

class GhostdomBossInfoView : public BossInfoBase {
  CLASS(GhostdomBossInfoView, BossInfoBase);
  GhostdomBossInfoView() : BossInfoBase(BossKind::ghostdom) {}
};

class AncientBossInfoView : public BossInfoBase {
  CLASS(AncientBossInfoView, BossInfoBase);
  AncientBossInfoView() : BossInfoBase(BossKind::ancient) {}
};

class PersionalBossInfoView : public BossInfoBase {
  CLASS(PersionalBossInfoView, BossInfoBase);
  PersionalBossInfoView() : BossInfoBase(BossKind::personal) {}
  void OnDisable() override;
  void OnClickGo() override;
};

}  // namespace ModuleBoss
