#include "features/mainui/GMManager.h"

DESCRIBE(GMManager)
