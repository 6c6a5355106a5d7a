/*
 * Ends a start that failed, with a box that leaves only quitting, and passes problems on to the
 * monitoring by number.
 */
#include "boot/startErrors.h"

#include "boot/Driver.h"
#include "core/log/DriverLogger.h"
#include "engine/Engine.h"
#include "loading/bootTexts.h"
#include "net/APMManager.h"

void askToQuit(StartBox& box, const std::string& message) {
  // The answer isn't looked at: either one quits.
  auto quit = [](bool) { eng::quit(); };
  box.Show(message, quit, bootText(7), "", false);
}

void failStart(const Error& error) {
  DriverLogger::Error("[Start][Fail],reason:" + error.describe());
  // A failure can come before this box exists; then the driver's own has to do.
  Ref<StartBox> box = ConfirmBox::Instance;
  if (!box) {
    box = Driver::Instance->confirmBox;
    box->UpdateSkin(box->skin.get());  // the loader may have been about to take it over
  }
  askToQuit(*box, withStorageFault(bootText(19), error.message()));
}

void reportStartError(int32_t code, const std::string& message) {
  // Run() takes no arguments, so both values must be set before it.
  APMManager::code = code;
  APMManager::code_msg = message;
  APMManager::Inst().Run();
}
