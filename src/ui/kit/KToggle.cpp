/*
 * Keeps the children of a toggle in step with its state. A change by code reaches ToggleCheckmark
 * through `changed`, while a click also passes through pointerClick, which plays the sound and
 * raises onValueChanged, the event that a KToggleGroup listens to.
 */
#include "ui/kit/KToggle.h"

#include "engine/ui/Text.h"
#include "ui/kit/KToggleGroup.h"

DESCRIBE(KToggle)

// Some templates name the label of the chosen state otherwise.
static constexpr const char* kToggleLabels[] = {"image/label", "checkmark/label", "checkmark/txtxiangqian"};

void KToggle::made() { changed.add(bind(this, &KToggle::onChanged)); }

void KToggle::wake() {
  Toggle::wake();
  Initialize();
  if (!node().grown || group() || !node().parent()) return;
  if (auto tabs = node().parent()->get<KToggleGroup>()) tabs->adopt(*this);  // it may have grown after its group
}

void KToggle::Initialize() {
  // The engine's own transition is switched off, as the state is shown by children that appear and
  // vanish.
  transition(Transition::None);
  ToggleCheckmark();
}

void KToggle::showChild(std::string_view path, bool visible) {
  if (eng::Node* child = node().find(path)) child->active(visible);
}

void KToggle::ToggleCheckmark() {
  showChild(CHILD_CHECKMARK, on());
  showChild(CHILD_BACK, !on());
  if (imageIsBack) showChild("image/label", !on());
}

void KToggle::pointerClick(eng::PointerEvent& event) {
  Toggle::pointerClick(event);
  ToggleCheckmark();
  if (on() && EnableAudio) KComponentAudioCollective::PlayClickAudio(node());
  onValueChanged.Invoke(this, on());
}

void KToggle::SetLabel(const std::string& content) {
  for (const char* path : kToggleLabels)
    if (const eng::Node* label = node().find(path); label && label->get<eng::Text>())
      label->get<eng::Text>()->text(content);
}

void KToggle::SetLabelPositionOffset(float x, float y, float z) {
  // Labels move by the difference from the last offset, so asking twice for (5, 0, 0) moves them
  // by 5 and then by 0.
  const Vec3 offset(x, y, z), way = offset - labelOffset_;
  labelOffset_ = offset;
  for (const char* path : kToggleLabels)
    if (eng::Node* label = node().find(path)) label->localPos(label->localPos() + way);
}

void KToggle::SetGreenPoint(bool isShowRed) {
  showChild("image/Spotlight", isShowRed);
  showChild("checkmark/Spotlight", isShowRed);
}
