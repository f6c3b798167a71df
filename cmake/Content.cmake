# Pictures, fonts, sounds and the table of texts are made from their sources when the game is built.
include(${CMAKE_SOURCE_DIR}/content/texts/texts.cmake)
if(EXISTS ${CMAKE_SOURCE_DIR}/content/art/build.cmake)
  include(${CMAKE_SOURCE_DIR}/content/art/build.cmake)
endif()
