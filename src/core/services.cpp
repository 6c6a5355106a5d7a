#include "core/services.h"

#include "engine/Engine.h"

core::Services& core::services() { return eng::single<Services>(); }
