# Pictures, fonts and sounds are made from their sources in content/art when the game is built.
if(EXISTS ${CMAKE_SOURCE_DIR}/content/art/build.cmake)
  include(${CMAKE_SOURCE_DIR}/content/art/build.cmake)
endif()
