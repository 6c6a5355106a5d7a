#pragma once
#include "core/Singleton.h"
#include "net/entities/EntityDef.h"

namespace TessikEngine::RPC {

// The entity types that client and server agree on: "entities.xml" numbers them, and each has a file of its own.
class DefParser : public Object, public Singleton<DefParser> {
 public:
  CLASS(DefParser, Object);
  // Reads all files anew. A failure is reported and thrown as DefineParseException; what was read before stays.
  void InitEntityData();
  Ref<EntityDef> GetEntityByID(uint16_t id) const { return m_entitysByID.get(id); }  // none when unknown
  Ref<EntityDef> GetEntityByName(std::string_view name) const { return m_entitysByName.get(name); }

  OrderedMap<std::string, Ref<EntityDef>> m_entitysByName;
  OrderedMap<uint16_t, Ref<EntityDef>> m_entitysByID;
  FIELD(0, Bytes, m_defContentMD5);  // 16 bytes that the server compares; missing before the first reading

  // For the report when the server refuses the definitions
  FIELD(0, std::string, error);
  FIELD(0, std::string, parseFiles, "##");  // each name followed by ","
  FIELD(0, int32_t, parseFileCount);
  FIELD(0, std::string, currentFile);

 private:
  struct Run;
};

}  // namespace TessikEngine::RPC
