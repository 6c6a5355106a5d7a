#pragma once
#include "kernel/List.h"

// One element of an XML document with all that stands in it.
class XmlElement : public Object {
 public:
  CLASS(XmlElement, Object);
  FIELD(0, std::string, name);
  FIELD(0, std::string, text);  // its own text; blanks between child elements don't count
  FIELD(0, std::vector<Ref<XmlElement>>, children);
  std::vector<std::pair<std::string, std::string>> attributes;  // in the order of the document

  // The document element. Damage throws FormatError with line and column. Entities that a document declares itself are
  // never resolved.
  static Ref<XmlElement> parse(std::string_view document);
  std::string toXml(int indent = 0) const;  // blanks per level; 0 writes everything on one line

  Ref<XmlElement> child(std::string_view name) const;  // the first one; none
  Ref<XmlElement> add(std::string name, std::string text = "");
  bool hasAttribute(std::string_view name) const;
  std::string attribute(std::string_view name, std::string_view otherwise = "") const;
  void setAttribute(std::string_view name, std::string value);
};
