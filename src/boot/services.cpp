/*
 * Hands everybody the same single set of services to fill or call.
 */
#include "boot/services.h"

#include "engine/Engine.h"

boot::Services& boot::services() { return eng::single<Services>(); }
