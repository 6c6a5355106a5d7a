#pragma once
#include "items/kinds/commonItems.h"
#include "ui/widgets/growing/LevellingRun.h"
#include "ui/widgets/growing/MaterialIcon.h"
#include "ui/widgets/slots.h"

// The materials that can feed something, of which one is chosen. It is a member of its view, beside the LevellingRun that
// they are for, on the children "Container_wupin0" and so on:
//   FeedingMaterials materials_{growth_, "Container_wupin", 3, &WingView::OnClickMaterialIcon};
//   void WingView::OnClickMaterialIcon(int32_t slot) { materials_.tap(slot, run_); }
//   materials_.show(wing->NormalMaterialList);
//   run_.tap(materials_.chosen());
class FeedingMaterials {
 public:
  using Materials = Ref<List<Ref<ItemData>>>;
  template<class F> FeedingMaterials(ChildOrigin from, const std::string& path, int32_t count, F onTap) {
    addSlots(icons_, from, path, count, onTap);
  }
  void show(const Materials& materials);  // slots that are left over hide
  void chooseHeld();                      // the first one that he has, else the first
  void keepHeld();                        // the same, unless he still has the chosen one, or asks where it comes from
  void onBack() { isLookedUp_ = false; }  // he comes from another page or panel: he has asked where it comes from
  void forget() { choose(-1); }
  void tap(int32_t slot, LevellingRun& run);  // chooses it; a tap on the chosen one shows its tooltip
  LevellingRun::Material chosen() const;

 private:
  void choose(int32_t slot);
  std::deque<View<MaterialIcon>> icons_;
  Materials materials_;
  int32_t slot_ = -1;        // none
  bool isLookedUp_ = false;  // he has chosen one that he lacks: the next tap shows its tooltip
};
