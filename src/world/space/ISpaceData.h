#pragma once
#include "kernel/Enum.h"
#include "kernel/formats/Xml.h"

// Collects the lines of a space file.
struct SpaceWriter : Object {
  CLASS(SpaceWriter, Object);
  FIELD(0, std::string, text);
  void WriteLine(const std::string& line);
};

// A part of a space file. Unless a part knows better, each of its members is one element of the same name.
class ISpaceData : public Object {
  CLASS(ISpaceData, Object);
  virtual void Load(const Ref<XmlElement>& xmlDoc);
  virtual void Save(SpaceWriter* stream) = 0;

 protected:
  void saveAs(const std::string& tag, const std::string& indent, SpaceWriter* stream);
};

struct SpaceDataTag : Object {
  CLASS(SpaceDataTag, Object);
  TEXT_CONSTANT(TAG_GLOBAL_PARAMS, "global_params");
  TEXT_CONSTANT(TAG_BASE_SETTINGS, "base_settings");
  TEXT_CONSTANT(TAG_TERRAIN_SETTINGS, "splatPrototype");
  TEXT_CONSTANT(TAG_ENTITIES, "entities");
  TEXT_CONSTANT(TAG_ENTITY, "entity");
  TEXT_CONSTANT(Tar_GEARS, "gears");
  TEXT_CONSTANT(Tar_GEAR, "gear");
};

// The classes of the members that are read from the file.
struct SpaceDataAttrTypes : Object {
  CLASS(SpaceDataAttrTypes, Object);
  TEXT_CONSTANT(INT, "int32");
  TEXT_CONSTANT(FLOAT, "single");
  TEXT_CONSTANT(STRING, "string");
};

struct SpaceDataConfig : Object {
  CLASS(SpaceDataConfig, Object);
  CONSTANT(int32_t, POS_SCALE, 100);  // the file counts in centimetres
  static int32_t RealToScale(float real);
  static float ScaleToReal(int32_t scale);
  static bool isDevado();  // the build under the other brand

 private:
  STATIC_FIELD(std::optional<bool>, _isDevado);
};
