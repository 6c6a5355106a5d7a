#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The scripts' way to the notice that goes with an answer: that of its error, or else that of its action.
class ActionRespManager : public Object, public Singleton<ActionRespManager> {
  CLASS(ActionRespManager, Object);
  STATIC_FIELD(bool, showDefault, true);
  void parse_action(int32_t actionId, int32_t errorId, const Value& param);
  void DoErrorLogic(int32_t actionId, int32_t errorId, const Value& param);
  void DoNoErrorLogic(int32_t actionId, int32_t errorId, const Value& param);
  void system_info(int32_t id, const Value& param);
  std::string get_system_info_str(int32_t id, const Value& param) const;
  bool per_check(int32_t id, const std::string& content) const;
  void Dialog(const std::string& content);

  // The scripts supply these.
  void special_handler(int32_t id, const std::string& content, const Value& param);
  void system_chat(const std::string& content, int32_t channel);
  void common_chat(const std::string& content);
  void MsgBtn(int32_t id, const std::string& content);
  void BtnToDialog(int32_t id, const std::string& content);
  void FloatText(const std::string& text);
  void FloatTips(const std::string& content);
  void FloatSuccessTips(const std::string& content);
  void CountDownMessage(int32_t id, const std::string& content);
  void SpotLight(const std::string& content, int32_t priority);
};
