#pragma once

#include <fmt/format.h>

#include <memory>

#include "engine/files/Record.h"
#include "engine/files/Resources.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"

// Other games of ours as the server names them, https://1.example and so on, and a network that has their
// pictures. For a game that was just launched.
inline engine::Json PromotedGames(int count) {
  auto web = std::make_shared<engine::ScriptedWeb>();
  web->On("/one.png", {.bytes = engine::Resources::Find("UI/Logo", {".png"})->bytes});
  engine::Web::Use(web);
  engine::Json games;
  for (int game = 1; game <= count; ++game) {
    games[std::to_string(game)] = {{"image_url", "https://x/one.png"},
                                   {"image_url_wide", "https://x/one.png"},
                                   {"click_url", fmt::format("https://{}.example", game)}};
  }
  return games;
}
