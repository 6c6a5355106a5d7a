#include "combat/buffs/BufferManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(BufferManager)

bool BufferManager::AddBuffer(int32_t, float, bool, bool, bool, uint32_t) {
  NOT_YET();
  return false;
}

void BufferManager::RemoveBuffsOnDeath() { NOT_YET(); }

void BufferManager::OnActorLoaded() { NOT_YET(); }

void BufferManager::PlaySpecialFX() { NOT_YET(); }

bool BufferManager::HasBuffer(int32_t bufferID) const {
  SCRIPTED(HasBuffer, bufferID);
  NOT_YET();
  return false;
}

float BufferManager::GetBufferRemainTime(int32_t bufferID) const {
  SCRIPTED(GetBufferRemainTime, bufferID);
  NOT_YET();
  return 0;
}

std::vector<int32_t> BufferManager::GetCurBufferIDs() const {
  SCRIPTED(GetCurBufferIDs);
  NOT_YET();
  return {};
}

void BufferManager::RemoveBuffer(int32_t bufferID, int32_t reason) {
  SCRIPTED(RemoveBuffer, bufferID, reason);
  NOT_YET();
}

void BufferManager::ResetServerBuffList(const Ref<PbBuffList>& list) {
  SCRIPTED(ResetServerBuffList, list);
  NOT_YET();
}

void BufferManager::BuffUpdateResp(int32_t bufferID, int32_t duration) {
  SCRIPTED(BuffUpdateResp, bufferID, duration);
  NOT_YET();
}

void BufferManager::OnBuffHpChange(int64_t hp) {
  SCRIPTED(OnBuffHpChange, hp);
  NOT_YET();
}

void BufferManager::CheckToRemoveBuffOnChangeScene() {
  SCRIPTED(CheckToRemoveBuffOnChangeScene);
  NOT_YET();
}
