#include "devtools/PostImport.h"

#include <charconv>
#include <regex>
#include <sstream>

#include "engine/app/Contains.h"
#include "engine/files/WholeFile.h"
#include "engine/template/FieldText.h"

using namespace engine;
using pugi::xml_node;

namespace vym {

namespace {

// A row of the sheet with edited texts.
struct Line {
  std::string Key, Feed, ExpressionOne, ExpressionTwo, Expression;
  RECORD(Key, Feed, ExpressionOne, ExpressionTwo, Expression)
};

[[noreturn]] void Fail(const std::string& why) { throw std::runtime_error(why); }

std::string ReadImported(const std::filesystem::path& file) {
  std::error_code why;
  auto text = ReadWholeFile(file, why);
  if (!text) Fail(file.string() + " cannot be read");
  return *text;
}

// The number that a name has behind a letter: 4 and 5 in "L4_S05".
int NumberIn(const std::string& name, char letter) {
  size_t at = name.find(letter);
  int number = 0;
  if (at == name.npos ||
      std::from_chars(&name[at] + 1, name.data() + name.size(), number).ec != std::errc()) {
    Fail("'" + name + "' is no name of a scene like L4_S05");
  }
  return number;
}

std::vector<xml_node> CommandsOf(xml_node scene) {
  std::vector<xml_node> found;
  for (xml_node block : scene.children("Block")) {
    for (xml_node command : block.children()) {
      if (command.type() == pugi::node_element) found.push_back(command);
    }
  }
  return found;
}

xml_node LastOf(xml_node scene, const std::string& kind) {
  xml_node last;
  for (xml_node command : CommandsOf(scene)) {
    if (command.name() == kind) last = command;
  }
  if (!last) Fail(fmt::format("{} has no {}", scene.attribute("name").value(), kind));
  return last;
}

void Put(xml_node element, const char* attribute, const std::string& value) {
  auto there = element.attribute(attribute);
  (there ? there : element.append_attribute(attribute)).set_value(value.c_str());
}

// On a line of its own behind another element, as authors write.
xml_node AddAfter(xml_node before, const char* name) {
  xml_node parent = before.parent(), added = parent.insert_child_after(name, before);
  std::string indent =
      before.previous_sibling().type() == pugi::node_pcdata ? before.previous_sibling().value() : "";
  parent.insert_child_after(pugi::node_pcdata, before)
      .set_value(indent.substr(indent.rfind('\n') + 1).insert(0, "\n").c_str());
  return added;
}

void PutText(xml_node command, const std::string& text) {
  for (xml_node child : command.children()) {
    if (child.type() == pugi::node_pcdata) return void(child.set_value(text.c_str()));
  }
  command.prepend_child(pugi::node_pcdata).set_value(text.c_str());
}

xml_node FirstBlock(xml_node scene) {
  xml_node first = scene.find_child_by_attribute("Block", "name", "1");
  if (!first) Fail(fmt::format("{} has no block 1", scene.attribute("name").value()));
  return first;
}

}  // namespace

PostImport::PostImport(const std::filesystem::path& folder) : folder(folder) {
  auto read = ParseRecord<Definition>(ReadImported(folder / "Import.json"));
  if (!read) Fail((folder / "Import.json").string() + " is damaged");
  story = *read;
  for (int chapter = 1; chapter <= story.numOfLevels; ++chapter) {
    auto result = chapters[chapter].load_string(
        ReadImported(FileOf(chapter)).c_str(),
        pugi::parse_default | pugi::parse_comments | pugi::parse_ws_pcdata | pugi::parse_declaration);
    if (!result) Fail(fmt::format("{}: {}", FileOf(chapter).string(), result.description()));
  }
}

std::filesystem::path PostImport::FileOf(int chapter) const {
  return folder / fmt::format("Chapter{}.xml", chapter);
}

std::vector<xml_node> PostImport::Scenes() const {
  std::vector<xml_node> scenes;
  for (const auto& [number, document] : chapters) {
    for (auto found : document.select_nodes("//Flowchart")) scenes.push_back(found.node());
  }
  return scenes;
}

xml_node PostImport::Scene(const std::string& name) const {
  for (xml_node scene : Scenes()) {
    if (scene.attribute("name").value() == name) return scene;
  }
  Fail("there is no scene " + name);
}

void PostImport::SetLevels() {
  for (int chapter = 1; chapter <= story.numOfLevels; ++chapter) {
    std::string prefix = fmt::format("L{}_S", chapter);
    xml_node before;
    for (xml_node scene : Scenes()) {
      std::string name = scene.attribute("name").value();
      if (!name.starts_with(prefix)) continue;
      if (before && FirstBlock(scene)) Put(LastOf(before, "Call"), "target", name + "/1");
      before = scene;
    }
  }
}

void PostImport::SetParallel() {
  for (const Parallel& track : story.parallelTracks) {
    const char* kind = story.isParallelImageMenu ? "MenuEditImage" : "MenuEdit";
    std::vector<xml_node> answers = CommandsOf(Scene(track.parallelOf));
    std::erase_if(answers, [&](xml_node command) { return std::string(command.name()) != kind; });
    if (answers.size() < 2) Fail(track.parallelOf + " asks nothing");
    for (int option : {1, 2}) {
      xml_node answer = answers[answers.size() - 3 + size_t(option)];
      Put(answer, "isParallel", "true");
      Put(answer, "parallelID", std::to_string(option));
    }
    int chapter = NumberIn(track.trackOne, 'L');
    xml_node last =
        LastOf(Scene(fmt::format("L{}_S{:02}", chapter, NumberIn(track.trackTwo, 'S') - 1)), "Call");
    if (last.attribute("isEnabled").as_bool(true)) {
      Put(last, "isEnabled", "false");
      xml_node end = last.parent().last_child();
      while (end.type() != pugi::node_element) end = end.previous_sibling();
      xml_node added = AddAfter(end, "LoadScene");
      if (last.attribute("itemId")) Put(added, "itemId", last.attribute("itemId").value());
    }
    for (const std::string& first : {track.trackOne, track.trackTwo}) {
      xml_node begin = FirstBlock(Scene(first)).child("SavePoint");
      if (!begin) Fail(first + " has no save point");
      begin.remove_attribute("isStartPoint");
    }
    AddSelector(track);
  }
}

void PostImport::AddSelector(const Parallel& track) {
  int asked = NumberIn(track.parallelOf, 'L'), chapter = NumberIn(track.trackOne, 'L');
  std::string name = fmt::format("L{} OptionalSelect", chapter), level = fmt::format("Level{}", chapter);
  xml_node around = chapters[chapter].first_element_by_path("Node");
  if (around.attribute("name").value() != level) Fail("there is no node " + level + " around the scenes");
  // A second run writes it anew.
  if (xml_node old = around.find_child_by_attribute("Flowchart", "name", name.c_str())) {
    if (old.previous_sibling().type() == pugi::node_pcdata) around.remove_child(old.previous_sibling());
    around.remove_child(old);
  }
  std::string text = fmt::format(
      R"(
  <Flowchart name="{0}">
    <set field="variables">{{"S{1}C{2}parallel": 0}}</set>
    <Block name="Select">
      <SavePoint itemId="1" isStartPoint="true" customKey="Story{1}Level{3}Save0"/>
      <SetPlayerPrefValueInt itemId="2" playerPrefKey="S{1}C{3}parallelof" playerPrefValue="{2}"/>
      <GetPlayerPrefValueInt itemId="3" playerPrefKey="S{1}C{2}parallel"/>
      <If itemId="4" variable="S{1}C{2}parallel" value="1"/>
      <Call itemId="5" target="{4}/1"/>
      <Else itemId="6"/>
      <Call itemId="7" target="{5}/1"/>
    </Block>
  </Flowchart>)",
      name, story.storyNum, asked, chapter, track.trackOne, track.trackTwo);
  // Before the line on which the node ends.
  xml_node end = around.last_child();
  std::string rest = end.type() == pugi::node_pcdata ? end.value() : "\n";
  if (end.type() == pugi::node_pcdata) around.remove_child(end);
  around.append_buffer(text.c_str(), text.size(), pugi::parse_default | pugi::parse_ws_pcdata);
  around.append_child(pugi::node_pcdata).set_value(rest.c_str());
}

