# What the build makes of the sources in this folder.
include(${CMAKE_CURRENT_LIST_DIR}/pictures.cmake OPTIONAL)
include(${CMAKE_CURRENT_LIST_DIR}/fonts.cmake OPTIONAL)
include(${CMAKE_CURRENT_LIST_DIR}/sounds.cmake OPTIONAL)
