/*
 * Keeps scripts to the client's own folders: after eng::keepToOwnFolders, files elsewhere can be
 * neither changed nor read, whichever function a script uses. Each way of writing or reading is
 * run on paths that lead outside by different routes, and then on a file inside, which shows that
 * the way works at all. Further tests cover compiled Lua chunks and the links that already exist
 * when the restriction begins.
 */
#include <fstream>

#include "engine/system/ownFolders.h"
#include "PracticeClient.h"
#include "script/ScriptBundle.h"

namespace {

// How a script gets a file's content somewhere else, or away from there.
constexpr const char* kWritings[] = {
    "local file = assert(io.open(path, 'a')); file:write('evil'); file:close()",
    "io.output(path); io.write('evil'); io.close(); io.output(io.stdout)",
    "assert(os.rename(folder .. '/mine', path))",
    "assert(os.remove(path))",
    "client.StringExternsions.SaveText('evil', path)",
    "client.ResLoader.WriterFile(path, 'evil')",
    "client.GameLoader.Utils.XML.XMLParser.SaveText(path, 'evil')",
    "client.GameLoader.Utils.XML.XMLParser.SaveBytes(path, 'evil')",
    "client.ReloadXmlManager.SaveBytes(path, 'evil')",
    "client.Common.Utils.TessikGOTool.ScreenShot(0, 0, 9, 9, path, function() end)",
    "client.ResLoader.ExportGameLoaderBytes('file://' .. folder .. '/mine', path, function() end)",
    "client.PkgFileUtils.CompressDirectory(folder .. '/box', path, 5, false)",
    "client.PkgFileUtils.PackFiles(path, folder .. '/box', 'profile')",
    R"(client.PkgFileUtils.PackFiles(folder .. '/zip', folder, 'mine$')
       client.PkgFileUtils.UnpackFiles(folder .. '/zip', path:match('(.*)/')))",
};

// How it learns what a file holds: each answers the content.
constexpr const char* kReadings[] = {
    "return io.open(path):read('a')",
    "for line in io.lines(path) do return line end",
    "io.input(path); return io.read('a')",
    "return loadfile(path)()",
    "return dofile(path)",
    "return client.ResLoader.LoadFile(path)",
    "return client.StringExternsions.LoadFile(path)",
    "return client.Init.Update.FileUtils.LoadTextFile(path)",
    "client.ResLoader.LoadWwwText('file://' .. path, function(_, text) read = text end)",
    R"(client.PkgFileUtils.PackFiles(folder .. '/zip', path:match('(.*)/'), 'profile')
       return client.PkgFileUtils.UnpackMemory(client.ResLoader.LoadByteFile(folder .. '/zip')))",
};

struct ScriptFiles : ScriptBundle {
  // Both lie side by side in the engine's folder, which the paths with .. in waysTo rely on.
  const std::string folder = eng::writableDir(), outside = engine / "outside";

  void SetUp() override {
    start("");
    eng::makeFolders(outside);
    // The links below must come after this call. Links that exist before it extend the own folders
    // to where they lead, as OwnFolders tests further down, and outside would then be allowed.
    eng::keepToOwnFolders();
    std::filesystem::create_symlink(outside, folder + "/out");
    std::filesystem::create_symlink(outside + "/profile", folder + "/profile");
    // Leads to a file that does not exist yet, so that writing through the link would create it
    // outside.
    std::filesystem::create_symlink(outside + "/new", folder + "/dangling");
    script::lua().globals().set("folder", folder);
  }
  // Ways to a file outside.
  std::vector<std::string> waysTo(const std::string& name) const {
    // Takes the engine's folder off the front: with /e/outside and /e/data this gives /../../data.
    const std::string backHere = "/../.." + folder.substr(outside.rfind('/'));
    // The direct path, one with .., one through a link, and one whose missing folder vanishes only
    // when the path is shortened as text. The last has a zero byte: read whole, it ends at mine in
    // the own folder, but a C function stops at the zero and sees the file outside.
    return {outside + "/" + name, folder + "/../outside/" + name, folder + "/out/" + name,
            folder + "/missing/../out/" + name, outside + "/" + name + '\0' + backHere + "/mine"};
  }
  static void write(const std::string& path, const std::string& text) { std::ofstream(path) << text; }
  // One text for names and contents together, so that a file that is added, renamed, removed or
  // changed shows in a single comparison.
  static std::string contentOf(const std::string& folder) {
    std::string all;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
      std::ifstream file(entry.path());
      all += entry.path().filename().string() + "=" + std::string(std::istreambuf_iterator<char>(file), {}) + " ";
    }
    return all;
  }
  // Sets read to nil first, so that no earlier content counts. A way either returns the content or
  // sets read in a callback, which may come later. An error ends up in problem and does not stop
  // the test.
  void run(const std::string& way, const std::string& path) {
    script::lua().globals().set("path", path);
    script::lua().run("read = nil\nlocal isFine, answer = pcall(function() " + way + " end)\n" +
                          "if isFine then read = answer or read end\n"
                          "problem = isFine and 'none' or tostring(answer)",
                      "attack");
    // Work on other threads and the callbacks that follow need a few frames before the result can
    // be judged.
    for (int i = 0; i < 3; i++) {
      waitForOtherThreads();
      engine.step();
    }
  }
};

