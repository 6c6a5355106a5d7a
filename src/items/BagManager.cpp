#include "items/BagManager.h"

#include "kernel/Method.h"

DESCRIBE(BagManager)
OPEN_STATIC(BagManager, Instance, &BagManager::Instance);
