/*
 * Small helpers shared by the steps of the update: they read or log the kind of network, and put
 * up boxes whose words come from the boot texts.
 */
#include "update/updateHelp.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "kernel/format.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "net/HttpUtils.h"
#include "platform/PlatformSdkMgr.h"

namespace update {

bool isOnMobileData() { return eng::reachability() == eng::Reachability::ReachableViaCarrierDataNetwork; }

void logNetwork() { LoggerHelper::Info(fmt("internetReachability:{0}", eng::reachability())); }

void openNetworkSettings(const Callback<void(bool)>& answer) {
  // Without a platform manager only the settings page is skipped; the box still comes up.
  if (PlatformSdkMgr::Instance) PlatformSdkMgr::Instance->SetNetwork();
  ConfirmBox::Instance->Show(bootText(13), answer, bootText(8), bootText(7), true);
}

void showFinalBox(const std::string& text) {
  ConfirmBox::Instance->Show(
      text, [](bool) { eng::quit(); }, bootText(7), "", false);
}

}  // namespace update
