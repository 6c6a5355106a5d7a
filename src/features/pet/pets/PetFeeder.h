#pragma once
#include "features/pet/PetData.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/FeedingMaterials.h"
#include "ui/widgets/growing/GrowthBar.h"

namespace ModulePet {

// Feeds a pet, a ride or a shape: its bar, its two materials, and the button that starts and stops the run. It is a
// member of its view:
//   PetFeeder feeder_{this, "Container_shengjixinxi", "Container_chibangjingyan/ProgressBar_jingyan",
//                     bind(this, &PetInfoView::send)};
// The view tells it each answer to a feeding, and each refusal.
class PetFeeder {
 public:
  using Send = Callback<void(int32_t itemId, int64_t pieces)>;
  PetFeeder(KContainer* view, const std::string& path, std::string_view bar, const Send& send);
  void show(const Ref<PetBaseData>& pet);  // another one ends the run
  void refresh();                          // after a change in the bag
  void onAnswer();
  void onNews() { run_.onNews(); }
  void onRefused() { run_.onRefused(); }
  void onBack();  // he comes back to the view, also from another panel
  void stop() { run_.stop(); }
  const DotButton& button() const { return button_; }

 private:
  void onButton();
  LevellingRun::Step use(int32_t itemId, int64_t pieces);
  LevellingRun::Material chosen() const;
  void showExp();
  void showRun(LevellingRun::State state);

  Child<eng::Node> block_;
  GrowthBar bar_;
  DotButton button_;
  Child<eng::Text> label_;
  LevellingRun run_;
  FeedingMaterials materials_;
  Ref<PetBaseData> pet_;  // none yet
};

}  // namespace ModulePet
