/*
 * Times small jobs on texts: filling patterns, sorting names and writing a date.
 */
#include <algorithm>
#include <cstdio>
#include <random>

#include "bench.h"
#include "kernel/Date.h"
#include "kernel/format.h"
#include "kernel/sort.h"
#include "kernel/text.h"

BENCH("fmt: two arguments into a short text") {
  std::string name = "Hero";
  int level = 42;
  within(0.5e-6, [&] { keep(fmt("{0} Lv.{1}", name, level)); });
}

BENCH("fmt: a float with a pattern, beside snprintf") {
  double x = 12.345;
  // The buffer becomes a std::string, so this side pays for one too.
  auto printed = [&] {
    char text[64];
    std::snprintf(text, sizeof text, "%.2f MB", x);
    keep(std::string(text));
  };
  compare(
      1.0, [&] { keep(fmt("{0:0.##} MB", x)); }, printed);
}

BENCH("sortStable, beside std::stable_sort") {
  // The fixed seed gives the same list each time. With 2000 draws from 10,000 numbers, some names
  // occur twice.
  std::mt19937 random(1);
  std::vector<std::string> list(2000);
  for (std::string& text : list) text = "name " + toText(int(random() % 10000));
  auto ours = [&] {
    // Each run sorts a fresh copy, as a second sort would find the list in order already.
    auto copy = list;
    sortStable(copy);
    keep(copy);
  };
  auto theirs = [&] {
    auto copy = list;
    std::stable_sort(copy.begin(), copy.end());
    keep(copy);
  };
  compare(1.5, ours, theirs);
}

BENCH("a date as text") {
  Date date(2019, 3, 7, 14, 5, 9);
  within(0.3e-6, [&] { keep(date.format("yyyy-MM-dd HH:mm:ss,fff")); });
}
