#pragma once
#include "features/guild/guildParts.h"
#include "features/guild/RedEnvelopeData.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleGuild {

// What the envelope says.
class RedEnvelopeThemeInputView : public FilteredInput {
  CLASS(RedEnvelopeThemeInputView, FilteredInput);
  void OnCreate() override;

 protected:
  std::string markCharacters(const std::string& text) override { return markCharactersOfText(text); }
};

// Handing out an envelope in so many shares. Of a gift the amount is given; one of his own the player pays in diamonds.
class RedEnvelopeEditView : public PopupView {
  CLASS(RedEnvelopeEditView, PopupView);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t reType, const Ref<PbRedEnvelope>& reData);
  double CheckInputMoney(double value) const;
  double CheckInputCount(double value) const;
  void OnClickSendBtn();

 private:
  // A number with its two buttons and the keypad.
  struct Number {
    Number(RedEnvelopeEditView* view, std::string_view path, int32_t captionId,
           void (RedEnvelopeEditView::*set)(double));
    void show(double value, const std::string& text);
    double value = 0;
    Child<eng::Node> row;
    Caption caption;
    Child<eng::Text> label;
    View<KDummyButton> keypad;
    Child<KButton> minus, plus;
  };
  void setMoney(double value);
  void setCount(double value);
  void showCost(const std::string& amount);
  void showSentToday();
  bool isGift() const { return type_ == RedEnvelopeType::System; }
  int32_t coin() const;

  Caption title_{this, "Label_txtbiaoti", 20870};
  Child<KButton> close_{this, "Button_gunbi", &PopupView::OnClickCloseBtn};
  Number money_{this, "Container_jine", 20871, &RedEnvelopeEditView::setMoney};
  Number count_{this, "Container_geshu", 20872, &RedEnvelopeEditView::setCount};
  Caption themeCaption_{this, "Container_liuyan/Label_txtliuyan", 20881};
  View<RedEnvelopeThemeInputView> theme_{this, "Container_liuyan/Container_shurukuang"};
  Child<eng::Node> cost_{this, "Container_huobi"};
  Child<eng::Text> costText_{cost_, "Label_txtshuliang"};
  View<IconContainer> costIcon_{cost_, "Container_icon"};
  Child<eng::Text> coinName_{this, "Label_txthuobi"}, sentToday_{this, "Label_txtcishu"};
  Child<KButton> send_{this, "Button_fasong", &RedEnvelopeEditView::OnClickSendBtn};
  std::optional<Vec2> costPlace_;  // as the template has it
  int32_t type_ = RedEnvelopeType::System;
  Ref<PbRedEnvelope> gift_;
};

// Moves a row of an amount and an icon so that a short number stays in its middle.
void centreAmount(eng::Node& row, const eng::Text& amount, std::optional<Vec2>& place);

}  // namespace ModuleGuild
