/*
 * Checks that XmlElement reads a document into a tree, writes it back so that a second reading
 * gives the same, and names line and column when the text is damaged. Elements keep the order of
 * their attributes and children, and text that consists of layout alone is dropped.
 */
#include "kernel/formats/Xml.h"

#include <gtest/gtest.h>

TEST(Xml, ReadsElementsInOrder) {
  auto root = XmlElement::parse(R"(<?xml version="1.0"?><!DOCTYPE r [<!ENTITY e SYSTEM "file:///etc/passwd">]>
<r b="1 &lt; 2" a='&#233;'>
  <!-- none -->
  <x> one </x><y/><x>&e;<![CDATA[<&>]]></x>
</r>)");
  EXPECT_EQ(root->name, "r");
  EXPECT_EQ(root->text, "");
  EXPECT_EQ(root->attributes[0].first, "b");
  EXPECT_EQ(root->attribute("b"), "1 < 2");
  EXPECT_EQ(root->attribute("a"), "é");
  EXPECT_EQ(root->attribute("c", "none"), "none");
  EXPECT_FALSE(root->hasAttribute("c"));
  ASSERT_EQ(root->children.size(), 3u);
  EXPECT_EQ(root->child("x")->text, " one ");
  // The entity from the DOCTYPE is not replaced: its reference stays as written and brings in no
  // file. The CDATA part is joined to it unchanged.
  EXPECT_EQ(root->children[2]->text, "&e;<&>");
  EXPECT_FALSE(root->child("z"));
}

TEST(Xml, WritesWhatItReads) {
  auto root = make<XmlElement>();
  root->name = "config";
  root->setAttribute("url", "a?b=1&c=\"2\"\n");
  root->setAttribute("n", "1");
  // Setting a name again changes the value and keeps its place.
  root->setAttribute("n", "2");
  root->add("v", "1 < 2 > 0 & \r\n");
  root->add("empty")->add("deep");
  // Line breaks in attributes and carriage returns in texts are written as numbers, since an XML
  // parser would otherwise turn them into blanks and line feeds.
  EXPECT_EQ(root->toXml(2), R"(<config url="a?b=1&amp;c=&quot;2&quot;&#10;" n="2">
  <v>1 &lt; 2 &gt; 0 &amp; &#13;
</v>
  <empty>
    <deep/>
  </empty>
</config>)");
  for (int indent : {0, 3}) EXPECT_EQ(XmlElement::parse(root->toXml(indent))->toXml(), root->toXml());
  // Next to children, the indentation must not become a part of the text.
  root->text = "mixed";
  EXPECT_EQ(XmlElement::parse(root->toXml(2))->text, "mixed");
}

TEST(Xml, NamesThePlaceOfDamage) {
  std::string deep;
  for (int i = 0; i < 100000; i++) deep += "<a>";
  std::string closed = deep;
  for (int i = 0; i < 100000; i++) closed += "</a>";
  // Columns count characters, not bytes: é takes one. In closed, 201 tags fill 603 columns, so
  // column 605 is the name in the 202nd, where the nesting becomes too deep. The unclosed run is
  // reported at its last column instead.
  const std::pair<std::string, std::string_view> cases[] = {
      {"", "line 1, column 1"},
      {"  \n ", "line 2, column 2"},
      {"<a>\n<b></a>", "line 2, column 6"},
      {"<a>\n é <b", "line 2, column 5"},
      {"<a/>\n<b/>", "line 2, column 2"},
      {"404 <a/>", "line 1, column 1"},
      {"<a x=1/>", "line 1, column 6"},
      {std::string("<a>\0</a>", 8), "line 1, column 4"},
      {deep, "line 1, column 300000"},
      {closed, "line 1, column 605"},
  };
  for (auto& [text, place] : cases) {
    try {
      XmlElement::parse(text);
      ADD_FAILURE() << text.substr(0, 50);
    } catch (const FormatError& e) {
      // The colon keeps "column 1" from matching "column 10".
      EXPECT_TRUE(std::string_view(e.message()).starts_with(std::string(place) + ":"))
          << text.substr(0, 50) << e.message();
    }
  }
}
