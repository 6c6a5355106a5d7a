#pragma once
#include "engine/Component.h"

// What files and game need of LoaderDriver, which stands above them.
class Loader : public eng::Component {
  CLASS(Loader, eng::Component);
  STATIC_FIELD(float, realTimeSinceStartUp);  // seconds, as of this frame
  STATIC_FIELD(std::string, ip);              // a development host that serves the files of the client
  STATIC_FIELD(bool, isPostLog);              // this is the first start after the installation
};
