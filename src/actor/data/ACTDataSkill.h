#pragma once
#include "actor/data/events.h"
#include "kernel/List.h"

// The performance of one skill action: its length and its timed events, in one list for each kind.
struct ACTDataSkill : Object {
  CLASS(ACTDataSkill, Object);
  using Events = List<Ref<ACTEventBase>>;
  FIELD(1, int32_t, ID);
  FIELD(2, int32_t, TypeID, 9999);
  FIELD(3, float, Duration, 1);
  FIELD(4, float, LinkTime, 0.8f);  // from when the next performance may follow
  FIELD(5, int32_t, m_maxIdx, 1);   // the next free index of an event
  // Their numbers in the file stand in eventKinds().
  FIELD(0, Ref<Events>, VisualFXList, make<Events>());
  FIELD(0, Ref<Events>, AnimationFXList, make<Events>());
  FIELD(0, Ref<Events>, SoundFXList, make<Events>());
  FIELD(0, Ref<Events>, BeHitVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, StateChangeList, make<Events>());
  FIELD(0, Ref<Events>, BeHitSettingList, make<Events>());
  FIELD(0, Ref<Events>, BeHitSoundFXList, make<Events>());
  FIELD(0, Ref<Events>, TargetDetectorList, make<Events>());
  FIELD(0, Ref<Events>, WeaponStateList, make<Events>());
  FIELD(0, Ref<Events>, TracerVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, BulletVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, LaserVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, ChainVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, BeHitCameraFXList, make<Events>());
  FIELD(0, Ref<Events>, BeHitLaserVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, BeHitTracerVisualFXList, make<Events>());
  FIELD(0, Ref<Events>, BeHitChainVisualFXList, make<Events>());

  Ref<Events> GetEvents();                         // of all kinds, by index
  Ref<ACTEventBase> GetEventByIndex(int32_t idx);  // none when there is none

  // ---- For the content editor
  void SetDirty(bool value);  // the lists were changed
  void CheckDirty();
  void AddEvent(const Ref<ACTEventBase>& event);
  void RemoveEvent(const Ref<ACTEventBase>& event);
  Ref<ACTEventBase> CreateEvent(EventType fxType, int32_t idx);  // below 1: the next free index
  Ref<ACTEventBase> ChangeEvent(const Ref<ACTEventBase>& event, EventType fxType);
  int32_t GetEventIndex();
  void ResetID();
  void MergeSoundData(const Ref<ACTDataSkill>& soundData);  // from then on the two share their sound lists
  Ref<ACTDataSkill> Clone() const;

 private:
  std::vector<Ref<ACTEventBase>>& listOf(EventType kind);

  Ref<Events> m_tempAllFXList = make<Events>();
  OrderedMap<int32_t, Ref<ACTEventBase>> m_indexEventMap;
  bool m_isAllFXListDirty = true;
};

// One kind of event: its class, its list in a skill, and its numbers in the skill file.
struct EventKind {
  EventType kind;
  const Type& (*type)();
  Ref<ACTDataSkill::Events> ACTDataSkill::*list;
  int listField;
  int envelopeField;  // 0: the kind is stored without content
  int innerField;     // inside the envelope field that it shares with the class that it is derived from

  Ref<ACTEventBase> makeEvent() const { return cast<ACTEventBase>(type().make()); }
};
std::span<const EventKind> eventKinds();
