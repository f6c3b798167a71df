# All music and sounds: synth plays the scores, the encoder packs them into build/content.
find_program(OGGENC oggenc REQUIRED)
add_executable(synth ${CMAKE_CURRENT_LIST_DIR}/sounds/synth.cpp)
target_compile_options(synth PRIVATE -O2)
file(GLOB_RECURSE scores CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_LIST_DIR}/sounds ${CMAKE_CURRENT_LIST_DIR}/sounds/*.score)
set(sounds_made "")
foreach(score ${scores})
  string(REPLACE ".score" "" sound ${CMAKE_BINARY_DIR}/content/${score})
  get_filename_component(folder ${sound} DIRECTORY)
  file(MAKE_DIRECTORY ${folder})
  add_custom_command(
    OUTPUT ${sound}.ogg
    COMMAND synth ${CMAKE_CURRENT_LIST_DIR}/sounds/${score} ${sound}.wav
    COMMAND ${OGGENC} --quiet --serial 1 --quality 3 --output ${sound}.ogg ${sound}.wav
    COMMAND ${CMAKE_COMMAND} -E rm ${sound}.wav
    DEPENDS synth ${CMAKE_CURRENT_LIST_DIR}/sounds/${score}
    COMMENT "Playing ${score}"
    VERBATIM)
  list(APPEND sounds_made ${sound}.ogg)
endforeach()
add_custom_target(sounds ALL DEPENDS ${sounds_made})
