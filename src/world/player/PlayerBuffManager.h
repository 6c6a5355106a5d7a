#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Hands what the server says about buffs to the creature that it is about, and tells the player of his own.
class PlayerBuffManager : public Object, public Singleton<PlayerBuffManager> {
  CLASS(PlayerBuffManager, Object);
  static PlayerBuffManager* GetInstance() { return Instance(); }
  // How a buff announces itself, by its need_show.
  CONSTANT(int32_t, SHOW_MESSAGE_BOX, 2);
  CONSTANT(int32_t, SHOW_FLOAT_TIP, 3);

  void BuffResp(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove, uint32_t lastTime, uint32_t castId);  // 1 adds
  void BuffClientResp(uint32_t entityId, const Bytes& bytes);  // all of the player's
  void BuffUpdateResp(int32_t buffId, int32_t duration);
  void OnBuffHpChangeResp(uint32_t buffId, int64_t hp);

 private:
  void ShowBuffTip(int32_t buffId) const;
  void ShowBuffRemoveTip(int32_t buffId) const;
};
