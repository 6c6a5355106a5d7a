#include "items/BagManager.h"

#include "kernel/Method.h"

DESCRIBE(BagManager)
