#pragma once
#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "features/functions/function_helper.h"
#include "features/guild/GuildManager.h"
#include "ui/dialogs/FeatureBar.h"
#include "ui/kit/kit.h"
#include "ui/widgets/input/FilteredInput.h"
#include "ui/widgets/lists/PageableScrollView.h"

// What the guild's panels share.
namespace ModuleGuild {

// The bar above the guild's windows. All of them close with its button, and when the player has left the guild.
class ContainerTopView : public FeatureBar {
  CLASS(ContainerTopView, FeatureBar);
  ContainerTopView();
  void OnEnable() override;
  void OnAllianceStateChanged();
};

// The name of a guild, with the limits that every guild has.
class GuildNameInputView : public FilteredInput {
  CLASS(GuildNameInputView, FilteredInput);
  void OnCreate() override;
  virtual void Init();
};

// Its notice: several lines, in which more signs are allowed.
class GuildManifestoInputView : public GuildNameInputView {
  CLASS(GuildManifestoInputView, GuildNameInputView);
  void Init() override;

 protected:
  std::string markCharacters(const std::string& text) override;
};

std::string nameOf(const Bytes& name);                   // as it is shown
std::string wordsOf(const Bytes& text);                  // other texts that players have entered, whole
std::string membersOf(const PbAllianceRankData& guild);  // "12/30"
bool mayDo(int32_t right);        // has the player's post this right? ALLIANCE_RIGHT_* of public_config
void showInMall(int32_t itemId);  // when it is on sale
void openTerritories();           // or tells why they are closed
// The menu of what can be done with another player, beside a part of his row.
void openMenuAbout(const Value& person, eng::Node& beside, eng::Node& row);

// Shows the tip of the first thing that is wrong with a text, and answers whether there was one.
struct TextRules {
  int32_t least, most;  // units
  int32_t tooShort, tooLong;
};
bool isWrongLength(const std::string& text, const TextRules& rules);
TextRules rulesForNames();

// A list that the server sends in pages. The next one is asked for when the player pulls the list past its end.
//   PagedList members_{this, "ScrollView_chengyuan", &GuildManager::AllianceMembersReq};
//   members_.begin();                                        in OnEnable: asks for the first page
//   members_.show<GuildMemberItem>(data->membersData);       when an answer has come
class PagedList {
 public:
  using Request = void (GuildManager::*)(int32_t page);
  PagedList(ChildOrigin from, std::string_view path, Request request, int32_t columns = 1)
      : view_(from.view), list_(from, path, {.columns = columns, .items = 20}), request_(request) {}

  void begin();
  void clearSelected() const { list_->ClearSelected(); }
  // `loaded` is how many records all pages so far had, where the list shows only a part of them.
  template<class Item, class T> void show(const Ref<List<T>>& records, std::optional<size_t> loaded = {}) {
    loaded_ = loaded.value_or(records->size());
    list_.show(records->size() > 0);
    if (records->size() == 0) return;
    list_->SetDataList<Item>(records);
    list_->ClearSelected();
  }

 private:
  void askForMore() const;
  const Handle<eng::Component> view_;
  View<PageableScrollView> list_;
  const Request request_;
  size_t loaded_ = 0;
  bool isSetUp_ = false;
};

}  // namespace ModuleGuild
