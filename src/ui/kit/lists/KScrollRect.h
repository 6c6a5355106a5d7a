#pragma once
#include "engine/ui/PointerEvent.h"
#include "engine/ui/ScrollArea.h"
#include "ui/kit/KComponentEvent.h"

// The window of a scroll view. Some devices make a short drag of every tap: there it reports such a drag as a click.
class KScrollRect : public eng::ScrollArea {
  CLASS(KScrollRect, eng::ScrollArea);
  STATIC_FIELD(bool, IsNeedDragFix);  // on every device
  KComponentEvent<eng::PointerEvent*, KScrollRect*> onBeginDrag, onDrag, onEndDrag, onClick;
  static bool CheckIsSamsungPhone();

  void beginDrag(eng::PointerEvent& event) override;
  void drag(eng::PointerEvent& event) override;
  void endDrag(eng::PointerEvent& event) override;
};
