/*
 * Moves records between XML and objects, matching element names with the described members of a
 * class. Loading goes from text through XMLParser to rows, then makes one object for each row and
 * fills it; saving walks the members and writes each value as text. Errors are caught close to
 * where they arise, so that one bad member costs only itself when reading.
 */
#include "storage/xml/XMLUtils.h"

#include "core/CommonUtils.h"
#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/formats/Xml.h"
#include "kernel/Method.h"
#include "storage/StringExternsions.h"
#include "storage/xml/XMLParser.h"

namespace GameLoader::Utils::XML {
DESCRIBE(XMLUtils)

static void fill(Object& record, int32_t id, const XMLParser::Row& row) {
  for (const Field& member : record.type().fields) {
    // Null when the row has no such column; the member then keeps the value it was made with.
    const std::string* text = row.entries.tryGet(member.name);
    try {
      // LoadIntMap keeps the id as the key and not as a column, so it has to come from there.
      if (member.name == "id")
        member.set(record, id);
      else if (text)
        member.set(record, CommonUtils::GetValue(*text, member));
    } catch (const Error& e) {
      LoggerHelper::Except(e);
    }
  }
}

Ref<XMLUtils::Records> XMLUtils::LoadXMLText(const std::string& text, const Type& type) {
  auto records = make<Records>();
  if (text.empty()) return records;
  try {
    // The whole text serves as the source name, so warnings about rows carry all of it.
    const auto rows = XMLParser::LoadIntMap(XMLParser::LoadXML(text), text);
    for (auto& [id, row] : *rows) {
      auto record = type.make();
      fill(*record, id, *row);
      // Added one by one: if a later row throws, the records before it are still returned.
      records->items.push_back(record);
    }
  } catch (const Error& e) {
    LoggerHelper::Except(e);
    LoggerHelper::Error("error text: \n" + text);
  }
  return records;
}

void XMLUtils::ReflectToSimpleTypeByField(const std::string& xml, const Ref<Object>& t) {
  SCRIPTED_STATIC(XMLUtils, ReflectToSimpleTypeByField, xml, t);
  try {
    const auto root = StringExternsions::ToXMLSecurityElement(xml);
    if (!root) return;
    for (auto& child : root->children) {
      const Field* member = t->type().field(child->name);
      if (!member || child->text.empty()) continue;
      // A try for each child, so that a text that can't be converted leaves the members after it
      // to be set.
      try {
        Value value = CommonUtils::GetValue(child->text, *member);
        // A conversion to none leaves the member as it was.
        if (!value.isNone()) member->set(*t, value);
      } catch (const Error& e) {
        LoggerHelper::Error(fmt("GetVersionInXML error: {0}\n{1}", child->name, e.message()));
      }
    }
  } catch (const Error& e) {
    LoggerHelper::Error(e.message());
  }
}

// Fields and properties are one to a class's description.
void XMLUtils::ReflectToSimpleTypeByProperty(const std::string& xml, const Ref<Object>& t) {
  SCRIPTED_STATIC(XMLUtils, ReflectToSimpleTypeByProperty, xml, t);
  ReflectToSimpleTypeByField(xml, t);
}

static std::string packed(const Value& value) {
  std::vector<std::string> parts;
  // A map {1: 5, 2: 8} gives "1:5,2:8", a list of 5 and 8 gives "5,8", and a single value is its
  // own text.
  if (auto map = cast<AnyMap>(value.object())) {
    for (const Value& key : map->keys()) parts.push_back(toText(key) + ":" + toText(map->at(key)));
  } else if (auto list = cast<AnyList>(value.object())) {
    for (size_t i = 0; i < list->size(); i++) parts.push_back(toText(list->at(i)));
  } else {
    parts.push_back(toText(value));
  }
  return join(parts, ",");
}

void XMLUtils::SaveXMLList(const std::string& path, const Ref<Records>& data, const std::string& attrName) {
  SCRIPTED_STATIC(XMLUtils, SaveXMLList, path, data, attrName);
  try {
    XmlElement root;
    root.name = "root";
    for (auto& record : *data) {
      if (!record) {
        LoggerHelper::Error("null item: " + path);
        continue;
      }
      auto element = root.add(attrName);
      // Each type lists only its own fields, so the walk goes up through the bases; the members of
      // the most derived class come first.
      for (const Type* type = &record->type(); type; type = type->base())
        for (const Field& member : type->fields) {
          const Value value = member.get(*record);
          if (value.isNone())
            LoggerHelper::Error("null obj: " + std::string(member.name));
          else
            element->add(std::string(member.name), packed(value));
        }
    }
    const std::string xml = root.toXml();
    // Checked on the finished text and before SaveText, so a refused value leaves the file at this
    // path as it was. The error goes no further than the log.
    if (contains(xml, "&lt;") || contains(xml, "&gt;")) throw FormatError("a value holds \"<\" or \">\"");
    XMLParser::SaveText(path, xml);
  } catch (const Error& e) {
    LoggerHelper::Except(e);
  }
}

}  // namespace GameLoader::Utils::XML
