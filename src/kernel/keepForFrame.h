#pragma once
#include "kernel/Ref.h"

// Scripts may let go what the client still works with, such as the list that it walks: such an object lasts until the
// frame ends. Main thread only.
void keepForFrame(Ref<Object> object);
void releaseKept();  // for who runs the frame
