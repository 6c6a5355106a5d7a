/*
 * Holds what the guild's panels have in common: the bar that closes them, the text inputs with
 * their limits, small text and navigation helpers, and lists that load page by page. Limits come
 * from GlobalParams and the state of the guild from GuildManager. A PagedList is driven from two
 * sides: begin() asks for page 1, the owner hands the records to show() when an answer has come,
 * and a pull past the end goes through askForMore().
 */
#include "features/guild/guildParts.h"

#include "core/error_code.h"
#include "core/texts/TessikStringUtils.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/social/guildHelpers.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/InteractionManager.h"
#include "ui/kit/lists/nextPage.h"
#include "ui/panels/PanelName.h"
#include "ui/richtext/HtmlHelper.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {

DESCRIBE(ContainerTopView, GuildNameInputView, GuildManifestoInputView)

// ---- The bar

ContainerTopView::ContainerTopView()
    : FeatureBar(FunctionIdEnum::Guild, "Button_gunbi", GuildEvents::CLOSE_GUILD_PANEL) {}

void ContainerTopView::OnEnable() {
  FeatureBar::OnEnable();
  watchPlayer(*this, "alliance_state", bind(this, &ContainerTopView::OnAllianceStateChanged));
}

void ContainerTopView::OnAllianceStateChanged() {
  SCRIPTED(OnAllianceStateChanged);
  // An alliance_state of 0 means that the player is in no guild; any other value leaves the panel
  // open.
  if (PlayerAvatar::Player()->alliance_state == 0) OnClosePanel(context);
}

// ---- Texts

void GuildNameInputView::OnCreate() {
  FilteredInput::OnCreate();
  // Init is virtual, so a derived input sets its own hint and limit without overriding OnCreate.
  // It runs after the base has been created.
  Init();
}

void GuildNameInputView::Init() {
  SCRIPTED(Init);
  constexpr int32_t kNameHintText = 20707;
  SetUp(ExtensionUtil::ToLanguage(kNameHintText), GlobalParams::GetGuildNameMaxLength());
}

void GuildManifestoInputView::Init() {
  SCRIPTED(Init);
  // Does not call the Init of the base, which would set the hint and the length limit of a guild
  // name.
  SetUp("", GlobalParams::GetGuildManifestoMaxLength());
  allowLines();
}

std::string GuildManifestoInputView::markCharacters(const std::string& text) { return markCharactersOfText(text); }

std::string nameOf(const Bytes& name) { return HtmlHelper::WithoutSizes(TessikProtoUtils::ParseByteArrToString(name)); }
std::string wordsOf(const Bytes& text) { return validText(text.view()); }

std::string membersOf(const PbAllianceRankData& guild) {
  return fmt("{0}/{1}", guild.alliance_member_count, guild.member_max_count);
}

bool mayDo(int32_t right) {
  return GameData::alliance_position_helper::HasRights(int32_t(PlayerAvatar::Player()->alliance_post), right);
}

void showInMall(int32_t itemId) {
  constexpr int32_t kMall = 66;
  const auto mall = ofPlayer<MallDataManager>();
  const auto goods = mall->GetMallDataByItemId(itemId);
  if (!goods) return;
  const int32_t type = goods->MallType(), subType = goods->MallSubType();
  const int32_t place = ExtensionUtil::IndexOf(mall->goodsOf(type, subType), goods);
  // The mall's types count from 1 but the target's arguments from 0: type 2 with subtype 1 is
  // passed as "1" and "0". The last argument is the place of the goods among those of the same
  // type and subtype.
  GameData::navigate(kMall, {toText(type - 1), toText(subType - 1), toText(place)});
}

void openTerritories() {
  if (GameData::isOpen(FunctionIdEnum::Manor, true)) GameData::navigate(FunctionIdEnum::Manor);
}

void openMenuAbout(const Value& person, eng::Node& beside, eng::Node& row) {
  constexpr float kExtraHeight = 2;
  // Takes the node two levels above the row as the list, and the row itself when it does not hang
  // that deep.
  eng::Node* list = row.parent() && row.parent()->parent() ? row.parent()->parent().get() : &row;
  InteractionManager::Instance()->ShowInteraction(person, &beside, list, PanelName::GuildInfo, 0, kExtraHeight);
}

bool isWrongLength(const std::string& text, const TextRules& rules) {
  const int32_t units = TessikStringUtils::GetBytesLength(text);
  // Both limits are themselves allowed: with least 4 and most 12, 4 and 12 pass, 3 gives tooShort
  // and 13 gives tooLong. Length is measured by GetBytesLength, not by counting characters. 0
  // stands for "nothing wrong", so the two error codes must not be 0.
  const int32_t problem = units > rules.most ? rules.tooLong : units < rules.least ? rules.tooShort : 0;
  if (problem) SystemInfoManager::Instance()->ShowErrorCodeWithObjs(problem, {});
  return problem != 0;
}

TextRules rulesForNames() {
  return {.least = GlobalParams::GetGuildNameMinLength(),
          .most = GlobalParams::GetGuildNameMaxLength(),
          .tooShort = error_code::ERR_ALLIANCE_NAME_TOO_SHORT,
          .tooLong = error_code::ERR_ALLIANCE_NAME_TOO_LONG};
}

// ---- Lists in pages

void PagedList::begin() {
  // begin() runs whenever the owner is enabled, but the pull handler may be attached just once, or
  // one pull would ask several times. The handler checks the captured handle, since it may be
  // called after the view has gone.
  if (!std::exchange(isSetUp_, true))
    whenPulledPastEnd(*list_.node().get<KScrollView>(), [this, view = view_] {
      if (view) askForMore();
    });
  // With the count at 0, a pull that comes before the first page has arrived asks for nothing.
  loaded_ = 0;
  std::invoke(request_, *GuildManager::Instance(), 1);
}

void PagedList::askForMore() const {
  // A last page that is not full means that the server has no more. With 10 per page, 20 loaded
  // records lead to a request for page 3, while 23 end the list.
  const auto perPage = size_t(GuildManager::Instance()->guildData()->perPageNum());
  if (loaded_ > 0 && loaded_ % perPage == 0)
    std::invoke(request_, *GuildManager::Instance(), int32_t(loaded_ / perPage) + 1);
}

}  // namespace ModuleGuild
