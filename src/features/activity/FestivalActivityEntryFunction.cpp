/*
 * Answers whether the entry of one activity is open, after SCRIPTED has had the question and
 * isTip.
 */
#include "features/activity/FestivalActivityEntryFunction.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace GameData {

DESCRIBE(FestivalActivityEntryFunction)

bool FestivalActivityEntryFunction::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  NOT_YET();
  return false;
}

}  // namespace GameData
