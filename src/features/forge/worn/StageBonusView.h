#pragma once
#include "features/forge/forgeRules.h"
#include "ui/kit/kit.h"

namespace ModuleForge {

// The bonus that all worn pieces earn together by a total: the step that is reached, with up to three attributes in the
// middle of their row, and the next one.
class StageBonusView : public KContainer {
  CLASS(StageBonusView, KContainer);
  void OnCreate() override;

 protected:
  struct Texts {
    int32_t reached, total, next, noNext;
  };
  void show(int32_t total, const ById<int32_t>& effectsByTotal, Texts texts);
  void Recalculize(int32_t num);

 private:
  static constexpr size_t kAttributes = 3;
  Child<eng::Text> attributes_[kAttributes]{
      {this, "Label_txtshuxing3"}, {this, "Label_txtshuxing2"}, {this, "Label_txtshuxing1"}};
  Child<eng::Text> reached_{this, "Label_txtbaoshizongdengji"};
  Child<eng::Text> total_{this, "Label_txtdangqiandengji"};
  Child<eng::Text> next_{this, "Label_txtxiayiji"};
  std::array<float, kAttributes> places_{};  // in the template
};

// By the levels of strengthening.
class StrenthenAttrInfoView : public StageBonusView {
  CLASS(StrenthenAttrInfoView, StageBonusView);
  void OnEnable() override { AddEventListener(); }
  void OnDisable() override { RemoveEventListener(); }
  void SetLevel(int32_t level);
  // For the scripts.
  void AddEventListener();
  void RemoveEventListener();
};

// By the levels of the inlaid gems.
class GemEffectView : public StageBonusView {
  CLASS(GemEffectView, StageBonusView);
  void OnEnable() override { Refresh(); }
  void Refresh();
  int32_t CountGemLevel() const;
};

}  // namespace ModuleForge
