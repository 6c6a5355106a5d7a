#pragma once
#include "kernel/List.h"

namespace GameLoader::Utils::XML {

// Records from and to XML by the names of their described members. Failures end in the log.
class XMLUtils : public Object {
 public:
  CLASS(XMLUtils, Object);
  using Records = List<Ref<Object>>;

  // Rows as XMLParser::LoadIntMap takes them: members get the column of their name, "id" the row's id.
  static Ref<Records> LoadXMLText(const std::string& text, const Type& type);
  // <any><Member>text</Member></any>, or the path of such a file; empty texts change nothing.
  static void ReflectToSimpleTypeByField(const std::string& xml, const Ref<Object>& t);
  static void ReflectToSimpleTypeByProperty(const std::string& xml, const Ref<Object>& t);
  // <root> with one element for each record; lists and maps are written as "a,b" and "a:1,b:2".
  static void SaveXMLList(const std::string& path, const Ref<Records>& data, const std::string& attrName);
};

}  // namespace GameLoader::Utils::XML

using GameLoader::Utils::XML::XMLUtils;
