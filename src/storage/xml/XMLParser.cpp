/*
 * Turns XML text into element trees and trees into maps of rows by id, and writes files. A damaged
 * text is logged by LoadXML and comes back as null, while LoadIntMap logs a doubtful row or column
 * and goes on with the rest. What LoadIntMap returns is still plain text, to be converted by its
 * callers.
 */
#include "storage/xml/XMLParser.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/ConstString.h"

namespace GameLoader::Utils::XML {
DESCRIBE(ConstString, XMLLoaderGameLoader, XMLParser)

Ref<XMLNodeGameLoader> XMLLoaderGameLoader::Parse(const std::string& content) {
  SCRIPTED_STATIC(XMLLoaderGameLoader, Parse, content);
  return XMLLoader::Parse(content);
}

Ref<XmlElement> XMLParser::LoadXML(const std::string& xml) {
  SCRIPTED_STATIC(XMLParser, LoadXML, xml);
  try {
    return XmlElement::parse(xml);
  } catch (const Error& e) {
    LoggerHelper::Except(e);
    return nullptr;
  }
}

// Cuts the type mark off a tag: "id_i" becomes "id", "name_s" becomes "name". A tag that is
// nothing but a mark, such as "_i", stays whole, since cutting it would leave an empty name.
static std::string columnName(const std::string& tag) {
  static const OrderedSet<std::string> marks{"_i", "_s", "_f", "_l", "_k", "_m"};
  const bool marked = tag.size() > 2 && marks.has(tag.substr(tag.size() - 2));
  return marked ? tag.substr(0, tag.size() - 2) : tag;
}

Ref<Map<int32_t, Ref<XMLParser::Row>>> XMLParser::LoadIntMap(const Ref<XmlElement>& xml, const std::string& source) {
  SCRIPTED_STATIC(XMLParser, LoadIntMap, xml, source);
  auto rows = make<Map<int32_t, Ref<Row>>>();
  int32_t number = 0;
  for (auto& element : xml->children) {
    // Counted before the checks, so that the log gives the row's place in the file from 1 on, with
    // empty rows included.
    number++;
    if (element->children.empty()) {
      LoggerHelper::Warning(fmt("empty row in row NO.{0} of {1}", number, source));
      continue;
    }
    const XmlElement& first = *element->children[0];
    // A wrong name is only logged; the first child serves as the id all the same.
    if (!first.name.starts_with("id"))
      LoggerHelper::Error(fmt("First element '{0}' not name as 'id_i', in {1}.", first.name, source));
    const int32_t id = parse<int32_t>(first.text);
    if (rows->entries.has(id)) {
      LoggerHelper::Warning(fmt("Key {0} already exist, in {1}.", id, source));
      continue;
    }
    auto& row = *rows->entries.add(id, make<Row>());
    // Starts at 1 because child 0 was the id, which therefore isn't among the row's columns.
    for (size_t i = 1; i < element->children.size(); i++) {
      const XmlElement& column = *element->children[i];
      const std::string name = columnName(column.name);
      // Compares names without their marks, so "price_i" and "price_f" are the same column and the
      // second is dropped.
      if (row.entries.has(name))
        LoggerHelper::Warning(fmt("Key {0} already exist, index {1} of {2}.", column.name, i, column.toXml()));
      else
        row.entries.add(name, trim(column.text));
    }
  }
  return rows;
}

void XMLParser::SaveBytes(const std::string& fileName, const std::string& buffer) {
  SCRIPTED_STATIC(XMLParser, SaveBytes, fileName, buffer);
  eng::replaceFile(fileName, buffer);
}
void XMLParser::SaveText(const std::string& fileName, const std::string& text) {
  SCRIPTED_STATIC(XMLParser, SaveText, fileName, text);
  eng::replaceFile(fileName, text);
}

}  // namespace GameLoader::Utils::XML
