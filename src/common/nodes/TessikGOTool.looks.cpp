/*
 * Changes how texts, images, text meshes and materials look, and measures texts to cut them to a
 * width. The measuring rests on fittingPartOf, which adds up single characters; StringEllipsis
 * combines the methods built on it. Overrides for renderers go through one shared block:
 * GetGlobalMaterialPropertyBlock creates or empties it, SetGlobalMaterialPropertyBlockColor fills
 * it, and FlushGlobalPropertyBlock puts its values on a renderer, in that order. The block is
 * static, so values stay in it for the next user until it is emptied.
 */
#include "common/nodes/TessikGOTool.h"

#include "engine/TextMetrics.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "render/objects/materialOf.h"

namespace Common::Utils {

// Each character counts in whole pixels, without its style.
static int32_t pixelsOf(const eng::Text& text, std::string_view character) {
  // Rounding happens for each character, so sums can differ from the width of the whole string:
  // three characters of 7.4 pixels count 21, not 22. With rich off, the characters of style tags
  // are counted like others.
  return int32_t(
      std::lround(eng::naturalWidth(character, {.font = text.font().get(), .size = text.size(), .rich = false})));
}

// The beginning of a text that fits a width: where it ends, between two characters, and how wide
// it is.
struct FittingPart {
  size_t bytes = 0;
  int32_t pixels = 0;
};

// Takes characters while their sum stays within the width; a sum equal to it still fits. With
// one-byte characters of 10 pixels and a width of 25, two are taken, the third would make 30, and
// the result is 2 bytes and 20 pixels.
static FittingPart fittingPartOf(const eng::Text& text, std::string_view content, int32_t width) {
  FittingPart part;
  for (size_t end = 0; end < content.size(); part.bytes = end) {
    nextChar(content, end);
    // Here part.bytes is still the start of this character. It moves to the end only in the step
    // of the loop, which the break skips, so a character that doesn't fit is never included.
    const int32_t pixels = part.pixels + pixelsOf(text, content.substr(part.bytes, end - part.bytes));
    if (pixels > width) break;
    part.pixels = pixels;
  }
  return part;
}

static void changeChannels(eng::Graphic& graphic, Color wanted) {
  // Only exactly -1 stands for the present value: {-1, -1, -1, 0.5} changes the alpha and nothing
  // else. The colour is then set once, with all four channels.
  for (const auto channel : {&Color::r, &Color::g, &Color::b, &Color::a})
    if (wanted.*channel == -1) wanted.*channel = graphic.color().*channel;
  graphic.color(wanted);
}

void TessikGOTool::SetText(eng::Text* text, const std::string& content) {
  SCRIPTED_STATIC(TessikGOTool, SetText, text, content);
  text->text(content);
}

void TessikGOTool::GetTxtAlignmentIntForLua(eng::Text* txt, int32_t& alignment) {
  SCRIPTED_STATIC(TessikGOTool, GetTxtAlignmentIntForLua, txt, alignment);
  alignment = txt->align();
}

int32_t TessikGOTool::GetTextLen(eng::Text* text, const std::string& str) {
  SCRIPTED_STATIC(TessikGOTool, GetTextLen, text, str);
  // The largest possible limit makes the loop run through the whole string instead of stopping at
  // a fit.
  return fittingPartOf(*text, str, INT32_MAX).pixels;
}

bool TessikGOTool::IsTextLenOver(eng::Text* text, int32_t width) {
  SCRIPTED_STATIC(TessikGOTool, IsTextLenOver, text, width);
  // The text is too long as soon as the fitting part leaves out even one byte of it.
  return fittingPartOf(*text, text->text(), width).bytes < text->text().size();
}

std::string TessikGOTool::StripLength(eng::Text* text, int32_t width) {
  SCRIPTED_STATIC(TessikGOTool, StripLength, text, width);
  // The cut falls where nextChar ended a character, so one of several bytes isn't split.
  return text->text().substr(0, fittingPartOf(*text, text->text(), width).bytes);
}

void TessikGOTool::StringEllipsis(eng::Text* text, int32_t maxWidth, const std::string& suffix) {
  SCRIPTED_STATIC(TessikGOTool, StringEllipsis, text, maxWidth, suffix);
  // Room for the suffix is taken off first: with a maxWidth of 100 and a suffix of 15, the text is
  // cut to 85. If the suffix alone is wider than maxWidth, the limit is negative, nothing of the
  // text fits, and just the suffix is left. A text that fits stays as it is, without the suffix.
  if (IsTextLenOver(text, maxWidth)) text->text(StripLength(text, maxWidth - GetTextLen(text, suffix)) + suffix);
}

void TessikGOTool::SetImageColor(eng::Image* image, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetImageColor, image, r, g, b, a);
  changeChannels(*image, {r, g, b, a});
}

