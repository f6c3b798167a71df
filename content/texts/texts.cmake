# What players read on screens: a table for each room, joined into the one that the game reads.
find_package(Python3 REQUIRED COMPONENTS Interpreter)
file(GLOB text_tables CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.csv)
set(texts_made ${CMAKE_BINARY_DIR}/content/UIText.csv)
add_custom_command(
  OUTPUT ${texts_made}
  COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_CURRENT_LIST_DIR}/join.py ${texts_made} ${text_tables}
  DEPENDS ${text_tables} ${CMAKE_CURRENT_LIST_DIR}/join.py
  COMMENT "Joining the texts"
  VERBATIM)
add_custom_target(texts ALL DEPENDS ${texts_made})
