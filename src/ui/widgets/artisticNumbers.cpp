/*
 * Draws numbers from pictures in three ways. Two lists collect their numbered places in Init and
 * share showDigits, which turns the value into characters and hands each place its digit: one kind
 * switches between ten images, the other dresses a single image from a list of looks. Init has to
 * come before Refresh, since without places nothing is shown. The third kind needs no places: it
 * copies glyph models for the characters of a text, reuses the copies that still fit and lays them
 * out in a row.
 */
#include "ui/widgets/artisticNumbers.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(ArtisticNumber, ArtisticNumberList, ImageNumberData, ImageNumber, ImageNumberList, ArtNumberList)

// The image of a digit under the name that the view knows, or under that of the common template.
static Found<eng::Node> findDigitImage(eng::Node& place, const std::string& imageName, int32_t digit) {
  const Found image = place.find(imageName + toText(digit));
  return image ? image : place.find("Image_digit" + toText(digit));
}

template<class Place> static std::vector<Handle<Place>> findPlaces(eng::Node& list, const std::string& itemName,
                                                                   const std::string& imageName, int32_t maxCount) {
  std::vector<Handle<Place>> places;
  for (int32_t i = 0; i < maxCount; i++) {
    eng::Node* place = list.find(itemName + toText(i));
    // Places are numbered without gaps: if 0, 1 and 3 exist, only the first two are found, so a
    // list may hold fewer than maxCount.
    if (!place) break;
    eng::furnishGrown(*place, "Widgets/DigitPlace");
    places.push_back(place->getOrAdd<Place>());
    places.back()->Init(imageName);
  }
  return places;
}

template<class Place, class Show> static void showDigits(std::vector<Handle<Place>> places, int64_t value, bool padZero,
                                                         bool positiveSequence, Show show) {
  std::string digits = toText(std::max<int64_t>(value, 0));
  // For 42 in four places this gives 0042. It comes before the reversal, so that the zeros end up
  // in the high places: 2400 from place 0 on.
  if (padZero && digits.size() < places.size()) digits.insert(0, places.size() - digits.size(), '0');
  if (!positiveSequence) std::ranges::reverse(digits);
  // Digits beyond the last place are cut from the end of the string: 12345 in three places shows
  // 123, or 543 when reversed.
  for (size_t i = 0; i < places.size(); i++) {
    places[i]->Visible(i < digits.size());
    if (i < digits.size()) show(*places[i], digits[i] - '0');
  }
}

// ---- Ten images for each place

void ArtisticNumber::Init(const std::string& imageName) {
  SCRIPTED(Init, imageName);
  for (int32_t digit = 0; digit < MAX_NUMBER_COUNT; digit++) images_[digit] = findDigitImage(node(), imageName, digit);
}

void ArtisticNumber::Refresh(int32_t value) {
  SCRIPTED(Refresh, value);
  // A value outside 0 to 9 matches no image and leaves the place blank.
  for (int32_t digit = 0; digit < MAX_NUMBER_COUNT; digit++)
    if (images_[digit]) images_[digit]->active(digit == value);
}

void ArtisticNumber::Data(int32_t value) {
  SETTER(Data, value);
  Refresh(value);
}

void ArtisticNumberList::Init(const std::string& itemName, const std::string& imageName, int32_t maxCount) {
  SCRIPTED(Init, itemName, imageName, maxCount);
  MAX_PLACES = maxCount;
  artisticNumberList = findPlaces<ArtisticNumber>(node(), itemName, imageName, maxCount);
}

void ArtisticNumberList::Refresh(int32_t value, bool padZero, bool positiveSequence) {
  SCRIPTED(Refresh, value, padZero, positiveSequence);
  RefreshLong(value, padZero, positiveSequence);
}

void ArtisticNumberList::RefreshLong(int64_t value, bool padZero, bool positiveSequence) {
  SCRIPTED(RefreshLong, value, padZero, positiveSequence);
  showDigits(artisticNumberList, value, padZero, positiveSequence,
             [](ArtisticNumber& place, int32_t digit) { place.Refresh(digit); });
}

// ---- One image for each place

void ImageNumber::Init(const std::string& imageName) {
  SCRIPTED(Init, imageName);
  for (int32_t digit = 0; digit < MAX_NUMBER_COUNT; digit++)
    if (eng::Node* image = node().find("Image_digit" + toText(digit))) image->active(digit == 9);
  // The loop has left only the nine of the common template active, the same one that is taken here
  // when the view has no image under its own name.
  image_ = findDigitImage(node(), imageName, 9)->get<eng::Image>();
}

