#pragma once
#include "engine/Component.h"
#include "kernel/List.h"

// Data that templates carry for hooks of the project that made them. Without a hook they do nothing.
class AssetEntry : public Object {
  CLASS(AssetEntry, Object);
  FIELD(0, std::string, asset);
  FIELD(0, std::vector<std::string>, tokens);
  void AddToken(const std::string& token) { tokens.push_back(token); }
};

class AssetBridge : public eng::Component {
  CLASS(AssetBridge, eng::Component);
  using Entries = std::vector<Ref<AssetEntry>>;
  FIELD(0, Entries, entries);
  using Parser = Callback<void(eng::Node*, const Entries&)>;
  STATIC_FIELD(Parser, Parse);
  void AddEntry(const Ref<AssetEntry>& entry) { entries.push_back(entry); }
  void wake() override;
};

class AssetJsonBridge : public eng::Component {
  CLASS(AssetJsonBridge, eng::Component);
  FIELD(0, std::string, content);
  using Parser = Callback<void(eng::Node*, const std::string&)>;
  STATIC_FIELD(Parser, ParseJson);
  void wake() override;
};
