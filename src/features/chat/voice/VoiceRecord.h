#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"

// A recorder of short clips, for scripts: they bring what captures the microphone.
class VoiceRecord : public Object {
  CLASS(VoiceRecord, Object);
  CONSTANT(int32_t, SamplingRate, 8000);
  CONSTANT(int32_t, MaxTime, 10);                 // seconds
  STATIC_FIELD(Ref<List<float>>, _clip);          // samples from -1 to 1; none before the first recording
  STATIC_FIELD(float, _recordStartTime, -1);      // real time; below 0: it doesn't record
  STATIC_FIELD(bool, _prepareCancel);
  STATIC_FIELD(std::string, pcmPath);             // of the last recording
  STATIC_FIELD(std::string, amrPath);
  struct Events {
    CallbackList<> OnRecordingCancel;
    CallbackList<const std::string&, float> OnRecordingComplete;  // the file, and its seconds
  };
  static Events& events();

  static bool IsRecording();
  static float RecordTime();
  static bool IsPrepareCancel();
  static void IsPrepareCancel(bool value);  // only a recording can be about to be cancelled
  static float Volume();
  static bool StartRecording();
  static void EndRecording();
  static void CancelRecording();
  static void Update();                              // ends it after MaxTime
  static void SaveRecord(const std::string& path);   // as plain samples of 16 bits, without a header
};
