/*
 * Describes the singleton type and defines Reset, its one method here.
 */
#include "features/sound/SoundPool.h"

#include "kernel/notYet.h"

DESCRIBE(SoundPool)
void SoundPool::Reset() { NOT_YET(); }
