#pragma once
#include "features/character/titles/MarriageTitleInfo.h"
#include "protocol/marriage.h"

// The states of a title. One with a time limit runs out.
CONSTANTS(TitleStateType, New = 0, Normal = 1, OverdueUncheck = 2, OverdueChecked = 3, NeverGet = 4);

namespace Modules::Data {

// The titles that the player holds, also those that have run out. He wears one of them above his head.
class TitleData : public Object {
  CLASS(TitleData, Object);
  // Where the effect of a title is, with its name in place of {0}. The start sets both for the player's language.
  STATIC_FIELD(std::string, PATH_FORMAT, "fx/ui/title/{0}.prefab");
  STATIC_FIELD(std::string, PATH_FORMAT_WITH_LANGUAGE, "fx/ui/title/cn/{0}.prefab");

  FIELD(0, Ref<ById<Ref<PbTitleInfo>>>, TitleDataDic, make<ById<Ref<PbTitleInfo>>>());
  FIELD(0, Ref<List<int32_t>>, NewTitleList, make<List<int32_t>>());  // those that he has not looked at
  FIELD(0, Ref<ById<Ref<MarriageTitleInfo>>>, marriageTitleDict, make<ById<Ref<MarriageTitleInfo>>>());
  FIELD(0, Ref<MarriageTitleInfo>, GainingMarryTitle);  // the next one of the couple
  FIELD(0, bool, getFirstTitle);                        // he was asked to wear his first title
  FIELD(0, Ref<script::ScriptTable>, luaScritp);

  ~TitleData() override;

  // ---- what the server says
  void Fill(const Ref<PbTitleList>& titleBag);
  void AddTitle(const Ref<PbTitleInfo>& titleInfo);
  void UpdateTitleState(int32_t title_id);  // he has looked at it
  void UpdateMarriageTitleInfo(const Ref<PbMarriageTitles>& marriageTitle);

  // ---- questions
  bool CheckNotice();  // of the function; the scripts answer
  int32_t GetTitleState(int32_t titleId) const;
  Ref<PbTitleInfo> GetTitleInfo(int32_t titleId) const;  // none when he doesn't hold it
  Ref<List<int32_t>> GetAvailableTitleList() const;      // those that have not run out
  int32_t GetMaxFightForceTitleId() const;               // 0: there is none
  int32_t GetDefaultSelectId();                          // -1: there is none
  int32_t GetOwnedAllianceTitle() const;                 // 0: there is none

  void DelNewTitle(int32_t title_id);
  void CheckAndAddTimer(int32_t titleId);  // announces the moment at which it runs out
  bool CheckPutOnFirstTitle(int32_t titleId);

 private:
  bool isAvailable(int32_t titleId) const;
  void UpdateNewTitle();
  void CheckAutoPutOn(int32_t titleId);  // some are worn as soon as he holds them
  void RemoveAllTimer();
  void SetTitleOverdue(int32_t titleId);
  OrderedMap<int32_t, uint32_t> timers_;  // by title
};

}  // namespace Modules::Data

using Modules::Data::TitleData;
