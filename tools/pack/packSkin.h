/*
 * Builds the picture and sound files of a skin and writes them below a resource folder with
 * practice::installFile. packAtlas zips PNG pictures and puts an index beside them, while
 * packTones reads text lines and has toneFile compute the samples. Both take their input from the
 * engine's own skin and packaged folder, not from a parameter.
 */
#pragma once
#include "engine/assets/Skin.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "server/packing.h"

// The game finds its icons through an index of atlases. All sprites of the skin that don't stretch become one atlas.
inline void packAtlas(const std::string& resources, const std::string& language) {
  const std::string atlas = "atlas/" + language + "/skin.prefab";
  ZipWriter pictures;
  for (const std::string& name : eng::skin().icons()) {
    const Ref<eng::Sprite> sprite = eng::skin().sprite(name);
    if (!sprite) throw FormatError("the sprite " + name + " can't be drawn");
    pictures.add(name + ".png", sprite->texture->png());
  }
  practice::installFile(resources + "/" + atlas, pictures.finish());
  practice::installFile(resources + "/atlas/" + language + "/atlas.json", eng::skin().atlasIndex(atlas));
}

// Notes such as "440:0.25" as a WAV file. Each is plucked and dies away.
inline std::string toneFile(std::span<const std::string> notes) {
  constexpr uint32_t kRate = 22050;
  // Copies the lowest bytes of the value, which gives the little-endian order of WAV only on a
  // little-endian machine.
  auto number = [](uint32_t value, size_t bytes) { return std::string(reinterpret_cast<const char*>(&value), bytes); };
  std::string samples;
  for (const std::string& note : notes) {
    const auto parts = split(note, ":");
    if (parts.size() != 2) throw FormatError("the note " + note + " should read hertz:seconds");
    const float hertz = parse<float>(parts[0]), seconds = parse<float>(parts[1]);
    // "440:0.25" gives 5513 samples, as 5512.5 is the bound. Zero seconds gives none, so the
    // division by seconds isn't reached.
    for (int i = 0; i < seconds * kRate; i++) {
      const float time = float(i) / kRate, left = 1 - time / seconds, turn = 2 * kPi * hertz * time;
      // The level rises over the first 1/300 second to avoid a click, then falls with the square
      // of the time left.
      const float level = std::min(time * 300, 1.f) * left * left * (std::sin(turn) + std::sin(2 * turn) / 4);
      // The sum of both sines stays below 1.25, so a sample stays within 11250 and fits 16 signed
      // bits.
      samples += number(uint32_t(int32_t(level * 9000)), 2);
    }
  }
  const auto size = uint32_t(samples.size());
  // The 36 counts the header bytes after the RIFF size field.
  return "RIFF" + number(size + 36, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(kRate, 4) +
         number(kRate * 2, 4) + number(2, 2) + number(16, 2) + "data" + number(size, 4) + samples;
}

inline void packTones(const std::string& resources) {
  for (const std::string& file : eng::listFiles(eng::packagedDir() + "/skin", "*.tones"))
    for (const std::string& line : splitNonEmpty(eng::readFile(file), "\n")) {
      const auto words = splitNonEmpty(line, " ");
      // The first word is the target path, the others are notes; a path without notes is skipped.
      if (words.size() > 1 && !line.starts_with('#'))
        practice::installFile(resources + "/" + words[0], toneFile(std::span(words).subspan(1)));
    }
}
