#pragma once
#include "kernel/Type.h"

namespace eng {

// What bundles hold. Held by Ref; its kind is tested by `cast`. One that was destroyed reads as gone everywhere, also
// where a Ref still holds it.
class Asset : public Object {
  CLASS(Asset, Object);
  FIELD(0, std::string, name);
};

void destroy(Asset* asset);  // at the end of the frame
void destroyNow(Asset* asset);

}  // namespace eng
