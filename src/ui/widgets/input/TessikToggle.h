#pragma once
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

// The look of a toggle's label while it is on and off; to be bound to its change.
class TessikToggle : public eng::Component {
  CLASS(TessikToggle, eng::Component);
  FIELD(0, Handle<eng::Text>, text);
  FIELD(0, Color, txtColorOn);
  FIELD(0, Color, txtColorOff);
  FIELD(0, int32_t, txtSizeOn);
  FIELD(0, int32_t, txtSizeOff);

  void OnToggle(eng::Toggle* toggle);
};