void PostImport::SetParallelDressup() {
  for (const Parallel& track : story.parallelTracks) {
    int chapter = NumberIn(track.trackOne, 'L'), number = 0;
    for (xml_node scene : Scenes()) {
      xml_node set = scene.find_child_by_attribute("set", "field", "variables");
      if (!set) continue;
      std::string variables = set.text().get(), of = fmt::format("L{}_", chapter);
      const Json written = Json::parse(variables);
      for (const auto& [key, value] : written.items()) {
        if (!value.is_string() || key.find(of) == key.npos) continue;
        std::string usual = fmt::format("YouS{}C{}", story.storyNum, chapter);
        std::string own = fmt::format("{}_{}", usual, ++number), name = own + "lastchosen";
        variables = std::regex_replace(variables, std::regex("\"" + key + "\"\\s*:\\s*\"[^\"]*\""),
                                       fmt::format("\"{}\": \"{}default\"", name, own));
        for (xml_node command : CommandsOf(scene)) {
          if (command.attribute("playerPrefKey").value() == key) Put(command, "playerPrefKey", name);
          if (command.attribute("variable").value() != key) continue;
          Put(command, "variable", name);
          std::string compared = command.attribute("value").value();
          if (compared.starts_with(usual)) Put(command, "value", own + compared.substr(usual.size()));
        }
      }
      set.text().set(variables.c_str());
    }
  }
}

