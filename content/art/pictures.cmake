# All pictures, drawn by pictures.py into build/content. It makes anew only what has changed.
find_package(Python3 REQUIRED COMPONENTS Interpreter)
find_program(RSVG_CONVERT rsvg-convert REQUIRED)
find_program(PNGQUANT pngquant REQUIRED)
# Covers show people as the cast lists dress them.
file(GLOB_RECURSE picture_sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.py
     ${CMAKE_SOURCE_DIR}/content/resources/Stories/Cast.json ${CMAKE_SOURCE_DIR}/content/server/Chapter*.xml)
list(FILTER picture_sources EXCLUDE REGEX /sounds/)
set(pictures_made ${CMAKE_BINARY_DIR}/content/Pictures.json)
add_custom_command(
  OUTPUT ${pictures_made}
  COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_CURRENT_LIST_DIR}/pictures.py ${CMAKE_BINARY_DIR}/content
  DEPENDS ${picture_sources}
  COMMENT "Drawing the pictures"
  VERBATIM)
add_custom_target(pictures ALL DEPENDS ${pictures_made})
# Nothing that the game names may be missing.
add_test(NAME pictures_that_are_missing
         COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_CURRENT_LIST_DIR}/missing.py
                 ${CMAKE_BINARY_DIR}/content:${CMAKE_BINARY_DIR}/pets
                 ${CMAKE_SOURCE_DIR}/content/resources ${CMAKE_SOURCE_DIR}/src)
add_test(NAME pictures_that_the_server_misses
         COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_CURRENT_LIST_DIR}/missing.py
                 ${CMAKE_BINARY_DIR}/content:${CMAKE_BINARY_DIR}/served
                 ${CMAKE_SOURCE_DIR}/content/server)
