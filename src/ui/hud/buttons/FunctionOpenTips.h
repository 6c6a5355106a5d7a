#pragma once
#include "tables/system/functionTables.h"
#include "ui/kit/KDummyButton.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/KParticleExtend.h"

namespace ModuleMainUI {

// Names the next function that will open, and its level. The scripts bind its parts and wire its tap; a part that they
// leave out is passed over.
class FunctionOpenTips : public KContainer {
  CLASS(FunctionOpenTips, KContainer);
  STATIC_FIELD(std::string, ICON_PATH, "Fx/UI/Function/{0}.png");
  FIELD(0, Ref<GameData::function>, _function);
  FIELD(0, Handle<ArtisticNumberList>, _level);
  FIELD(0, Ref<KParticleExtend>, _particle);  // shows the function's picture
  FIELD(0, Handle<eng::Text>, _conditionTxt);
  FIELD(0, Handle<KDummyButton>, _btn);

  void OnDestroy() override;
  void SetInfo(const Ref<GameData::function>& function);
  void SetIcon();
  void OnClickBtn();
  void ShowTips();  // its red dot, as the scripts' preview of functions wants it

 private:
  Child<eng::Image> dot_{this, "Image_sharedtishi", kOptional};
  Loan<eng::Texture> picture_;
};

}  // namespace ModuleMainUI
