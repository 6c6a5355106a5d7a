/*
 * Turns a Curve into one line of text and back; floatsToText and floatsFromText handle the numbers
 * of each key.
 */
#include "engine/templates/curveText.h"

#include "engine/templates/fieldText.h"
#include "kernel/text.h"

Value Crossing<Curve>::box(const Curve& curve) {
  // A key gets all four numbers here, though unbox also takes two and leaves the slopes to
  // Curve::add.
  std::vector<std::string> parts;
  for (const Curve::Key& key : curve.keys())
    parts.push_back(eng::floatsToText({key.time, key.value, key.slopeIn, key.slopeOut}));
  if (curve.end == Curve::End::PingPong) parts.push_back("pingpong");
  return join(parts, ";");
}

Curve Crossing<Curve>::unbox(const Value& text) {
  Curve curve;
  for (const std::string& part : splitNonEmpty(text.to<std::string>(), ";")) {
    if (part == "pingpong")
      curve.end = Curve::End::PingPong;
    else if (const auto key = eng::floatsFromText(part, 2, 4); key.size() == 2)
      curve.add(key[0], key[1]);
    else
      curve.add({key[0], key[1], key[2], key[3]});
  }
  return curve;
}
