#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"

class TextBlock;

// A part of a TextBlock's content. It hands out fragments, the nodes that stand on the lines, until it is finished.
class ContentElement : public Object {
  CLASS(ContentElement, Object);
  FIELD(0, std::string, Content);
  Handle<::TextBlock> TextBlock;  // set when it is queued

  // The next fragment, below `parent`; none when nothing more fits into the width, or nothing is left.
  virtual eng::Node* GetFragment(eng::Node& parent, float availableWidth) = 0;
  virtual std::string GetFragmentName() = 0;
  virtual void PopulateContent();  // its turn has come
  virtual bool IsFinished() const = 0;
  virtual Vec2 GetFragmentPostion() const;  // from its place on the line
  virtual Vec2 GetFragmentSize() const;
  virtual void AddFragmentComponent(eng::Node& fragment);  // gives a new fragment what it shows

 protected:
  explicit ContentElement(std::string content) : Content(std::move(content)) {}
  eng::Node* makeFragment(eng::Node& parent);
};

// A run of text. It is cut after the last character that fits, also within a word, and at each line break.
class TextElement : public ContentElement {
  CLASS(TextElement, ContentElement);
  explicit TextElement(std::string content);

  eng::Node* GetFragment(eng::Node& parent, float availableWidth) override;
  std::string GetFragmentName() override;
  void PopulateContent() override;
  bool IsFinished() const override { return next_ == Content.size(); }
  Vec2 GetFragmentSize() const override;
  void AddFragmentComponent(eng::Node& fragment) override;
  virtual Found<eng::Text> AddTextComponent(eng::Node& fragment);

 protected:
  void DigestContent(float availableWidth);
  std::string fragmentContent_;  // of the last cut

 private:
  std::vector<eng::TextCursor> cursors_;  // one for each 16-bit unit
  size_t next_ = 0, nextUnit_ = 0;        // the first character that isn't placed: in Content, and in the cursors
  float lineRest_ = 0;                    // what a fragment that ends its line takes up
  int32_t lineBreaks_ = 0;                // in a row behind the last cut
  const int32_t elementIndex_;
  int32_t fragmentIndex_ = 0;
};

// Something that is placed whole: an emoji, a link. Derived classes give its size and its look.
class GraphicElement : public ContentElement {
  CLASS(GraphicElement, ContentElement);
  explicit GraphicElement(std::string content);

  eng::Node* GetFragment(eng::Node& parent, float availableWidth) override;
  std::string GetFragmentName() override;
  bool IsFinished() const override { return isFinished_; }
  virtual bool CheckIsOutOfLineWidth(float lineWidth) const;
  void Abort() { isFinished_ = true; }

 private:
  const int32_t elementIndex_;
  bool isFinished_ = false;
};
