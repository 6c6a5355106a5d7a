#include "features/marriage/MarryData.h"

#include "kernel/notYet.h"

DESCRIBE(MarryData)

void MarryData::UpdateWhenFereInfoChanged() { NOT_YET(); }
