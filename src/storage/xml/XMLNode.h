#pragma once
#include "kernel/List.h"

class XMLNodeList;
using XMLNodeEntries = Map<std::string, Value>;

// An element of the simple XML files: "_name", "_text", "@" + attribute, and for each tag below it a list of elements.
// The document node has no name.
class XMLNode : public XMLNodeEntries {
 public:
  CLASS(XMLNode, XMLNodeEntries);

  // "config>0>mode>0" is the first mode in the first config, "@url" an attribute, "_text" the text, "config" a list.
  // An absent name gives none, a bad index throws.
  Value GetObject(std::string_view path) const;
  Ref<XMLNode> GetNode(std::string_view path) const;
  Ref<XMLNodeList> GetNodeList(std::string_view path) const;
  Text GetValue(std::string_view path) const;

  bool IsLeafNode() const;
  // Only tags, and the texts of leaves. Nothing is escaped; an element with attributes and children throws.
  std::string GetXml() const;
};

class XMLNodeList : public List<Ref<XMLNode>> {
 public:
  CLASS(XMLNodeList, List<Ref<XMLNode>>);
  void Push(Ref<XMLNode> node) { items.push_back(std::move(node)); }
  Ref<XMLNode> Pop();
  std::string GetXml() const;
};

// Reads the simple XML files of the client: no entities, no namespaces, any end tag closes the open element, and only
// values in double quotes count.
class XMLLoader : public Object {
 public:
  CLASS(XMLLoader, Object);
  static Ref<XMLNode> Parse(std::string_view content);
};
