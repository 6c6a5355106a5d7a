/*
 * Hands out the one shared Services object, made through eng::single.
 */
#include "storage/services.h"

#include "engine/Engine.h"

namespace storage {

Services& services() { return eng::single<Services>(); }

}  // namespace storage
