/*
 * Draws one row of the tower list from its record, switching each picture on or off again because
 * the row may have shown another kind before.
 */
#include "features/dungeon/tower/ChallengeTowerItem.h"

#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleCopy {

DESCRIBE(ChallengeTowerItem)

void ChallengeTowerItem::OnCreate() {
  number_->Init("Container_shuzi", "Image_shuzi");
  // Remembered before the first shift, so that later shifts start from here and do not add up.
  numberPlace_ = number_.node().localPos();
}

void ChallengeTowerItem::Refresh() {
  const auto row = record();
  const bool isFloor = row && row->id != kLowerBase && row->id != kUpperBase;
  const int32_t cleared = ofPlayer<CopyData>()->zodiVezuzurUvaziLevel;
  lowerBase_.show(row && row->id == kLowerBase);
  upperBase_.show(row && row->id == kUpperBase);
  floor_.show(isFloor);
  plate_.show(isFloor);
  // With 7 cleared, floor 8 is open and floor 9 is locked.
  lock_.show(isFloor && row->id - 1 > cleared);
  if (isFloor) showNumber(row->id);
}

void ChallengeTowerItem::Show() { SCRIPTED(Show); }
void ChallengeTowerItem::Hide() { SCRIPTED(Hide); }
void ChallengeTowerItem::Dispose() { SCRIPTED(Dispose); }

void ChallengeTowerItem::showNumber(int32_t floor) {
  // Floor 7 moves by 22, floor 42 by 8, and floor 100 stays.
  const float centringShift = floor < 10 ? 22 : floor < 100 ? 8 : 0;
  number_->Refresh(floor);
  number_.node().localPos(numberPlace_ + Vec3(centringShift, 0, 0));
}

}  // namespace ModuleCopy
