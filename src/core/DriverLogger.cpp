/*
 * Supplies the driver's log as one shared object whose line ending carries the engine's real time
 * after a comma.
 */
#include "core/DriverLogger.h"

#include "engine/Engine.h"
#include "engine/time.h"

namespace GameLoader {

namespace {
class BootLog : public Utils::Log {
 public:
  BootLog() : Log("driver", "") {}

 private:
  std::string ending() const override { return "," + toTextG(eng::realTime()); }
};
}  // namespace

Utils::Log& DriverLogger::log() { return eng::single<BootLog>(); }

}  // namespace GameLoader
