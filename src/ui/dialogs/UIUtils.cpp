/*
 * Static helpers that adjust names, images and widgets for display. The two setters for bars and
 * sliders only look up the image inside the widget and hand it to SetImageUVScaleDir, where its
 * type decides. CheckTodayAgain passes the question and its action on to askUnlessSilent.
 */
#include "ui/dialogs/UIUtils.h"

#include "common/nodes/rectangleOf.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/KSlider.h"

DESCRIBE(UIUtils)

static eng::Image* imageAt(const eng::Component& widget, std::string_view path) {
  // Null both when the path leads nowhere and when the node there has no image.
  const eng::Node* child = widget.node().find(path);
  return child ? child->get<eng::Image>() : nullptr;
}

Text UIUtils::AdjustName(const Text& name) {
  SCRIPTED_STATIC(UIUtils, AdjustName, name);
  constexpr int32_t kHiddenName = 334001;
  if (name.isEmpty()) return name;
  // "Ann^12" becomes "Ann". Without a "^" find returns npos, and substr then keeps the whole name.
  auto shown = name.view().substr(0, name.view().find('^'));
  // Compared after the cut, so the mysterious name is also recognised with something behind its
  // "^".
  if (shown == GameData::global_params_helper::GetMysteriousName()) return ExtensionUtil::ToLanguageNew(kHiddenName);
  return shown;
}

void UIUtils::SetImageUVScaleDir(Handle<eng::Image> image, UVScaleDirection direction) {
  SCRIPTED_STATIC(UIUtils, SetImageUVScaleDir, image, direction);
  if (auto scaled = cast<UVScaleImage>(image.get())) scaled->Direction(direction);
}

void UIUtils::SetProgressBarScaleDir(KProgressBar* bar, UVScaleDirection direction) {
  SCRIPTED_STATIC(UIUtils, SetProgressBarScaleDir, bar, direction);
  SetImageUVScaleDir(imageAt(*bar, "bar"), direction);
}

void UIUtils::SetSliderScaleDir(KSlider* slider, UVScaleDirection direction) {
  SCRIPTED_STATIC(UIUtils, SetSliderScaleDir, slider, direction);
  eng::Image* fill = imageAt(*slider, "fillArea/fillHolder/fill");
  if (!fill) LoggerHelper::Error("Can not find fill image in slider !! The path should be : fillArea/fill");
  SetImageUVScaleDir(fill, direction);
}

void UIUtils::SetWidgetParentWithOriginalPos(eng::Node* widget, eng::Node* parent, eng::Camera* camera) {
  SCRIPTED_STATIC(UIUtils, SetWidgetParentWithOriginalPos, widget, parent, camera);
  eng::Rectangle& rect = rectangleOf(*widget);
  // Must be measured before the new parent is set, since the widget's position can change with it.
  // If the point can't be converted, the widget goes to (0, 0).
  const Vec2 spot = rectangleOf(*parent).fromScreen(camera->toScreen(widget->pos()).xy(), camera).value_or(Vec2());
  widget->parent(parent);
  widget->localScale(Vec3::one);
  widget->localPos({});
  // Comes last, because resetting the local position would overwrite it.
  rect.at(spot);
}

void UIUtils::CheckTodayAgain(int32_t slot, const std::string& content, const Callback<void()>& onConfirm) {
  SCRIPTED_STATIC(UIUtils, CheckTodayAgain, slot, content, onConfirm);
  constexpr int32_t kTitle = 61, kConfirm = 10, kCancel = 11;
  askUnlessSilent({slot}, {.title = kTitle, .text = content, .sure = kConfirm, .onSure = onConfirm, .cancel = kCancel},
                  TickCounts::WhenAnswered);
}
