/*
 * Passes each drag step to ScrollArea first and to the listeners after it, so they see the area
 * already updated. At the end of a drag it may also raise onClick, after onEndDrag.
 */
#include "ui/kit/lists/KScrollRect.h"

#include "engine/Engine.h"
#include "engine/system/application.h"
#include "kernel/text.h"

DESCRIBE(KScrollRect)

bool KScrollRect::CheckIsSamsungPhone() {
  const std::string model = eng::deviceFact("model");
  return contains(model, "samsung") || contains(model, "LGE") || eng::engine().options.platform == "windowsEditor";
}

void KScrollRect::beginDrag(eng::PointerEvent& event) {
  ScrollArea::beginDrag(event);
  onBeginDrag.Invoke(&event, this);
}

void KScrollRect::drag(eng::PointerEvent& event) {
  ScrollArea::drag(event);
  onDrag.Invoke(&event, this);
}

void KScrollRect::endDrag(eng::PointerEvent& event) {
  ScrollArea::endDrag(event);
  onEndDrag.Invoke(&event, this);
  // Measured from press to release, not along the path: a drag that returns to its start counts as
  // a slip too.
  const bool isSlip = event.pressed && event.position.distance(event.pressPosition) < eng::PointerEvent::kSlip;
  if (isSlip && (IsNeedDragFix || CheckIsSamsungPhone())) onClick.Invoke(&event, this);
}
