/*
 * Lays out the gift box page as a panel and a view. MarryPandoraPanel deals with events and
 * queries and passes stored messages down; MarryPandoraView keeps the last box and partner message
 * and draws its widgets from them. Many widgets are looked up below another one, and C++ builds
 * members in the order of their declaration, so a parent must stay above whatever is built from
 * it.
 */
#pragma once
#include "features/marriage/marryParts.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/layout/textHelpers.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

// The gift boxes of a couple. Each buys one for the other, who draws one gift at once and another one every day.
class MarryPandoraView : public KContainer {
  CLASS(MarryPandoraView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void SetBoxData(const Ref<PbBoxInfo>& boxes);
  void SetModelData(const Ref<PbModelInfo>& partner);

 private:
  // A gift with the button that draws it.
  struct Gift {
    // The kind is captured by value, since the click comes long after the constructor has ended.
    // It goes to MarriageGetBox as a number, 0 for OnceGift and 1 for DailyGift, so the order of
    // that enum matters.
    Gift(ChildOrigin from, MarryManager::BoxGift kind)
        : button(from, "Button_lingqu", [kind] { MarryManager::Instance()->MarriageGetBox(kind); }),
          label(button.button, "label") {}
    void show(bool hasBox, uint32_t drawn) const;
    // Must stay above label, which is looked up below this button and so needs it built first.
    DotButton button;
    Child<eng::Text> label;
  };
  void askForBoxes();
  void showAll();
  void showGifts() const;
  void showDays() const;
  void sayWhyResting() const;
  // A message alone doesn't mean a box: a gain_time of 0 in it says that there is none.
  bool hasBox() const { return _boxInfo && _boxInfo->gain_time != 0; }
  void buy();

  Child<eng::Text> ownDays_{this, "Label_txtwodemoheshijian"};
  Child<eng::Node> hints_{this, "Container_tishixinxi"};
  Child<eng::Text> hint_{hints_, "Label_txttishi"};
  Caption ask_{hints_, "Label_txtqingqiuzengsong", 40099}, drawHint_{hints_, "Label_txtlingjiangshijian", 40101},
      notice_{hints_, "Label_txtzhuyi", 40102};
  View<Underline> askLine_{hints_, "Label_txtqingqiuzengsong"};
  // Shares its node with a caption and an underline, which together make the text a link that asks
  // the partner for a box.
  View<KDummyButton> askButton_{hints_, "Label_txtqingqiuzengsong", [] { MarryManager::Instance()->MarriageAskBox(); }};
  Caption ownBox_{this, "Container_mohewo/Label_txtxuanzhebuwei", 40094},
      partnersBox_{this, "Container_moheta/Label_txtxuanzhebuwei", 40103};
  View<ReorderUISortingOrder> aboveModel_{this, "Container_upside"};
  Child<eng::Text> partnersDays_{this, "Container_upside/Label_txttadedaojishi"};
  Child<KButton> buy_{this, "Button_weitagoumai", &MarryPandoraView::buy};
  Caption buyLabel_{buy_, "label", 40106};

  Child<eng::Node> daily_{this, "Container_meitiankeling"};
  Gift dailyGift_{daily_, MarryManager::DailyGift};
  Child<eng::Text> dailyTitle_{daily_, "Label_txtmeitianlingqu"};
  Child<KScrollView> dailyScroll_{daily_, "ScrollView_meitianjiangpin"};
  Child<KList> dailyItems_{dailyScroll_, "mask/content", {.rows = 1, .gapBeside = 5}};
  Child<eng::Node> once_{this, "Container_goumailide"};
  Gift onceGift_{once_, MarryManager::OnceGift};
  Caption onceTitle_{once_, "Label_txtgoumailide", 40095};
  Child<eng::Text> onceItem_{once_, "Label_txtbangzhuan"};

  RulesButton rules_{this, "Button_sharedwenhao", 40131, TipsDirection::BottomRight};
  Figure partner_{this};
  // Null until a message has been set. The const methods that draw read it through hasBox() or
  // test it first, and new ones must do the same.
  Ref<PbBoxInfo> _boxInfo;
  Ref<PbModelInfo> _modelInfo;
};

class MarryPandoraPanel : public BasePanel {
  CLASS(MarryPandoraPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void askAboutCouple();
  // Reads the message from MarryData when the event comes, so the view gets the state stored at
  // that moment.
  void onBoxes() { boxes_->SetBoxData(ofPlayer<MarryData>()->boxInfo); }
  void onModel() { boxes_->SetModelData(ofPlayer<MarryData>()->modelInfo); }
  Child<eng::Node> body_{this, "Container_mohe"};
  View<MarryTopView> bar_{body_, "Container_qingyuantop"};
  View<MarryPandoraView> boxes_{body_, "Container_mohe"};
};

}  // namespace ModuleMarry
