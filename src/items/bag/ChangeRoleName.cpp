/*
 * Takes a new name for the character, checks it, and sends it after a last question. The confirm
 * button filters the text and starts a word check that answers through a callback; judge then
 * refuses the name or passes it to askToConfirm. One text, hint_, serves both as the prompt in an
 * empty field and as the display of a refused name, and _illegal makes it appear although the
 * field isn't empty. closings_ ties each answer to the opening that asked for it.
 */
#include "items/bag/ChangeRoleName.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikStringUtils.h"
#include "features/character/playerNames.h"
#include "features/chat/filter/BadWordFilter.h"
#include "features/chat/filter/FilterWordsData.h"
#include "items/BagManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "login/servers/ServerListManager.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBag {

DESCRIBE(ChangeRoleName)

static constexpr int32_t kHintText = 2964;

void ChangeRoleName::OnCreate() {
  input_->onSelect.AddListener(bind(this, &ChangeRoleName::OnInputSelect));
  input_->onDeSelect.AddListener(bind(this, &ChangeRoleName::OnInputDeSelect));
}

void ChangeRoleName::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  hint_->text(ExtensionUtil::ToLanguage(kHintText));
  // Emptied before ShowInputTips reads it, so each opening starts with the hint in view.
  input_->text("");
  card_->SetItemDataWithBaseItemInfo(ItemInfoCreator::CreateItemInfo(cardItemID, 1));
  keepCurrent(this, {kHisThings}, &ChangeRoleName::showCards);
  showCards();
  SetData(data);
  ShowInputTips();
  BasePanel::OnShow(data);
}

void ChangeRoleName::showCards() { cardCount_->text(fmt("{0}/1", itemRules::heldByPlayer(cardItemID))); }

void ChangeRoleName::OnClose() {
  SCRIPTED(OnClose);
  // Answers still under way now carry an older count and are dropped.
  closings_++;
  BasePanel::OnClose();
}

// ---- the hint

// It stands where the typed name is seen otherwise.
void ChangeRoleName::showHint(bool isShown) {
  hint_.show(isShown);
  input_->label()->enabled(!isShown);
}

void ChangeRoleName::ShowInputTips() {
  SCRIPTED(ShowInputTips);
  // A field with nothing but blanks counts as empty here.
  if (_illegal || trimmed(input_->text()).empty()) showHint(true);
}

void ChangeRoleName::HideInputTips() {
  SCRIPTED(HideInputTips);
  showHint(false);
}

void ChangeRoleName::OnInputSelect(KInputField* input) {
  SCRIPTED(OnInputSelect, input);
  HideInputTips();
  hint_->text(ExtensionUtil::ToLanguage(kHintText));  // a refused name may have stood there
}

void ChangeRoleName::OnInputDeSelect(KInputField* input) {
  SCRIPTED(OnInputDeSelect, input);
  if (input->text().empty()) ShowInputTips();
}

void ChangeRoleName::OnClickHint() {
  SCRIPTED(OnClickHint);
  input_->edit();
}

// ---- the checks

// The name with the server's own in red; none when the two are far enough apart.
static std::optional<std::string> likenessToServerName(const std::string& name) {
  const std::string server = ServerListManager::GetServerName(PlayerAvatar::Player()->server_id);
  if (!resemblesServer(name, server)) return {};
  const auto red = [](const std::string& text) { return "<color=#f22424>" + text + "</color>"; };
  // A name that contains the server's has just that part in red: for the server Oak, RedOak shows
  // Red plain and Oak coloured. One that is merely similar turns red as a whole.
  return contains(name, server) ? replace(name, server, red(server)) : red(name);
}

std::string ChangeRoleName::DoFilterText(const std::string& text) {
  SCRIPTED(DoFilterText, text);
  constexpr int32_t kMode = 1, kWordsPatternsAndCharacters = 14;
  const auto filter = FilterWordsData::Instance();
  const std::string plain = filter->RenameFilterContentWithSpecialWords(text, kMode, kWordsPatternsAndCharacters);
  return filter->FilterContentWithFilter(plain, kMode, kWordsPatternsAndCharacters);
}

void ChangeRoleName::OnSureButtonClick() {
  SCRIPTED(OnSureButtonClick);
  _illegal = false;
  // From here on only the filtered text is used, for the checks, the question and the request
  // alike.
  const std::string name = DoFilterText(input_->text());
  const bool hasForbiddenWord =
      FilterWordsData::Instance()->IsExsitFilterWord;  // by the answer it may be another text's
  const auto onAnswer = [=, panel = Handle(this), closings = closings_](bool isBanned) {
    // The panel may be gone or opened anew by the time of the answer: asked at count 0 and closed
    // once since, it stands at 1, and the answer is ignored.
    if (panel && panel->closings_ == closings) panel->judge(name, isBanned, hasForbiddenWord);
  };
  BadWordFilter::IsExsitBadWord(name, onAnswer, false);
}

void ChangeRoleName::judge(const std::string& name, bool isBanned, bool hasForbiddenWord) {
  constexpr int32_t kTooShort = 3, kTooLong = 4, kTooManySpecialsTip = 30010;
  // The first check that fails decides the message, as each one returns.
  if (isBanned) return reject(name);
  if (const auto marked = likenessToServerName(name)) return reject(*marked);
  if (hasForbiddenWord) return reject(name);

  const int32_t length = TessikStringUtils::GetBytesLength(name);
  const bool isTooLong = length > GlobalParams::GetRoleNameMaxLength();
  // Both limits are themselves allowed: with 4 and 14, lengths 3 and 15 fail while 4 and 14 pass.
  // Unlike reject, this leaves the typed name in view.
  _illegal = isTooLong || length < GlobalParams::GetRoleNameMinLength();
  if (_illegal) return SystemInfoManager::Instance()->ShowErrorCodeWithObjs(isTooLong ? kTooLong : kTooShort, {});
  if (hasTooManySpecials(name)) return SystemInfoManager::Instance()->Show(kTooManySpecialsTip);
  askToConfirm(name);
}

void ChangeRoleName::reject(const std::string& shown) {
  constexpr int32_t kForbiddenName = 29;
  hint_->text(shown);
  // Must be set before ShowInputTips, which would otherwise leave the hint hidden, as the field
  // still holds the typed name.
  _illegal = true;
  ShowInputTips();
  SystemInfoManager::Instance()->ShowErrorCodeWithObjs(kForbiddenName, {});
}

void ChangeRoleName::askToConfirm(const std::string& name) {
  constexpr int32_t kQuestionText = 2968, kOkText = 20027, kCancelText = 51134;
  // Either answer closes the panel, so after a refusal the name has to be typed again.
  const auto close = [] { ExtensionUtil::Close(PanelName::ChangeRoleName); };
  const auto rename = [=] {
    BagManager::UseChangeNameCardReq({name});
    close();
  };
  ask({.title = kUsualTitle,
       .text = ExtensionUtil::ToLanguage(kQuestionText, name),
       .sure = kOkText,
       .onSure = rename,
       .cancel = kCancelText,
       .onCancel = close});
}

}  // namespace ModuleBag
