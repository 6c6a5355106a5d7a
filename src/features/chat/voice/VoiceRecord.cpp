/*
 * Keeps the state of a recorder whose capturing is left to scripts: the methods that start, end
 * and cancel a recording do nothing of their own here. All state is static, and _recordStartTime
 * doubles as the sign that a recording runs. Update has to be called repeatedly for the time limit
 * to work, and SaveRecord turns the samples in _clip into a file.
 */
#include "features/chat/voice/VoiceRecord.h"

#include "common/TessikUtils.h"
#include "engine/Engine.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(VoiceRecord)

VoiceRecord::Events& VoiceRecord::events() { return eng::single<Events>(); }

bool VoiceRecord::IsRecording() {
  STATIC_GETTER(VoiceRecord, IsRecording);
  return _recordStartTime >= 0;
}
float VoiceRecord::RecordTime() {
  STATIC_GETTER(VoiceRecord, RecordTime);
  return IsRecording() ? eng::realTime() - _recordStartTime : 0;
}
bool VoiceRecord::IsPrepareCancel() {
  STATIC_GETTER(VoiceRecord, IsPrepareCancel);
  return _prepareCancel;
}
void VoiceRecord::IsPrepareCancel(bool value) {
  STATIC_SETTER(VoiceRecord, IsPrepareCancel, value);
  // False is accepted at any time; true is dropped while the start time is -1.
  if (!value || _recordStartTime > 0) _prepareCancel = value;
}
float VoiceRecord::Volume() {
  STATIC_GETTER(VoiceRecord, Volume);
  return 0;
}
bool VoiceRecord::StartRecording() {
  SCRIPTED_STATIC(VoiceRecord, StartRecording);
  return true;
}
void VoiceRecord::EndRecording() { SCRIPTED_STATIC(VoiceRecord, EndRecording); }
void VoiceRecord::CancelRecording() { SCRIPTED_STATIC(VoiceRecord, CancelRecording); }

void VoiceRecord::Update() {
  SCRIPTED_STATIC(VoiceRecord, Update);
  if (IsRecording() && RecordTime() >= MaxTime) EndRecording();
}

void VoiceRecord::SaveRecord(const std::string& path) {
  SCRIPTED_STATIC(VoiceRecord, SaveRecord, path);
  constexpr int32_t kNothingRecorded = 103021;
  std::string bytes;
  for (size_t i = 0; _clip && i < _clip->size(); i++) {
    const float sample = _clip->items[i];
    // NaN and infinities become 0 first, because clamp lets NaN through and it has no integer
    // value. The low byte goes first: 1 gives 32767, written FF 7F, and -1 gives -32767, written
    // 01 80.
    const auto value = low16(std::clamp(std::isfinite(sample) ? sample : 0, -1.f, 1.f) * 32767);
    bytes += {char(value & 0xFF), char(value >> 8)};
  }
  if (!_clip) TessikUtils::FloatTips(kNothingRecorded);
  // Without a clip the loop adds nothing and the player gets a tip, but the file is still written,
  // with no bytes.
  eng::replaceFile(path, bytes);
}
