/*
 * Collects the text of a space file and supplies the default way a section is read and written:
 * field by field through the reflection helpers of SpaceData, with saveAs putting the fields four
 * spaces deeper inside one element.
 */
#include "world/space/ISpaceData.h"

#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "world/space/SpaceData.h"

DESCRIBE(SpaceWriter, ISpaceData, SpaceDataTag, SpaceDataAttrTypes, SpaceDataConfig)

void SpaceWriter::WriteLine(const std::string& line) {
  SCRIPTED(WriteLine, line);
  text += line + "\n";
}

void ISpaceData::Load(const Ref<XmlElement>& xmlDoc) {
  SCRIPTED(Load, xmlDoc);
  SpaceData::SetValuesByXMLData(this, xmlDoc);
}

void ISpaceData::saveAs(const std::string& tag, const std::string& indent, SpaceWriter* stream) {
  stream->WriteLine(indent + "<" + tag + ">");
  SpaceData::SaveDataToStream(this, stream, indent + "    ");
  stream->WriteLine(indent + "</" + tag + ">");
}

// Truncates toward zero: 1.239 becomes 123 and -1.239 becomes -123, so anything finer than a
// hundredth is lost.
int32_t SpaceDataConfig::RealToScale(float real) {
  SCRIPTED_STATIC(SpaceDataConfig, RealToScale, real);
  return trunc32(real * float(POS_SCALE));
}
float SpaceDataConfig::ScaleToReal(int32_t scale) {
  SCRIPTED_STATIC(SpaceDataConfig, ScaleToReal, scale);
  return float(scale) / float(POS_SCALE);
}
bool SpaceDataConfig::isDevado() {
  STATIC_GETTER(SpaceDataConfig, isDevado);
  // Worked out once and kept, so a later change of the configuration has no effect.
  if (!_isDevado) _isDevado = SystemConfig::IsDevado == "1" || SystemConfig::GetValueInCfg("IsDevado") == "1";
  return *_isDevado;
}