void TessikGOTool::SetTextColor2(eng::Text* text, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetTextColor2, text, r, g, b, a);
  changeChannels(*text, {r, g, b, a});
}

void TessikGOTool::SetColor(eng::Image* img, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetColor, img, r, g, b, a);
  img->color({r, g, b, a});
}

void TessikGOTool::SetRawImgColor(eng::RawImage* img, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetRawImgColor, img, r, g, b, a);
  img->color({r, g, b, a});
}

void TessikGOTool::SetTextColor(eng::Text* txt, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetTextColor, txt, r, g, b, a);
  txt->color({r, g, b, a});
}

void TessikGOTool::SetTextColor255(eng::Text* txt, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetTextColor255, txt, r, g, b, a);
  // The alpha is divided as well, so opaque is 255 here and not 1.
  txt->color(Color(r, g, b, a) / 255);
}

void TessikGOTool::SetBSC(eng::Image* img, bool gray, float brightness, float saturatioon, float contrast) {
  SCRIPTED_STATIC(TessikGOTool, SetBSC, img, gray, brightness, saturatioon, contrast);
  // With gray off the three numbers are ignored and the image turns white. Either way the colour
  // it had before is lost, including one from SetColor.
  img->color(gray ? Color(brightness, saturatioon, contrast) : Color::white);
}

void TessikGOTool::SetRawImgBSC(eng::RawImage* img, bool gray, float brightness, float saturatioon, float contrast) {
  SCRIPTED_STATIC(TessikGOTool, SetRawImgBSC, img, gray, brightness, saturatioon, contrast);
  img->color(gray ? Color(brightness, saturatioon, contrast) : Color::white);
}

void TessikGOTool::GetTextMeshColor(eng::TextRenderer* mesh, float& r, float& g, float& b, float& a) {
  SCRIPTED_STATIC(TessikGOTool, GetTextMeshColor, mesh, r, g, b, a);
  r = mesh->color.r;
  g = mesh->color.g;
  b = mesh->color.b;
  a = mesh->color.a;
}

void TessikGOTool::SetMeshColor(eng::TextRenderer* mesh, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetMeshColor, mesh, r, g, b, a);
  mesh->color = {r, g, b, a};
}

void TessikGOTool::SetMeshAlpha(eng::TextRenderer* mesh, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetMeshAlpha, mesh, a);
  mesh->color.a = a;
}

void TessikGOTool::SetMaterialColorByID(eng::Material* mat, int32_t nameID, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetMaterialColorByID, mat, nameID, r, g, b, a);
  // Materials take their values by name, so the id is turned back into its name first.
  mat->set(eng::shaderValueName(nameID), Color(r, g, b, a));
}

void TessikGOTool::SetMaterialColorByName(eng::Material* mat, const std::string& name, float r, float g, float b,
                                          float a) {
  SCRIPTED_STATIC(TessikGOTool, SetMaterialColorByName, mat, name, r, g, b, a);
  mat->set(name, Color(r, g, b, a));
}

void TessikGOTool::SetMaterialPropertyBlock(PropertyBlock* mpb, float r, float g, float b, float a) {
  SCRIPTED_STATIC(TessikGOTool, SetMaterialPropertyBlock, mpb, r, g, b, a);
  // The colour goes under the name in the static colorNameStr, so changing that field redirects
  // later calls.
  mpb->values.set(colorNameStr, Color(r, g, b, a));
}

