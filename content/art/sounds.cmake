# All music and sounds: play.py has the scores played by sampled instruments and packs them.
set(player ${CMAKE_CURRENT_LIST_DIR}/sounds/play.py)

# Those of a folder, into another one; made: the variable that gets their list.
function(play_scores folder to made)
  file(GLOB_RECURSE scores CONFIGURE_DEPENDS RELATIVE ${folder} ${folder}/*.score)
  set(played "")
  foreach(score ${scores})
    string(REPLACE ".score" ".ogg" sound ${to}/${score})
    add_custom_command(
      OUTPUT ${sound}
      COMMAND ${Python3_EXECUTABLE} -B ${player} ${folder}/${score} ${sound}
      DEPENDS ${player} ${CMAKE_SOURCE_DIR}/content/art/sounds/score.py
              ${CMAKE_SOURCE_DIR}/content/art/sounds/instruments.py ${folder}/${score}
      COMMENT "Playing ${score}"
      VERBATIM)
    list(APPEND played ${sound})
  endforeach()
  set(${made} ${played} PARENT_SCOPE)
endfunction()

play_scores(${CMAKE_CURRENT_LIST_DIR}/sounds ${CMAKE_BINARY_DIR}/content sounds_made)
add_custom_target(sounds ALL DEPENDS ${sounds_made})
# What only downloaded stories play does not ship.
play_scores(${CMAKE_SOURCE_DIR}/content/server/sounds ${CMAKE_BINARY_DIR}/served served_sounds)
