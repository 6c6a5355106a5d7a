/*
 * Shows a closed box for as long as its buff is to be shown, then opens it and closes the panel
 * 800 ms later. present() starts this run, and the timers lead on to CloseView() and
 * OnCloseView(). `buffId_` holds the buff in hand, which RemovebuffReq() asks the server to
 * remove.
 */
#include "ui/hud/alerts/FunctionBoxPanel.h"

#include "kernel/Method.h"
#include "net/entities/Entity.h"
#include "net/TessikWorld.h"
#include "tables/combat/buff_helper.h"

namespace ModuleMainUI {

DESCRIBE(FunctionBoxPanel)

void FunctionBoxPanel::OnCreate() {
  SCRIPTED(OnCreate);
  glow_->Stop();
  burst_->Stop();
}

void FunctionBoxPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  present(data);
  BasePanel::OnShow(data);
}

void FunctionBoxPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The same id again leaves the running timers alone. For another one the old buff is given up
  // first, since present() forgets its id.
  if (!data.is<int32_t>() || data.as<int32_t>() != buffId_) {
    RemovebuffReq();
    present(data);
  }
  BasePanel::SetData(data);
}

void FunctionBoxPanel::present(const Value& data) {
  buffId_.reset();
  // With the id already reset, closing from here sends no request.
  if (!data.is<int32_t>()) return ClosePanel();
  buffId_ = data.as<int32_t>();
  mask_->interactable(true);
  burst_->Stop();
  glow_->Play(true, true);
  SetBoxState(false);
  // Timers left from an earlier buff would otherwise close the new box too early.
  DelTimer();
  // A negative time counts as 0; cast to unsigned, -1 would become about 49 days.
  startTimer(uint32_t(std::max(GameData::buff_helper::GetBuffShowTime(*buffId_), 0)), 0, &FunctionBoxPanel::CloseView);
}

void FunctionBoxPanel::SetBoxState(bool isOpen) {
  SCRIPTED(SetBoxState, isOpen);
  opened_.show(isOpen);
  closed_.show(!isOpen);
  if (isOpen) burst_->Play(true, true);
}

void FunctionBoxPanel::CloseView() {
  SCRIPTED(CloseView);
  constexpr uint32_t kOpenMs = 800;
  SetBoxState(true);
  mask_->interactable(false);
  startTimer(kOpenMs, 0, &FunctionBoxPanel::OnCloseView);
}

void FunctionBoxPanel::OnCloseView() {
  SCRIPTED(OnCloseView);
  glow_->Stop();
  burst_->Stop();
  ClosePanel();
}

void FunctionBoxPanel::DelTimer() {
  SCRIPTED(DelTimer);
  stopTimer(&FunctionBoxPanel::CloseView);
  stopTimer(&FunctionBoxPanel::OnCloseView);
}

void FunctionBoxPanel::OnClose() {
  SCRIPTED(OnClose);
  // Must come before the reset, as the request needs the id.
  RemovebuffReq();
  buffId_.reset();
  BasePanel::OnClose();
}

void FunctionBoxPanel::RemovebuffReq() {
  SCRIPTED(RemovebuffReq);
  constexpr int32_t kRemove = 0;
  const auto player = TessikWorld::Player();
  if (player && buffId_) player->RpcCall("buff_action_req", {Value(kRemove), Value(*buffId_)});
}

}  // namespace ModuleMainUI
