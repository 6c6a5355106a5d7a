/*
 * Keeps a skill's events in one list for each kind and derives two views from them: a list of all
 * events sorted by EventIndex and a map from index to event. The editing methods change the lists
 * and set a dirty flag; GetEvents and GetEventByIndex go through CheckDirty, which rebuilds both
 * views if the flag is set. Code that changes a list directly must call SetDirty(true), or the
 * views stay as they were.
 */
#include "actor/data/ACTDataSkill.h"

#include "actor/data/cloning.h"
#include "kernel/Method.h"
#include "kernel/sort.h"

DESCRIBE(ACTDataSkill)

std::span<const EventKind> eventKinds() {
  using Skill = ACTDataSkill;
  // A kind without a row here can't be created, collected or cloned. VisualFX and BeHitVisualFX
  // show how the numbers work: both use envelope field 109, and the second adds inner field 201.
  static constexpr EventKind kinds[] = {
      {EventType::VisualFX, typeOf<ACTEventVisualFX>, &Skill::VisualFXList, 11, 109, 0},
      {EventType::AnimationFX, typeOf<ACTEventAnimationFX>, &Skill::AnimationFXList, 12, 102, 0},
      {EventType::SoundFX, typeOf<ACTEventSoundFX>, &Skill::SoundFXList, 13, 106, 0},
      {EventType::BeHitVisualFX, typeOf<ACTEventBeHitVisualFX>, &Skill::BeHitVisualFXList, 14, 109, 201},
      {EventType::StateChange, typeOf<ACTEventStateChange>, &Skill::StateChangeList, 15, 107, 0},
      {EventType::BeHitSetting, typeOf<ACTEventBeHitSetting>, &Skill::BeHitSettingList, 16, 103, 0},
      {EventType::BeHitSoundFX, typeOf<ACTEventBeHitSoundFX>, &Skill::BeHitSoundFXList, 17, 104, 0},
      {EventType::TargetDetector, typeOf<ACTEventTargetDetector>, &Skill::TargetDetectorList, 18, 108, 0},
      {EventType::WeaponState, typeOf<ACTEventWeaponState>, &Skill::WeaponStateList, 19, 110, 0},
      {EventType::TracerVisualFX, typeOf<ACTEventTracerVisualFX>, &Skill::TracerVisualFXList, 20, 111, 0},
      {EventType::BulletVisualFX, typeOf<ACTEventBulletVisualFX>, &Skill::BulletVisualFXList, 21, 112, 0},
      {EventType::LaserVisualFX, typeOf<ACTEventLaserVisualFX>, &Skill::LaserVisualFXList, 22, 113, 0},
      {EventType::ChainVisualFX, typeOf<ACTEventChainVisualFX>, &Skill::ChainVisualFXList, 23, 114, 0},
      {EventType::BeHitCameraFX, typeOf<ACTEventBeHitCameraFX>, &Skill::BeHitCameraFXList, 24, 115, 0},
      {EventType::BeHitLaserVisualFX, typeOf<ACTEventBeHitLaserVisualFX>, &Skill::BeHitLaserVisualFXList, 25, 113, 202},
      {EventType::BeHitTracerVisualFX, typeOf<ACTEventBeHitTracerVisualFX>, &Skill::BeHitTracerVisualFXList, 26, 0, 0},
      {EventType::BeHitChainVisualFX, typeOf<ACTEventBeHitChainVisualFX>, &Skill::BeHitChainVisualFXList, 27, 114, 203},
  };
  return kinds;
}

static const EventKind* rowOfKind(EventType kind) {
  // The span covers a static array, so iterators from separate calls can be compared and the
  // returned pointer stays valid.
  const auto found = std::ranges::find(eventKinds(), kind, &EventKind::kind);
  return found == eventKinds().end() ? nullptr : &*found;
}

std::vector<Ref<ACTEventBase>>& ACTDataSkill::listOf(EventType kind) {
  const EventKind* row = rowOfKind(kind);
  if (!row) throw MissingKey("there is no such kind of event");
  return (this->*row->list)->items;
}

Ref<ACTDataSkill::Events> ACTDataSkill::GetEvents() {
  SCRIPTED(GetEvents);
  CheckDirty();
  // This is the working list itself, not a copy, so a later rebuild changes it for whoever still
  // holds it.
  return m_tempAllFXList;
}

