/*
 * Copies the parts of events one by one with their copy constructors, so plain values and strings
 * become the copy's own, while whatever a Ref points to stays common to both.
 */
#include "actor/data/eventParts.h"

#include "kernel/Method.h"

DESCRIBE(ACTHitSound, ACTBeHitSound, ACTWeaponState, ACTTracer, ACTBullet, ACTLaser, ACTChain)

Ref<ACTHitSound> ACTHitSound::Clone() const {
  SCRIPTED(Clone);
  return make<ACTHitSound>(*this);
}

Ref<ACTBeHitSound> ACTBeHitSound::Clone() const {
  SCRIPTED(Clone);
  return make<ACTBeHitSound>(*this);
}

Ref<ACTWeaponState> ACTWeaponState::Clone() const {
  SCRIPTED(Clone);
  return make<ACTWeaponState>(*this);
}

Ref<ACTTracer> ACTTracer::Clone() const {
  SCRIPTED(Clone);
  return make<ACTTracer>(*this);
}

Ref<ACTBullet> ACTBullet::Clone() const {
  SCRIPTED(Clone);
  return make<ACTBullet>(*this);
}

Ref<ACTLaser> ACTLaser::Clone() const {
  SCRIPTED(Clone);
  return make<ACTLaser>(*this);
}

// The copy has the same StartPositionReal and EndPositionReal objects, so writing into them
// changes both chains.
Ref<ACTChain> ACTChain::Clone() const {
  SCRIPTED(Clone);
  return make<ACTChain>(*this);
}
