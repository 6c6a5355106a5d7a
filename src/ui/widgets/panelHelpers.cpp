/*
 * Feeds a dialogue text to its label bit by bit, and loads a background in pieces. SetTxtContent
 * hands the content to the writer and sets index to 1; update then drives the writer until Stop,
 * called from outside or by the writer, sets it back to 0.
 */
#include "ui/widgets/panelHelpers.h"

#include "core/log/LoggerHelper.h"
#include "engine/ui/Text.h"
#include "kernel/Method.h"

DESCRIBE(DialogComponent, BackgroundComponent, GMComponent, LoadingComponent, WaitServerRespComponent)

void DialogComponent::SetTxtContent(eng::Text* text, const std::string& content) {
  SCRIPTED(SetTxtContent, text, content);
  // Comes first because it empties the writer and resets text_ and index, which the lines below
  // fill anew.
  Clear();
  text->text("");
  writer_->GetContentStack(content);
  text_ = text;
  content_ = content;
  index = 1;
}

void DialogComponent::update() {
  // The conditions are checked before each step, so a Stop during the first one prevents the
  // second.
  for (int i = 0; i < 2 && index == 1 && text_; i++) writer_->Next(text_.get(), bind(this, &DialogComponent::Stop));
}

bool DialogComponent::IsPaused() const {
  SCRIPTED(IsPaused);
  return writer_->isPause;
}

void DialogComponent::ContinuePlay() {
  SCRIPTED(ContinuePlay);
  if (text_) writer_->ContinuePlay(text_.get());
}

void DialogComponent::Stop() {
  SCRIPTED(Stop);
  if (text_) writer_->End(text_.get(), content_);
  text_ = nullptr;
  index = 0;
  writer_->isPause = false;
}

void DialogComponent::Clear() {
  SCRIPTED(Clear);
  // Without a label Stop skips End, and so the old text is not written out.
  text_ = nullptr;
  Stop();
  writer_->Clear();
  writer_->ClearContent();
}

// ----

void BackgroundComponent::AddSprite() {
  SCRIPTED(AddSprite);
  if (node().childCount() < FRAGMENT_NUM) return;
  for (int32_t i = 0; i < FRAGMENT_NUM; i++) {
    const auto piece = GetChild("Container_bg" + toText(i))->getOrAdd<IconContainer>();
    piece->AddSpriteWithCallback(bgName + toText(i), bind(this, &BackgroundComponent::onPieceLoaded));
  }
}

void BackgroundComponent::onPieceLoaded(eng::Node*) {
  if (++loadNum_ >= FRAGMENT_NUM) onLoadedFinish.Invoke(this);
}

void GMComponent::onSend() { LoggerHelper::Error(fmt("GM<color=#FF0000>{0}</color>已经发送！", input_->text())); }
