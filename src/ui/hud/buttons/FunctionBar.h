#pragma once
#include "ui/hud/buttons/FunctionButton.h"

namespace ModuleMainUI {

// What the four bars of feature buttons share: their functions, and their half of the show for a function that has
// just opened. The panel of that show hands over its icon; the bar makes room, flies the icon into the slot, and tells
// that it has landed.
class FunctionBar : public KContainer {
  CLASS(FunctionBar, KContainer);
  FIELD(0, FunctionRows, _functionList, make<List<FunctionRow>>());  // by their column `sequence`

  void OnDisable() override { StopTween(); }
  int32_t GetIndex(const FunctionRow& function) const;  // where it stands, or would stand
  void OnFinish(eng::Tween* tween);
  virtual void StopTween();  // cuts the show short, and closes its panel
  static void announceLanding();

 protected:
  int32_t functionCount() const { return int32_t(_functionList->size()); }
  bool hasNoticeAmong(int32_t first, int32_t end) const;
  // `parent` is the root of `function`, and the one that has a button.
  bool needsNewButton(const FunctionRow& function, const FunctionRow& parent) const;
  void slide(FunctionButton& button, Vec3 to);  // a hidden one stays
  void fly(eng::Node& icon, Vec3 slot);         // the slot's place in the bar
  void stopShow();

 private:
  std::vector<Ref<eng::Tween>> show_;
};

}  // namespace ModuleMainUI
