#pragma once
#include "engine/ui/Tween.h"
#include "tables/system/functionTables.h"
#include "ui/hud/buttons/ButtonEffect.h"
#include "ui/kit/KButton.h"
#include "ui/panels/GuideFinger.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleMainUI {

using FunctionRow = Ref<GameData::function>;
using FunctionRows = Ref<List<FunctionRow>>;

// Opens the panel of a function, or of its first open tab. A missing row opens nothing.
void openFunction(const FunctionRow& function);
std::string captionOf(const FunctionRow& function);  // empty for one without a name

// What all buttons of features share: the icon and name of their function, its red dot, its entry effect, the guide's
// finger, and the slides by which a bar shows and hides them.
class FunctionButton : public KContainer {
  CLASS(FunctionButton, KContainer);
  TEXT_CONSTANT(FX_PATH, "fx/ui/fx_ui_gongneng_rukou");
  FIELD(0, FunctionRow, func);  // none until a bar gives it one

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

  void TweenShow(Vec3 pos, bool isTween);
  void TweenHide(Vec3 pos, bool isTween);
  void OnTweenEnd(eng::Tween* tween);

  // A function announces its changes only while it is marked, and has one mark for all who listen: a button that lets
  // go of it clears that of its neighbour, too. So a bar has its shown buttons add themselves again after each layout.
  void AddFunctionListener();
  void RemoveFunctionListener();

  virtual void RefreshNotice();
  void OnRefreshNotice(int32_t functionId);

  virtual bool ParticleVisible() const;
  void RefreshParticleVisible(int32_t functionId);
  void LoadParticle();

  void OnCheckShowGuide(int32_t funcId);
  void CheckShowGuide(int32_t funcId);
  void ShowGuideFx();
  void HideGuideFx();

  void ResetTargetGraphic(eng::Node* obj);
  bool shows(int32_t functionId) const { return func && func->id() == functionId; }

 protected:
  // The paths of its parts.
  FunctionButton(std::string_view button, std::string_view icon, std::string_view dot);
  virtual void onTap() = 0;
  virtual void placeEntryEffect(eng::Node& effect) = 0;
  void takeFunction(const FunctionRow& function);
  void showIcon(int32_t iconId);
  void endGuide();  // he has tapped this button
  // At which function the finger points, on whatever button it stands; 0: at none.
  static int32_t& guidedFunction();

  Child<KButton> button_;
  Child<eng::Image> dot_;

 private:
  void stopSliding();

  View<IconContainer> icon_;
  Child<eng::Text> name_{this, "Label_txtName", kOptional};  // for icons that don't carry the name themselves
  ButtonEffect entryEffect_;
  GuideFinger finger_{GuideFinger::kSecond};
  int32_t iconId_ = 0;
};

}  // namespace ModuleMainUI
