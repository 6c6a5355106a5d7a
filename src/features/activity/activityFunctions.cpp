#include "features/activity/activityFunctions.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace GameData {

DESCRIBE(FestivalActivityFunction, EggHittingActivityFunction, FestivalActivityEntryFunction)

bool FestivalActivityFunction::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  NOT_YET();
  return false;
}

bool FestivalActivityFunction::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  NOT_YET();
  return false;
}

bool EggHittingActivityFunction::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  NOT_YET();
  return false;
}

bool EggHittingActivityFunction::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  NOT_YET();
  return false;
}

bool FestivalActivityEntryFunction::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  NOT_YET();
  return false;
}

}  // namespace GameData
