#include "combat/buffs/StateManagerClient.h"

DESCRIBE(StateManagerClient)
