#pragma once
#include "features/activity/Activity.h"
#include "features/functions/kinds.h"

namespace GameData {

// The entry of one festival activity, which opens and closes with it. That of the treasure dungeon is open in its
// windows, and offers to go in.
class FestivalActivityEntryFunction : public Function {
  KIND(FestivalActivityEntryFunction)
  void made() override;
  bool IsOpen(bool isTip) override;
  void DoActivity(bool isNotice) override;
  bool OnCheckNotice() override;
  void OnClickHandler() override;
  Ref<::Activity> Activity() const;  // none when there is no such activity; each login makes them anew

 private:
  uint64_t knownTo_ = 0;  // the character whose rewards have decided about the effect
};

}  // namespace GameData
