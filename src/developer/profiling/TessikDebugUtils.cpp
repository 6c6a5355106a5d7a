/*
 * Prints values to the console, turns whole objects into indented text, keeps one object in a
 * debug file, and times sections of code. ObjectText does the recursive printing: of() writes a
 * record, and member() and items() call it again for what lies inside. WriteObject and ReadObject
 * share a path and a format, so they must change together. Start and End share the entries of
 * Dict, and Start has to come first for an id.
 */
#include "developer/profiling/TessikDebugUtils.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/formats/json.h"
#include "kernel/typeNamed.h"
#include "protocol/friends.h"
#include "protocol/TessikProtoUtils.h"
#include "storage/ConstString.h"

DESCRIBE(TessikProfiler, TessikDebugUtils)

std::string TessikDebugUtils::Path() {
  return eng::writableDir() + std::string(ConstString::RutimeResourceConfig) + "/debug.txt";
}

// ---- Lists, maps and records

void TessikDebugUtils::Print(const Ref<List<int32_t>>& list) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, list);
  for (const int32_t number : *list) eng::error(toText(number));
}
void TessikDebugUtils::Print(const Ref<Map<int32_t, int32_t>>& map) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, map);
  for (const auto& [key, value] : *map) eng::error(fmt("key:{0}  value:{1}", key, value));
}
void TessikDebugUtils::Print(const Ref<AnyList>& list) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, list);
  eng::error(fmt("PrintList: length:{0}", int32_t(list->size())));
  for (size_t i = 0; i < list->size(); i++) eng::error(fmt("index:{0}  value:{1}", int32_t(i), list->at(i)));
}
void TessikDebugUtils::Print(const Ref<AnyMap>& map) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, map);
  eng::error(fmt("PrintDict: count:{0}", int32_t(map->size())));
  for (const Value& key : map->keys()) eng::error(fmt("key:{0}  value:{1}", key, map->at(key)));
}
void TessikDebugUtils::Print(TessikDebugId id) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, id);
  // Expects a section that Start has made. Its average stays 0 until the first End.
  const Ref<TessikProfiler> section = Dict->entries[id];
  eng::error(
      fmt("id:{0}    count:{1}   sum:{2}     average:{3}", id, section->Count, section->SumTime, section->Average));
}
void TessikDebugUtils::Print(const Ref<PbGifInfo>& pbGifInfo1) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, pbGifInfo1);
  eng::error(fmt("Id:{0}", pbGifInfo1->gif_id));
  eng::error(fmt("Time:{0}", pbGifInfo1->time));
}

// ---- Whole objects

namespace {

// The stack holds just the path from the outermost object to the current one. An object held twice
// side by side is thus printed in full both times, and only one that contains itself is cut short.
class ObjectText {
 public:
  std::string of(const Object* object, const std::string& indent) {
    const bool isInside = std::ranges::count(around_, object);
    // None and an object already on the path both print as empty braces, which ends the recursion
    // on a cycle.
    if (!object || isInside) return indent + "{\n" + indent + "}";
    around_.push_back(object);
    std::string members;
    for (const Field& field : object->type().fields) {
      if (field.address) continue;
      // The comma goes before each member but the first, so skipped fields leave no stray one.
      members += (members.empty() ? "" : ",\n") + member(field, *object, indent + "\t");
    }
    around_.pop_back();
    return indent + "{\n" + members + "\n" + indent + "}";
  }

 private:
  std::string member(const Field& field, const Object& object, const std::string& indent) {
    const std::string name = indent + std::string(field.name) + ":";
    const Value value = field.get(object);
    // Lists are tested before plain objects, as otherwise a list of kind Object would print as a
    // record instead of its items.
    if (field.list || value.is<AnyList>()) return name + "\n" + items(*value.to<Ref<AnyList>>(), indent);
    if (field.kind == Kind::Object) return of(value.object(), indent + "\t");
    if (field.kind == Kind::Bytes) return name + TessikProtoUtils::ParseByteArrToString(value.to<Bytes>());
    return name + (value.isNone() ? "" : toText(value));
  }

  std::string items(const AnyList& list, const std::string& indent) {
    std::string text;
    for (size_t i = 0; i < list.size(); i++) {
      const Value item = list.at(i);
      text += i ? ",\n" : "";
      // of() indents its own lines, while a simple value needs its indent here.
      text += item.object() ? of(item.object(), indent + "\t") : indent + "\t" + toText(item);
    }
    return indent + "[\n" + text + "\n" + indent + "]";
  }

  std::vector<const Object*> around_;  // those that are being printed
};

}  // namespace

std::string TessikDebugUtils::Print(const Ref<Object>& obj, const std::string& indent) {
  SCRIPTED_STATIC(TessikDebugUtils, Print, obj, indent);
  return ObjectText().of(obj.get(), indent);
}

void TessikDebugUtils::PrintProbuf(const Ref<Object>& obj) {
  SCRIPTED_STATIC(TessikDebugUtils, PrintProbuf, obj);
  // The check comes first, so elsewhere the costly text isn't even built.
  if (eng::engine().options.platform == "windowsEditor") LoggerHelper::Info(Print(obj, ""));
}

// The first line names the class.
void TessikDebugUtils::WriteObject(const Ref<Object>& source) {
  SCRIPTED_STATIC(TessikDebugUtils, WriteObject, source);
  // Replaces the previous dump. The line break after the class name is what ReadObject splits at.
  eng::replaceFile(Path(), std::string(source->type().name) + "\n" + toJson(*source));
}
Ref<Object> TessikDebugUtils::ReadObject() {
  SCRIPTED_STATIC(TessikDebugUtils, ReadObject);
  const std::string dump = eng::readFile(Path());
  const size_t end = dump.find('\n');
  if (end == std::string::npos) throw FormatError("the dump names no class");
  // The rest still begins with the line break, which JSON allows as white space.
  return makeFromJson(typeNamed(dump.substr(0, end)), parseJson(std::string_view(dump).substr(end)));
}

// ---- Sections

void TessikDebugUtils::Start(TessikDebugId id) {
  SCRIPTED_STATIC(TessikDebugUtils, Start, id);
  // Must be a reference, so that the new section lands in the map. A second Start keeps sum and
  // count but overwrites the start time, so sections with the same id can't be nested.
  auto& section = Dict->entries.getOrAdd(id);
  if (!section) section = make<TessikProfiler>();
  section->Id = id;
  section->StartTime = eng::realTime();
}
void TessikDebugUtils::End(TessikDebugId id) {
  SCRIPTED_STATIC(TessikDebugUtils, End, id);
  const Ref<TessikProfiler> section = Dict->entries[id];
  // Runs of 0.2 s and 0.4 s give the sum 0.6 and the average 0.3. The start time stays, so an End
  // needs a Start of its own.
  section->SumTime += eng::realTime() - section->StartTime;
  section->Count++;
  section->Average = section->SumTime / float(section->Count);
}
