#pragma once
#include "tables/Table.h"

namespace GameData {

// The registry of all configuration tables. Scripts read and replace each as a member: XMLManager.monster. One that was
// set to nothing is made anew when it is next used.
class XMLManager : public Object {
  CLASS(XMLManager, Object);
  STATIC_FIELD(Ref<IXMLDataLoader>, dataLoader);  // of the table files; the usual one comes by itself

  static std::span<const AnyTable* const> tables();
  static const AnyTable* find(std::string_view name);
  static Field member(const AnyTable& place);

 private:
  friend class AnyTable;
  struct Built;
  static void put(const AnyTable& place, const Ref<GameDataTable>& table);
};

}  // namespace GameData
