/*
 * Gives the network and the parts that fill it in the same Services object.
 */
#include "net/services.h"

#include "engine/Engine.h"

net::Services& net::services() { return eng::single<Services>(); }
