/*
 * Holds the changing memory of one creature's AI and recycles it through a pool. The small methods
 * are doors to single fields or to one of the two maps, for hatred and for flag times. A board is
 * taken from the front of the pool, used, and handed back at its end, where Clear resets it before
 * another creature can get it.
 */
#include "world/ai/BTBlackBoard.h"

#include "engine/time.h"
#include "kernel/Method.h"

namespace Tessik::AI {
DESCRIBE(BTBlackBoard, BTBlackBoardPool)

int32_t BTBlackBoard::LookOn_Mode() const {
  GETTER(LookOn_Mode);
  return turnAngleDir;
}
void BTBlackBoard::LookOn_Mode(int32_t value) {
  SETTER(LookOn_Mode, value);
  turnAngleDir = value;
  // A negative mode leaves LookOn_LastMode alone: after 3 and then -1 it is still 3.
  if (value >= 0) LookOn_LastMode = value;
}
bool BTBlackBoard::thinkable() const {
  GETTER(thinkable);
  return _thinkableCounter == 0;
}
bool BTBlackBoard::AddThinkableCount() {
  SCRIPTED(AddThinkableCount);
  // Pauses are counted, so two calls here need two of SubtractThinkableCount before thinkable() is
  // true again.
  _thinkableCounter++;
  return true;
}
bool BTBlackBoard::SubtractThinkableCount() {
  SCRIPTED(SubtractThinkableCount);
  // The counter is unsigned; a step below 0 would wrap to a huge number and the thinking would
  // stay paused.
  if (_thinkableCounter == 0) return false;
  _thinkableCounter--;
  return true;
}
bool BTBlackBoard::inFightingState() const {
  GETTER(inFightingState);
  return _inFightingState;
}
bool BTBlackBoard::AddFightingState() {
  SCRIPTED(AddFightingState);
  _inFightingState = true;
  return true;
}
bool BTBlackBoard::RemoveFightingState() {
  SCRIPTED(RemoveFightingState);
  _inFightingState = false;
  return true;
}
int32_t BTBlackBoard::GetFlagTime(int32_t id) const {
  SCRIPTED(GetFlagTime, id);
  return flagDict->entries.get(id, -1);
}
void BTBlackBoard::SetFlagTime(int32_t id) {
  SCRIPTED(SetFlagTime, id);
  flagDict->entries.set(id, eng::tickMs());
}
bool BTBlackBoard::DeleteFlagTime(int32_t id) {
  SCRIPTED(DeleteFlagTime, id);
  return flagDict->entries.remove(id);
}
void BTBlackBoard::ChangeState(AIState newState) {
  SCRIPTED(ChangeState, newState);
  aiState = newState;
}
void BTBlackBoard::ChangeEvent(AIEvent newEvent) {
  SCRIPTED(ChangeEvent, newEvent);
  aiEvent = newEvent;
}
void BTBlackBoard::EditHatred(uint32_t key, int32_t value) {
  SCRIPTED(EditHatred, key, value);
  mHatred->entries.set(key, value);
}
bool BTBlackBoard::HasHatred(uint32_t key) const {
  SCRIPTED(HasHatred, key);
  return mHatred->entries.has(key);
}
int32_t BTBlackBoard::HatredCount() const {
  SCRIPTED(HatredCount);
  return int32_t(mHatred->size());
}
void BTBlackBoard::ClearIntArray(const Ref<List<int32_t>>& list) {
  SCRIPTED(ClearIntArray, list);
  std::ranges::fill(list->items, 0);
}
void BTBlackBoard::ClearFloatArray(const Ref<List<float>>& list) {
  SCRIPTED(ClearFloatArray, list);
  std::ranges::fill(list->items, 0.f);
}

void BTBlackBoard::Clear() {
  SCRIPTED(Clear);
  struct Unused {
    Ref<BTBlackBoard> board = make<BTBlackBoard>();
  };
  // Built once and used as the template for the default values, so nothing may write to it.
  const BTBlackBoard& unused = *eng::single<Unused>().board;
  // Object fields are left out because copying them would make this board share the maps of the
  // unused one; they are emptied below instead. A new field of that kind needs its own line there.
  for (const Field& field : classType().fields)
    if (field.kind != Kind::Object) field.copy(*this, unused);
  mHatred->entries.clear();
  flagDict->entries.clear();
}

Found<BTBlackBoardPool> BTBlackBoardPool::GetInstance() {
  SCRIPTED_STATIC(BTBlackBoardPool, GetInstance);
  return Instance();
}

Ref<BTBlackBoard> BTBlackBoardPool::GetBTBlackBoard() {
  SCRIPTED(GetBTBlackBoard);
  if (_poolList.empty()) return make<BTBlackBoard>();
  const Ref<BTBlackBoard> oldest = _poolList.front();
  _poolList.pop_front();
  return oldest;
}

void BTBlackBoardPool::ReturnBTBlackBoard(const Ref<BTBlackBoard>& board) {
  SCRIPTED(ReturnBTBlackBoard, board);
  // With 99 boards waiting this one is still kept; with 100 it is let go.
  if (!board || _poolList.size() >= 100) return;
  board->Clear();
  _poolList.push_back(board);
}
}  // namespace Tessik::AI
