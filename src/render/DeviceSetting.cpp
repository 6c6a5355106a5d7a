/*
 * Holds the DESCRIBE entry of DeviceSetting, whose quality value is static.
 */
#include "render/DeviceSetting.h"

DESCRIBE(DeviceSetting)
