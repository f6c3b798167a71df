# Series are filmed when the game is built, several episodes side by side, and cut for the content server.
find_program(FFMPEG ffmpeg REQUIRED)
set(films "")
set(cuts "")
foreach(episode RANGE 1 7)
  set(film ${CMAKE_BINARY_DIR}/films/ep0${episode}.mp4)
  add_custom_command(
    OUTPUT ${film}
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_CURRENT_LIST_DIR}/film.py $<TARGET_FILE:tools_film>
            ${CMAKE_BINARY_DIR}/content Story161 ${episode} ${film}
    DEPENDS ${CMAKE_CURRENT_LIST_DIR}/film.py ${CMAKE_CURRENT_LIST_DIR}/Stories/Story161/Chapter${episode}.xml
            ${CMAKE_CURRENT_LIST_DIR}/Scenes/Story161.xml ${CMAKE_CURRENT_LIST_DIR}/Film/Subtitle.xml
            ${CMAKE_CURRENT_LIST_DIR}/Film/Subtitles.xml ${CMAKE_SOURCE_DIR}/tools/film.cpp
            ${CMAKE_SOURCE_DIR}/content/resources/Stories/Story161/Cast.json ${pictures_made} ${sounds_made}
    COMMENT "Filming episode ${episode}"
    VERBATIM)
  set(folder ${CMAKE_BINARY_DIR}/server/Zv/microdrama-mc/drama1/ep0${episode})
  list(APPEND films ${film})
  list(APPEND cuts COMMAND ${CMAKE_COMMAND} -E make_directory ${folder}
       COMMAND ${in_turn} ${FFMPEG} -v error -y -i ${film} -c copy -f hls -hls_time 4 -hls_playlist_type vod
               -hls_segment_filename ${folder}/%02d.ts ${folder}/master.m3u8)
endforeach()
# Its file tells the game that a series can be watched.
set(films_cut ${CMAKE_BINARY_DIR}/content/Films/Story161)
add_custom_command(
  OUTPUT ${films_cut}
  ${cuts}
  COMMAND ${CMAKE_COMMAND} -E make_directory ${CMAKE_BINARY_DIR}/content/Films
  COMMAND ${CMAKE_COMMAND} -E touch ${films_cut}
  DEPENDS ${films}
  COMMENT "Cutting the films"
  VERBATIM)
add_custom_target(films ALL DEPENDS ${films_cut})
# ./play has them made while the game runs.
foreach(program game_tests tools_drive)
  add_dependencies(${program} films)
endforeach()