Ref<ACTEventBase> ACTDataSkill::GetEventByIndex(int32_t idx) {
  SCRIPTED(GetEventByIndex, idx);
  CheckDirty();
  return m_indexEventMap.get(idx);
}

void ACTDataSkill::SetDirty(bool value) {
  SCRIPTED(SetDirty, value);
  m_isAllFXListDirty = value;
}

void ACTDataSkill::CheckDirty() {
  SCRIPTED(CheckDirty);
  if (!std::exchange(m_isAllFXListDirty, false)) return;
  auto& all = m_tempAllFXList->items;
  all.clear();
  m_indexEventMap.clear();
  for (const EventKind& row : eventKinds())
    for (const Ref<ACTEventBase>& event : *(this->*row.list)) {
      // A changed ID of the skill reaches its events here, at the next rebuild.
      event->SkillID = ID;
      all.push_back(event);
      m_indexEventMap.set(event->EventIndex, event);
    }
  // The sort is stable, so events with equal indexes keep the order of the rows in eventKinds(),
  // and within one kind the order of its list.
  sortStable(all, [](const auto& a, const auto& b) { return a->EventIndex < b->EventIndex; });
}

void ACTDataSkill::AddEvent(const Ref<ACTEventBase>& event) {
  SCRIPTED(AddEvent, event);
  listOf(event->EventFXType).push_back(event);
  SetDirty(true);
}

void ACTDataSkill::RemoveEvent(const Ref<ACTEventBase>& event) {
  SCRIPTED(RemoveEvent, event);
  // Only the list of the event's present kind is searched, so EventFXType must not change while
  // the event is in a skill. The Ref is a copy because the argument may be an element of that very
  // list.
  std::erase(listOf(event->EventFXType), Ref(event));
  SetDirty(true);
}

Ref<ACTEventBase> ACTDataSkill::CreateEvent(EventType fxType, int32_t idx) {
  SCRIPTED(CreateEvent, fxType, idx);
  const EventKind* row = rowOfKind(fxType);
  if (!row) return nullptr;
  const auto event = row->makeEvent();
  // An index that is passed in is used as it stands and doesn't move m_maxIdx; ResetID brings the
  // counter up to date.
  event->EventIndex = idx < 1 ? GetEventIndex() : idx;
  AddEvent(event);
  return event;
}

Ref<ACTEventBase> ACTDataSkill::ChangeEvent(const Ref<ACTEventBase>& event, EventType fxType) {
  SCRIPTED(ChangeEvent, event, fxType);
  // Read before the removal, since the argument may refer to the list element that is about to go.
  // The new event takes over this index and nothing else.
  const int32_t index = event->EventIndex;
  RemoveEvent(event);
  return CreateEvent(fxType, index);
}

int32_t ACTDataSkill::GetEventIndex() {
  SCRIPTED(GetEventIndex);
  return m_maxIdx++;
}

void ACTDataSkill::ResetID() {
  SCRIPTED(ResetID);
  CheckDirty();
  // With m_maxIdx at 5 and events at 3 and 8 the counter becomes 9. It is never lowered.
  for (const auto& [index, event] : m_indexEventMap) m_maxIdx = std::max(m_maxIdx, index + 1);
}

void ACTDataSkill::MergeSoundData(const Ref<ACTDataSkill>& soundData) {
  SCRIPTED(MergeSoundData, soundData);
  BeHitSoundFXList = soundData->BeHitSoundFXList;
  SoundFXList = soundData->SoundFXList;
  // New indexes from this skill's counter keep the sounds apart from its other events. With
  // m_maxIdx at 10, two hit sounds and one sound get 10, 11 and 12.
  for (const auto& list : {BeHitSoundFXList, SoundFXList})
    for (const Ref<ACTEventBase>& event : *list) event->EventIndex = GetEventIndex();
  SetDirty(true);
}

Ref<ACTDataSkill> ACTDataSkill::Clone() const {
  SCRIPTED(Clone);
  auto copy = copyOfFields(*this, {"ID", "TypeID", "Duration", "LinkTime", "m_maxIdx"});
  for (const EventKind& row : eventKinds()) {
    auto& events = copy->listOf(row.kind);
    // Fills the copy's own list with the original's references first; cloneElements then works on
    // that list, not on the original's.
    events = (this->*row.list)->items;
    cloneElements(events);
  }
  copy->CheckDirty();
  return copy;
}
