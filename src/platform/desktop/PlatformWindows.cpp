/*
 * Polls the docking service on update, records whether the window is active, and ends the game by
 * one of two routes. OnConfirm closes the file system, the connection and the log itself before it
 * quits; DelayedQuit leaves them alone and quits after a short wait. Both set allowQuitting before
 * they call quit, and OnCancel clears it.
 */
#include "platform/desktop/PlatformWindows.h"

#include "core/log/LoggerHelper.h"
#include "login/WebLoginInfoManager.h"
#include "net/ServerProxy.h"
#include "platform/desktop/MainDockingService.h"
#include "storage/packed/TessikFileSystem.h"

DESCRIBE(PlatformWindows)

void PlatformWindows::made() { SCRIPTED_MADE(); }

void PlatformWindows::update() {
  if (flag == 0 && eng::engine().options.platform == "windows") GameMain::GlobalManager::DockingService::UpdateMes();
}

// Kept as text: "2" while paused, "1" once resumed.
void PlatformWindows::pause(bool paused) { WebLoginInfoManager::GetInstance()->cuuOnlineFlag = paused ? "2" : "1"; }

void PlatformWindows::OnConfirm() {
  SCRIPTED(OnConfirm);
  TessikFileSystem::Instance()->Close();
  ServerProxy::Instance()->Disconnect();
  ServerProxy::Instance()->Release();
  LoggerHelper::Release();
  allowQuitting = true;
  eng::quit();
}

void PlatformWindows::OnCancel() {
  SCRIPTED(OnCancel);
  allowQuitting = false;
}

void PlatformWindows::DelayedQuit() {
  SCRIPTED(DelayedQuit);
  run(quitSoon());
}

eng::Routine PlatformWindows::quitSoon() {
  // OnCancel during these 0.2 seconds does not stop the quit, since the flag is set afterwards.
  co_await eng::seconds(0.2);
  allowQuitting = true;
  eng::quit();
}

void PlatformWindows::DestroyHelperObject() {
  SCRIPTED(DestroyHelperObject);
  GameMain::GlobalManager::DockingService::DestroyDockingSocket();
  eng::destroy(&node());
}
