#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// A web service that looks for forbidden words, where the web configuration names one. The client's own filter then
// leaves words and patterns to it.
class BadWordFilter : public Object {
  CLASS(BadWordFilter, Object);
  static bool IsActive();
  // The callback is told whether the text is banned: at once without a service, else later. It is never called when the
  // service fails, or when the same text is being checked already; a tip says so. A late answer counts as "clean".
  static void IsExsitBadWord(const std::string& text, const Callback<void(bool)>& callback, bool isTips);
  // The same with the text in which forbidden words are masked. The link data of a chat text isn't looked at.
  static void DoFilterWord(const std::string& text, const Callback<void(bool, const std::string&)>& callback);

  using Answer = Callback<void(const std::string& value, const std::string& error)>;
  static void RequestHttp(const std::string& kind, const std::string& text, const Answer& callback);
  static std::string GetHost();
  static std::string UrlFormat(const std::string& host, const std::string& kind, const std::string& text);
};
