/*
 * Two entries of the function system hand over to each other by one number, the player's
 * first-charge status. Until that status is taken the first entry may be open; once it is, the
 * first closes and the general entry opens. Both read it through one helper, which answers 0
 * before player data exists.
 */
#include "core/Global.h"
#include "features/functions/kinds.h"
#include "features/topUp/ChargeActivityData.h"
#include "features/topUp/ChargeActivityManager.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

// The first top-up, and the entry that takes its place.
namespace GameData {

static int32_t firstChargeStatus() { return hasPlayerData() ? ofPlayer<ChargeActivityData>()->FirstChargeStatus() : 0; }

class FirstChargeFunction : public Function {
  KIND(FirstChargeFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    return Function::IsOpen(isTip) && hasPlayerData() && firstChargeStatus() != Modules::Data::kFirstChargeTaken;
  }
  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return firstChargeStatus() == Modules::Data::kFirstChargeWaits;
  }
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    return ChargeActivityManager::Instance()->CheckCanShowFirstChargeParticle();
  }
};

class ChargeEntryFunction : public Function {
  KIND(ChargeEntryFunction)
  bool IsOpen(bool isTip) override {
    SCRIPTED(IsOpen, isTip);
    // With Global::isDevado set this entry is open whatever the status, so it can stand beside the
    // first one.
    return Global::isDevado || firstChargeStatus() == Modules::Data::kFirstChargeTaken;
  }
};

}  // namespace GameData
FUNCTION(FirstChargeFunction, FirstCharge)
FUNCTION(ChargeEntryFunction, ChargeEntry)