TEST_F(ScriptFiles, AreChangedOnlyBelowTheClientsOwnFolders) {
  eng::makeFolders(folder + "/box");
  for (const char* way : kWritings) {
    // Written anew for each way, since the one before may have moved, removed or changed these
    // files.
    write(folder + "/mine", "evil");
    write(folder + "/box/profile", "good");
    write(outside + "/profile", "good");
    std::vector<std::string> paths = waysTo("profile");
    for (const std::string& path : waysTo("new")) paths.push_back(path);
    for (const char* link : {"/dangling", "/profile"}) paths.push_back(folder + link);
    for (const std::string& path : paths) {
      run(way, path);
      EXPECT_EQ(contentOf(outside), "profile=good ") << path << "\n" << way;
    }
    run(way, folder + "/box/profile");
    // Asks only for some change, as the ways differ: appending gives goodevil, removing leaves
    // nothing, unpacking adds mine. The folder box is not emptied between ways, so a way that
    // leaves a further file there belongs at the end of kWritings.
    EXPECT_NE(contentOf(folder + "/box"), "profile=good ")
        << "the test's own way does nothing: " << way << global<std::string>("problem");
  }
}

TEST_F(ScriptFiles, AreReadOnlyBelowTheClientsOwnFolders) {
  eng::makeFolders(folder + "/box");
  // The content is also a valid Lua chunk, so the word secret turns up whether a way reads the
  // file as text or runs it.
  write(folder + "/box/profile", "return 'secret'");
  write(outside + "/profile", "return 'secret'");
  for (const char* way : kReadings) {
    std::vector<std::string> paths = waysTo("profile");
    paths.push_back(folder + "/profile");
    for (const std::string& path : paths) {
      run(way, path);
      EXPECT_FALSE(contains(global<std::string>("read"), "secret")) << path << "\n" << way;
    }
    run(way, folder + "/box/profile");
    EXPECT_TRUE(contains(global<std::string>("read"), "secret")) << way << global<std::string>("problem");
  }
}

TEST_F(ScriptFiles, HoldNoCompiledChunks) {
  // Tries load with a text and with a function that delivers pieces, then loadfile, dofile and
  // require. The second way sets chunk to nil to end its delivery, so it must come after the
  // first; the others use the file. Each adds its answer or its error to told.
  script::lua().run(R"(
    local chunk = string.dump(function() return 'ran' end)
    local file = io.open(folder .. '/chunk', 'wb')
    file:write(chunk)
    file:close()
    package.path = folder .. '/?'
    told = ''
    for _, way in ipairs { function() return load(chunk, 'chunk', 'b')() end,
                           function() return load(function() local all = chunk; chunk = nil; return all end)() end,
                           function() return loadfile(folder .. '/chunk', 'b')() end,
                           function() return dofile(folder .. '/chunk') end,
                           function() return require('chunk') end } do
      told = told .. tostring(select(2, pcall(way))) .. '\n'
    end
    text = load('return ...', 'text', 't', {})('still'))",
                    "attack");
  EXPECT_FALSE(contains(global<std::string>("told"), "ran")) << global<std::string>("told");
  // Chunks in source form must still load.
  EXPECT_EQ(global<std::string>("text"), "still");
}

TEST(OwnFolders, ReachToWhereTheirLinksLeadAtTheStart) {
  TestEngine engine;
  const std::string disk = engine / "disk", shared = engine / "shared";
  for (const std::string& folder : {disk, shared, eng::writableDir(), eng::packagedDir()}) eng::makeFolders(folder);
  // Has to happen before the restriction, because afterwards the packaged content can only be
  // read, even through its link.
  eng::replaceFile(shared + "/text", "text");
  std::filesystem::create_symlink(disk, eng::writableDir() + "/RuntimeResource");
  std::filesystem::create_symlink(shared, eng::packagedDir() + "/Resources");
  // This link leads to itself, and keepToOwnFolders must get past it without failing.
  std::filesystem::create_symlink("loop", eng::packagedDir() + "/loop");
  eng::keepToOwnFolders();
  // The folder log does not exist yet and is made on the way, on the disk that the link leads to.
  eng::replaceFile(eng::writableDir() + "/RuntimeResource/log/today", "text");
  EXPECT_EQ(eng::readFile(disk + "/log/today"), "text");
  EXPECT_EQ(eng::readFile(eng::packagedDir() + "/Resources/text"), "text");
  EXPECT_THROW(eng::replaceFile(eng::packagedDir() + "/Resources/text", "text"), Error) << "content is only read";
}

TEST(OwnFolders, HoldAlsoWithoutASpareFont) {
  eng::Options options;
  options.spareFont = "";
  TestEngine engine(options);
  eng::keepToOwnFolders();
  eng::replaceFile(eng::writableDir() + "/mine", "text");
  EXPECT_EQ(eng::readFile(eng::writableDir() + "/mine"), "text");
  // Both halves count: the own folder stays usable, and a file beside it is still refused.
  EXPECT_THROW(eng::replaceFile(engine / "outside", "text"), Error);
}

}  // namespace
