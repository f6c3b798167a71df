# What the content server hands out: the stories, levels and pets that are downloaded, packed into bundles.
set(served ${CMAKE_BINARY_DIR}/served) # pictures and sounds that only they have
file(GLOB_RECURSE server_sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/stories/*
     ${CMAKE_SOURCE_DIR}/content/resources/ScriptableObjects/PersistantStoryConfig_*.json
     ${CMAKE_SOURCE_DIR}/content/resources/ScriptableObjects/*_levels.json)
set(server_packed ${CMAKE_BINARY_DIR}/server/packed)
# Two builds may run here at once, when a tool is started meanwhile: what fills a folder that others fill, too, takes
# turns.
set(in_turn flock ${CMAKE_BINARY_DIR}/CMakeCache.txt)
add_custom_command(
  OUTPUT ${server_packed}
  COMMAND ${in_turn} $<TARGET_FILE:tools_server> ${CMAKE_CURRENT_LIST_DIR}/stories
          ${CMAKE_SOURCE_DIR}/content/resources ${served} ${CMAKE_BINARY_DIR}/server
  # The pet of the first story ships, so that it is there without a network.
  COMMAND ${in_turn} $<TARGET_FILE:tools_pets> ${CMAKE_CURRENT_LIST_DIR}/pets.json ${CMAKE_BINARY_DIR}/pets
          ${CMAKE_BINARY_DIR}/content ${CMAKE_BINARY_DIR}/server biscuit
  COMMAND ${CMAKE_COMMAND} -E touch ${server_packed}
  DEPENDS ${server_sources} ${pictures_made} ${served_sounds}
          ${CMAKE_CURRENT_LIST_DIR}/pets.json ${CMAKE_SOURCE_DIR}/tools/server.cpp ${CMAKE_SOURCE_DIR}/tools/pets.cpp
  COMMENT "Packing what the content server hands out"
  VERBATIM)
# Each build announces the codes of the days that follow.
add_custom_target(
  server ALL
  COMMAND tools_announce ${CMAKE_CURRENT_LIST_DIR}/remote.json ${CMAKE_CURRENT_LIST_DIR}/RedeemCodes.txt
          ${CMAKE_BINARY_DIR}/server/remote.json
  DEPENDS ${server_packed}
  VERBATIM)
foreach(program talevora game_tests tools_drive tools_shot)
  add_dependencies(${program} server)
endforeach()

# The third chapter of the weekly story comes out six days after the first build here: in a week it would
# be called by the weekday of today.
set(weekly_plan ${CMAKE_BINARY_DIR}/content/ScriptableObjects/StoryUnlockData.json)
if(NOT EXISTS ${weekly_plan})
  string(TIMESTAMP now "%s" UTC)
  math(EXPR next "${now} + 6 * 86400")
  set(ENV{SOURCE_DATE_EPOCH} ${next}) # the date that TIMESTAMP takes for today
  string(TIMESTAMP release "%m/%d/%Y 18:00:00" UTC)
  string(TIMESTAMP releaseDay "%w" UTC)
  unset(ENV{SOURCE_DATE_EPOCH})
  configure_file(${CMAKE_CURRENT_LIST_DIR}/StoryUnlockData.json.in ${weekly_plan} @ONLY)
endif()
