/*
 * Lists the asset records for the scripts and lets a pool command collect its wishes as bits in
 * one byte.
 */
#include "boot/assetRecords.h"

#include "kernel/Method.h"

namespace TessikEngine {

DESCRIBE(AssetGroup, FatObject, TessikUIRect, TessikUIBorder, TessikUIPivot, TessikSpriteInfo, TessikTextureInfo,
         ResourcesInfo, ObjectPoolCommandProcesser, TagAttribute)

void ObjectPoolCommandProcesser::help(const Value& value) {
  SCRIPTED(help, value);
  // The bits 1, 2 and 4 don't overlap: help and report_res together give 5, in whatever order and
  // however often they are set.
  m_Command |= 1;
}
void ObjectPoolCommandProcesser::report(const Value& value) {
  SCRIPTED(report, value);
  m_Command |= 2;
}
void ObjectPoolCommandProcesser::report_res(const Value& value) {
  SCRIPTED(report_res, value);
  m_Command |= 4;
}

}  // namespace TessikEngine