void PostImport::AddCommandswithCSVData(const std::string& sheet) {
  auto lines = ParseRecord<std::vector<Line>>(sheet);
  if (!lines) Fail("the sheet is damaged");
  for (const Line& line : *lines) {
    std::vector<std::string> key = SplitList(line.Key, '.');
    if (key.size() < 3 || (key[0] != "MENU" && key.size() < 4)) Fail("'" + line.Key + "' is no key");
    bool isMenu = key[0] == "MENU", hasFace = line.Expression.find("mobile:") == std::string::npos &&
                                              line.Feed.find("menu:") == std::string::npos;
    bool isLine = key[0] == "SAY" && key[3].empty();
    std::vector<std::string> kinds = isMenu   ? std::vector<std::string>{"MenuEdit", "MenuEditImage"}
                                     : isLine ? std::vector<std::string>{"SayDialogEdit"}
                                              : std::vector<std::string>{"Say"};
    for (xml_node command : CommandsOf(Scene(key[1]))) {
      if (command.attribute("itemId").value() != key[2]) continue;
      if (!line.Feed.empty() && Contains(kinds, std::string(command.name()))) PutText(command, line.Feed);
      if (!hasFace || std::string(command.name()) != "SayDialogEdit") continue;
      if (!line.ExpressionOne.empty()) Put(command, "expression", line.ExpressionOne);
      if (!line.ExpressionTwo.empty()) Put(command, "otherExpression", line.ExpressionTwo);
    }
  }
}

void PostImport::Save() const {
  for (const auto& [number, document] : chapters) {
    std::ostringstream text;
    for (xml_node part : document.children()) {
      part.print(text, "", pugi::format_raw);
      text << "\n";
    }
    if (text.str() == ReadImported(FileOf(number))) continue;
    if (auto why = WriteWholeFile(FileOf(number), text.str()))
      Fail(FileOf(number).string() + ": " + why.message());
  }
}

}  // namespace vym
