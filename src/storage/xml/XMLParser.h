#pragma once
#include "kernel/formats/Xml.h"
#include "storage/xml/XMLNode.h"

namespace GameLoader::Utils::XML {

// The simple reader under the names that the loader knows it by.
using XMLNodeGameLoader = ::XMLNode;
using XMLNodeListGameLoader = ::XMLNodeList;
class XMLLoaderGameLoader : public Object {
 public:
  CLASS(XMLLoaderGameLoader, Object);
  static Ref<XMLNodeGameLoader> Parse(const std::string& content);
};

// Element trees and the data maps in them.
class XMLParser : public Object {
 public:
  CLASS(XMLParser, Object);
  using Row = Map<std::string, std::string>;

  static Ref<XmlElement> LoadXML(const std::string& xml);  // none, and an entry in the log, from a damaged text
  // Rows by id, columns by name without the mark of their type: <row><id_i>7</id_i><name_s>x</name_s></row>. The first
  // row of an id wins, the first column of a name, too. `source` is for the log.
  static Ref<Map<int32_t, Ref<Row>>> LoadIntMap(const Ref<XmlElement>& xml, const std::string& source);

  static void SaveBytes(const std::string& fileName, const std::string& buffer);
  static void SaveText(const std::string& fileName, const std::string& text);
};

}  // namespace GameLoader::Utils::XML

using GameLoader::Utils::XML::XMLLoaderGameLoader;
using GameLoader::Utils::XML::XMLNodeGameLoader;
using GameLoader::Utils::XML::XMLNodeListGameLoader;
using GameLoader::Utils::XML::XMLParser;
