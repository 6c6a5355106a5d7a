#pragma once
#include "kernel/List.h"

struct PbGifInfo;

ENUM(TessikDebugId, int32_t, move = 1, active = 2, inactive = 3);

// How long a section of code takes. Times are seconds.
struct TessikProfiler : Object {
  CLASS(TessikProfiler, Object);
  FIELD(0, TessikDebugId, Id, TessikDebugId::move);
  FIELD(0, float, StartTime);
  FIELD(0, float, SumTime);
  FIELD(0, float, Average);
  FIELD(0, int32_t, Count);
};

// For developers: prints objects, lists and maps, keeps an object in a file, and measures sections of code:
//   TessikDebugUtils::Start(TessikDebugId::move); ...; TessikDebugUtils::End(TessikDebugId::move);
class TessikDebugUtils : public Object {
  CLASS(TessikDebugUtils, Object);
  using Profilers = Map<TessikDebugId, Ref<TessikProfiler>>;
  STATIC_FIELD(Ref<Profilers>, Dict, make<Profilers>());
  static std::string Path();

  // Onto the console, as errors.
  static void Print(const Ref<List<int32_t>>& list);
  static void Print(const Ref<Map<int32_t, int32_t>>& map);
  static void Print(const Ref<AnyList>& list);
  static void Print(const Ref<AnyMap>& map);
  static void Print(TessikDebugId id);
  static void Print(const Ref<PbGifInfo>& pbGifInfo1);

  // The object with all that it holds, as a text. One inside itself prints as none.
  static std::string Print(const Ref<Object>& obj, const std::string& indent);
  static void PrintProbuf(const Ref<Object>& obj);  // the same into the log; in an editor only

  static void WriteObject(const Ref<Object>& source);
  static Ref<Object> ReadObject();  // what that wrote

  static void Start(TessikDebugId id);
  static void End(TessikDebugId id);
};
