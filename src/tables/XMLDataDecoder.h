#pragma once
#include "kernel/formats/Xml.h"
#include "kernel/List.h"

// Configuration tables in their older form, an XML file with an element per row and one in it per cell:
//   <root><row><id_i>7</id_i><name_s>x</name_s></row></root>
// and the cells of lists that are still written like them. A cell that can't be read is logged and gives none.
class XMLDataDecoder : public Object {
  CLASS(XMLDataDecoder, Object);
  using Cells = OrderedMap<std::string, std::string>;  // column -> text
  using Rows = OrderedMap<int32_t, Cells>;
  using Table = Map<int32_t, Ref<Object>>;  // id -> record

  // The text as a value for this member. Numbers round halves to even; a member that is a vector of texts takes the
  // keys and values of a map in turn.
  static Value GetValue(const Text& value, const Field& member);
  static std::string HandleStringValue(const std::string& value);  // "[@" and "@]" stand for "<" and ">"

  // Throws when an id is no number.
  static Rows xml2Dic(const XmlElement& xml);
  // Members of the records are named as their columns, with "__" before them. What fails is logged, and the rows
  // before it stay.
  static Ref<Table> DecodeXMLData(const std::string& fileName, const std::string& content, const Type& record);
  static Ref<Table> DecodeXMLDataFromFile(const std::string& fileName, const Type& record);
  // Puts the rows into a table that is there already; whatever fails throws.
  static Ref<Table> DecodeXMLDataForOverride(const std::string& fileName, const std::string& content,
                                             const Type& record, const Ref<Table>& result);
};
