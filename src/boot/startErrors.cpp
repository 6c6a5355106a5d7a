#include "boot/startErrors.h"

#include "boot/bootTexts.h"
#include "boot/Driver.h"
#include "core/DriverLogger.h"
#include "engine/Engine.h"
#include "net/APMManager.h"

void failStart(const Error& error) {
  DriverLogger::Error("[Start][Fail],reason:" + error.describe());
  Ref<StartBox> box = ConfirmBox::Instance;
  if (!box) {
    box = Driver::Instance->confirmBox;
    box->UpdateSkin(box->skin.get());  // the loader may have been about to take it over
  }
  box->Show(
      bootText(19), [](bool) { eng::quit(); }, bootText(7), "", false);
}

void reportStartError(int32_t code, const std::string& message) {
  APMManager::code = code;
  APMManager::code_msg = message;
  APMManager::Inst().Run();
}
