#include "features/activity/Activity.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(Activity)

bool Activity::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  NOT_YET();
  return false;
}

bool Activity::IsShow() {
  SCRIPTED(IsShow);
  NOT_YET();
  return false;
}

Date Activity::EndTimeStamp() {
  GETTER(EndTimeStamp);
  NOT_YET();
  return Date::largest();
}

}  // namespace Modules::Data