Ref<PropertyBlock> TessikGOTool::GetGlobalMaterialPropertyBlock() {
  SCRIPTED_STATIC(TessikGOTool, GetGlobalMaterialPropertyBlock);
  if (!materialPropertyBlock) materialPropertyBlock = make<PropertyBlock>();
  // Everyone gets the same block, so emptying it also takes the values from those who still hold
  // it from an earlier call.
  materialPropertyBlock->values = {};
  return materialPropertyBlock;
}

Ref<PropertyBlock> TessikGOTool::SetGlobalMaterialPropertyBlockColor(int32_t propertyId, float r, float g, float b,
                                                                     float a) {
  SCRIPTED_STATIC(TessikGOTool, SetGlobalMaterialPropertyBlockColor, propertyId, r, g, b, a);
  // GetGlobalMaterialPropertyBlock must have run before, since it makes the block. Colours for
  // different ids gather in it until that method is called again.
  materialPropertyBlock->values.set(eng::shaderValueName(propertyId), Color(r, g, b, a));
  return materialPropertyBlock;
}

void TessikGOTool::FlushGlobalPropertyBlock(Handle<eng::Renderer> renderer) {
  SCRIPTED_STATIC(TessikGOTool, FlushGlobalPropertyBlock, renderer);
  // Replaces the whole set of overrides, so those the renderer had from elsewhere are gone. If no
  // block was ever made, it ends up with none.
  if (renderer) renderer->overrides = materialPropertyBlock ? materialPropertyBlock->values : eng::ShaderValues();
}

void TessikGOTool::SelectOutLine(eng::Node* go, int32_t value) {
  SCRIPTED_STATIC(TessikGOTool, SelectOutLine, go, value);
  // This also removes what FlushGlobalPropertyBlock put on these renderers.
  for (eng::MeshRenderer* renderer : go->below<eng::MeshRenderer>()) renderer->overrides = {};
}

void TessikGOTool::RefreshLayerAndOrder(eng::Node* targetObj, const std::string& sortingLayerName,
                                        int32_t orderInLayer) {
  SCRIPTED_STATIC(TessikGOTool, RefreshLayerAndOrder, targetObj, sortingLayerName, orderInLayer);
  for (eng::Renderer* renderer : targetObj->below<eng::Renderer>(true)) {
    renderer->sortOrder = orderInLayer;
    renderer->sortLayer = sortingLayerName;
  }
}

void TessikGOTool::SetGlobalShaderVector(int32_t propertyToID, float x, float y, float z, float w) {
  SCRIPTED_STATIC(TessikGOTool, SetGlobalShaderVector, propertyToID, x, y, z, w);
  eng::globalShaderValues().set(eng::shaderValueName(propertyToID), Vec4(x, y, z, w));
}

void TessikGOTool::SetGlobalMaterialCaptureScale(int32_t matCapScaleId, float scale) {
  SCRIPTED_STATIC(TessikGOTool, SetGlobalMaterialCaptureScale, matCapScaleId, scale);
  eng::globalShaderValues().set(eng::shaderValueName(matCapScaleId), scale);
}

void TessikGOTool::SetMeshRenderTexture(eng::Node* go, eng::Image* image) {
  SCRIPTED_STATIC(TessikGOTool, SetMeshRenderTexture, go, image);
  // The method called here needs its object, so the image must have a sprite.
  SetMeshRenderBySprite(go, &*image->sprite());
}

void TessikGOTool::SetMeshRenderBySprite(eng::Node* go, eng::Sprite* sprite) {
  SCRIPTED_STATIC(TessikGOTool, SetMeshRenderBySprite, go, sprite);
  const Ref<eng::Material> material = ownMaterialOf(*go);
  material->set("_MainTex", sprite->texture);
  // A sprite may cover only part of its texture; the tiling from its uv limits the mesh to that
  // part, where the texture alone would show in full.
  material->tiling("_MainTex", sprite->uv());
}

}  // namespace Common::Utils
