/*
 * Watches the player's fight force and opens a panel when it rises. AddFightForceChangedTip
 * compares the new force with the last one and drops the rise, adds it to a sum or queues it;
 * ShowFightForceTip takes one rise from the queue and shows it or adds it to a delayed total.
 * Timers end the silence, tell the sum after automatic strengthening and tell the total after a
 * vow's effect. For the sum and the total, a timer id of 0 means that none is running.
 */
#include "features/character/FightForceTipManager.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/HolylightVowEvent.h"
#include "kernel/Method.h"
#include "net/entities/EntityPropertyManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/fightForce.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(FightForceTipManager)

void FightForceTipManager::made() {
  SetDelayShowTip();
  // Read before the listener is added, so that the first change is measured from the force he
  // already has.
  _lastFightForce64 = playersFightForce();
  const auto onChange = bind(this, &FightForceTipManager::AddFightForceChangedTip);
  EntityPropertyManager::Instance()->AddEventListener(&*PlayerAvatar::Player(), "fight_force", onChange);
  EventDispatcher::AddEventListener(HolylightVowEvent::HOLYLIGHT_VOW_EFFECT_START,
                                    bind(this, &FightForceTipManager::OnHolylightVowEffectStart));
  EventDispatcher::AddEventListener(HolylightVowEvent::HOLYLIGHT_VOW_EFFECT_END,
                                    bind(this, &FightForceTipManager::OnHolylightVowEffectEnd));
}

FightForceTipManager::~FightForceTipManager() {
  // The timers call back into this object, so they must not outlive it.
  TimerHeap::DelTimer(delayShowTipTimerId);
  TimerHeap::DelTimer(silenceTimer_);
  TimerHeap::DelTimer(sumTimer_);
}

void FightForceTipManager::SetDelayShowTip() {
  SCRIPTED(SetDelayShowTip);
  constexpr uint32_t kSilenceMs = 5000;
  inLoginCd = true;
  // A second call starts the silence afresh; the older timer would end it too early.
  TimerHeap::DelTimer(silenceTimer_);
  silenceTimer_ = TimerHeap::AddTimer(kSilenceMs, 0, bind(this, &FightForceTipManager::speakAgain));
}

void FightForceTipManager::AddFightForceChangedTip() {
  SCRIPTED(AddFightForceChangedTip);
  // The last force moves on before any return, so falls and untold rises count as well: 1000, 900,
  // 950 ends in a rise of 50, not in silence.
  const uint64_t now = playersFightForce(), before = std::exchange(_lastFightForce64, now);
  if (before == 0) return SetDelayShowTip();
  if (now <= before || inLoginCd || GameOfTheSeasonManager::IsInSyncSeasonOutForce()) return;
  const auto rise = int64_t(std::min<uint64_t>(now - before, INT32_MAX));
  // As long as the sum's timer runs, rises still join the sum, even if the strengthening has just
  // ended, and all are told at once.
  if (IsInAutoStrengthen || sumTimer_ != 0) {
    addedSum = int32_t(std::min<int64_t>(addedSum + rise, INT32_MAX));
    if (sumTimer_ == 0) sumTimer_ = TimerHeap::AddTimer(500, 500, bind(this, &FightForceTipManager::tellSum));
    return;
  }
  fightForceQueue.push_back(rise);
  ShowFightForceTip();
}

void FightForceTipManager::AddFightForceChangedTipWithAddedForce(int32_t addedForce) {
  SCRIPTED(AddFightForceChangedTipWithAddedForce, addedForce);
  fightForceQueue.push_back(addedForce);
  ShowFightForceTip();
}

// Scripts may have told it, and emptied it, as soon as the strengthening has ended.
void FightForceTipManager::tellSum() {
  if (IsInAutoStrengthen) return;
  TimerHeap::DelTimer(std::exchange(sumTimer_, 0));
  if (const int32_t sum = std::exchange(addedSum, 0)) AddFightForceChangedTipWithAddedForce(sum);
}

void FightForceTipManager::ShowFightForceTip() {
  SCRIPTED(ShowFightForceTip);
  if (fightForceQueue.empty()) return;
  const int64_t rise = fightForceQueue.front();
  fightForceQueue.pop_front();
  if (!needToDelayShow) return show(rise);
  // The first delayed rise replaces the total of the last time and later ones are added: 200 and
  // 300 during one effect are told as 500.
  totalChangeValue = delayShowTipTimerId != 0 ? totalChangeValue + rise : rise;
  if (delayShowTipTimerId == 0)
    delayShowTipTimerId = TimerHeap::AddTimer(0, 500, bind(this, &FightForceTipManager::tellDelayed));
}

void FightForceTipManager::tellDelayed() {
  // The timer comes back every half second until the effect is over; only then is it removed and
  // the total shown.
  if (needToDelayShow) return;
  TimerHeap::DelTimer(std::exchange(delayShowTipTimerId, 0));
  show(totalChangeValue);
}

void FightForceTipManager::show(int64_t rise) const {
  UIManager::Instance()->ShowPanel(PanelName::FightForceTip, int32_t(std::min<int64_t>(rise, INT32_MAX)));
}

void FightForceTipManager::OnHolylightVowEffectStart() {
  SCRIPTED(OnHolylightVowEffectStart);
  needToDelayShow = true;
}

void FightForceTipManager::OnHolylightVowEffectEnd() {
  SCRIPTED(OnHolylightVowEffectEnd);
  needToDelayShow = false;
}

}  // namespace Modules::Data
