/*
 * Gives render tests a world with one main camera and turns a frame's draws into short strings to
 * compare. Nodes come from template text through put and cubeWith. drawn then steps the engine
 * once and reads eng::draws(), the list that materialOfDraw reads without a step of its own.
 */
#pragma once
#include "engine/templates/Template.h"
#include "engine/world/draws.h"
#include "engine/world/Renderer.h"
#include "engine/world/RenderTexture.h"
#include "TestEngine.h"

// A main camera ten metres before the origin, on a device that can draw everything.
class Viewed : public TestEngine {
 public:
  explicit Viewed(bool drawsAll = true) : TestEngine({.screen = {1280, 720}}) {
    if (drawsAll) eng::supportShader("*");
  }

  static eng::Node* put(const std::string& lines) {
    return eng::spawn(eng::Template::read("test", "node 1\n" + lines + "\n"));
  }
  template<class T> static T* cubeWith(const std::string& words = "") {
    return put("cube +eng.MeshRenderer mesh=cube shared=#ffffff +" + std::string(T::classType().name) + " " + words)
        ->template get<T>();
  }

  // The next frame's draws: "view>1280x720" or "Shader:pass>screen".
  std::vector<std::string> drawn() {
    step();
    const auto place = [](const Ref<eng::Texture>& t) {
      return t ? fmt(">{0}x{1}", t->width(), t->height()) : ">screen";
    };
    std::vector<std::string> all;
    for (const eng::Draw& draw : eng::draws()) {
      if (auto view = std::get_if<eng::ViewDraw>(&draw)) {
        // A view without layers is left out here but keeps its place in eng::draws(), so an index
        // for materialOfDraw can be higher than the one in these strings.
        if (view->layers) all.push_back("view" + place(view->target));
        continue;
      }
      const auto& image = std::get<eng::ImageDraw>(draw);
      const std::string shader = image.material ? image.material->shader->name : "copy";
      // With neither sign in the name, npos + 1 is 0 and the whole name stays. Pass 0 goes
      // unwritten.
      all.push_back(shader.substr(shader.find_last_of("/_") + 1) + (image.pass ? fmt(":{0}", image.pass) : "") +
                    place(image.target));
    }
    EXPECT_EQ(eng::RenderTexture::lentCount(), 0u);
    return all;
  }
  static const eng::Material& materialOfDraw(size_t i) {
    return *std::get<eng::ImageDraw>(eng::draws().at(i)).material;
  }

  // camera is read from eye, so eye has to be declared first.
  eng::Node* eye = put("eye @0,0,-10 tag=MainCamera +eng.Camera");
  eng::Camera* camera = eye->get<eng::Camera>();
};

using Draws = std::vector<std::string>;