void ImageNumber::Refresh(const Ref<ImageNumberData>& value) {
  SCRIPTED(Refresh, value);
  image_->alpha(value ? 1 : 0);
  if (!value) return;
  image_->node().makeRect().at(value->position.xy());
  image_->node().rect()->size(value->size);
  image_->sprite(value->sprite);
}

void ImageNumber::Data(const Ref<ImageNumberData>& value) {
  SETTER(Data, value);
  Refresh(value);
}

void ImageNumberList::Init(const std::string& itemName, const std::string& imageName, const Digits& imageList,
                           int32_t maxCount) {
  SCRIPTED(Init, itemName, imageName, imageList, maxCount);
  MAX_PLACES = maxCount;
  artisticNumberList = findPlaces<ImageNumber>(node(), itemName, imageName, maxCount);
  imageDict_ = imageList;
}

void ImageNumberList::Refresh(uint32_t value, bool padZero, bool positiveSequence) {
  SCRIPTED(Refresh, value, padZero, positiveSequence);
  RefreshLong(value, padZero, positiveSequence);
}

void ImageNumberList::RefreshLong(int64_t value, bool padZero, bool positiveSequence) {
  SCRIPTED(RefreshLong, value, padZero, positiveSequence);
  // The list of looks is indexed by the digit itself, so entry 0 is the look of zero; an entry of
  // none makes the place transparent.
  showDigits(artisticNumberList, value, padZero, positiveSequence,
             [&](ImageNumber& place, int32_t digit) { place.Refresh(Ref((*imageDict_)[digit])); });
}

// ---- Copies of glyphs

void ArtNumberList::InitNumberDict() {
  SCRIPTED(InitNumberDict);
  // Both wake and SetNumberByString come here, so a number may be set before the widget wakes.
  if (!numberDict_.empty()) return;
  models_->active(true);
  for (int i = 0; i < models_->childCount(); i++) {
    eng::Node* model = models_->child(i);
    // A model named num_7 is found under '7'.
    if (!model->name.empty()) numberDict_.set(toU16(model->name).back(), model);
    model->active(false);
  }
}

void ArtNumberList::SetNumber(int64_t value) {
  SCRIPTED(SetNumber, value);
  SetNumberByString(toText(value));
}

void ArtNumberList::SetNumberWithGap(int64_t value, int32_t gap) {
  SCRIPTED(SetNumberWithGap, value, gap);
  gap_ = gap;
  SetNumber(value);
}

void ArtNumberList::SetNumberByString(const std::string& content) {
  SCRIPTED(SetNumberByString, content);
  InitNumberDict();
  std::u16string characters = toU16(content);
  // Dropped first, so that positions in the text and in shown_ match: with glyphs for digits only,
  // -12 becomes 12.
  std::erase_if(characters, [&](char16_t character) { return !numberDict_.has(character); });
  // Going from 100 to 99 destroys the third copy.
  for (size_t i = characters.size(); i < shown_.size(); i++) eng::destroyNow(shown_[i].node.get());
  shown_.resize(characters.size());
  for (size_t i = 0; i < characters.size(); i++) updateGlyph(shown_[i], characters[i]);
  AdjustNumberPostion();
}

void ArtNumberList::updateGlyph(Glyph& glyph, char16_t character) {
  // From 129 to 123 only the last copy is made anew.
  if (glyph.node && glyph.character == character) return;
  eng::destroyNow(glyph.node.get());
  eng::Node& model = *numberDict_[character];
  glyph = {character, eng::spawn(&model, &node())};
  glyph.node->makeRect().hang({}, model.makeRect().size());
  glyph.node->localScale(Vec3::one);
  // The model was switched off in InitNumberDict, so its copy has to be switched on.
  glyph.node->active(true);
}

void ArtNumberList::AdjustNumberPostion() {
  SCRIPTED(AdjustNumberPostion);
  float width = 0;
  for (size_t i = 0; i < shown_.size(); i++) {
    eng::Rectangle& glyph = shown_[i].node->makeRect();
    // Widths of 20 and 30 with a gap of 5 put the glyphs at 0 and 25 and give a width of 50. In
    // height a glyph is set off by half the difference: 40 in 60 sits at -10.
    glyph.at({width + float(i) * float(gap_), (glyph.height() - node().makeRect().height()) / 2});
    width += glyph.width();
  }
  ExtensionUtil::SetWidth(&node(), width);
}
