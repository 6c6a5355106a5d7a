/*
 * Keeps one bridge object for the program and answers its values from deviceFact.
 */
#include "engine/deviceBridge.h"

#include "engine/application.h"
#include "engine/Engine.h"

namespace eng {

DeviceBridge& deviceBridge() { return single<DeviceBridge>(); }
std::string DeviceBridge::value(const std::string& name) const { return deviceFact(name); }

}  // namespace eng
