# All music and sounds: play.py has the scores played by sampled instruments and packs them into build/content.
set(player ${CMAKE_CURRENT_LIST_DIR}/sounds/play.py)
file(GLOB_RECURSE scores CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_LIST_DIR}/sounds ${CMAKE_CURRENT_LIST_DIR}/sounds/*.score)
set(sounds_made "")
foreach(score ${scores})
  string(REPLACE ".score" ".ogg" sound ${CMAKE_BINARY_DIR}/content/${score})
  add_custom_command(
    OUTPUT ${sound}
    COMMAND ${Python3_EXECUTABLE} -B ${player} ${CMAKE_CURRENT_LIST_DIR}/sounds/${score} ${sound}
    DEPENDS ${player} ${CMAKE_CURRENT_LIST_DIR}/sounds/score.py ${CMAKE_CURRENT_LIST_DIR}/sounds/instruments.py
            ${CMAKE_CURRENT_LIST_DIR}/sounds/${score}
    COMMENT "Playing ${score}"
    VERBATIM)
  list(APPEND sounds_made ${sound})
endforeach()
add_custom_target(sounds ALL DEPENDS ${sounds_made})
