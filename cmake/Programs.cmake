find_package(GTest REQUIRED)
find_package(benchmark REQUIRED)
include(GoogleTest)
enable_testing()

# Where programs that run from this checkout find what ships with the game.
add_library(content_folders INTERFACE)
target_compile_definitions(content_folders INTERFACE TALEVORA_CONTENT="${CMAKE_SOURCE_DIR}/content"
                           TALEVORA_BUILT="${CMAKE_BINARY_DIR}/content")

# The standard library sorts in memory that it frees in another way than it took it.
set(sanitizer_options ASAN_OPTIONS=alloc_dealloc_mismatch=0)

# A program from SOURCES, with ROOMS and further libraries. They are compiled while the content is made: a program waits
# for what it needs there, its dependencies, only before it is linked.
function(program NAME)
  cmake_parse_arguments(PROGRAM "" "" "SOURCES;LIBRARIES;OPTIONS" ${ARGN})
  add_library(${NAME}_sources OBJECT ${PROGRAM_SOURCES})
  compile_together(${NAME}_sources)
  target_include_directories(${NAME}_sources PRIVATE ${CMAKE_SOURCE_DIR}/tests)
  target_link_libraries(${NAME}_sources PRIVATE ${PROGRAM_LIBRARIES} content_folders)
  target_compile_options(${NAME}_sources PRIVATE ${PROGRAM_OPTIONS})
  add_executable(${NAME} $<TARGET_OBJECTS:${NAME}_sources>)
  target_link_libraries(${NAME} PRIVATE ${PROGRAM_LIBRARIES})
  target_link_options(${NAME} PRIVATE ${PROGRAM_OPTIONS})
  set_target_properties(${NAME} PROPERTIES LINKER_LANGUAGE CXX)
endfunction()

# One test program for each folder of tests/ that has sources; those of the engine see only the engine.
function(test_program NAME)
  cmake_parse_arguments(TEST "" "" "FOLDERS;ROOMS;OPTIONS" ${ARGN})
  set(sources "")
  foreach(folder ${TEST_FOLDERS})
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
    list(APPEND sources ${found})
  endforeach()
  if(NOT sources)
    return()
  endif()
  program(${NAME} SOURCES ${sources} ${CMAKE_SOURCE_DIR}/tests/Errors.cpp
          LIBRARIES ${TEST_ROOMS} GTest::gtest_main OPTIONS ${TEST_OPTIONS})
  gtest_discover_tests(${NAME} DISCOVERY_MODE PRE_TEST TEST_PREFIX ${NAME}:
                       PROPERTIES TIMEOUT 120 ENVIRONMENT "${sanitizer_options}")
endfunction()

test_program(engine_tests FOLDERS engine ROOMS engine)
target_precompile_headers(engine_tests_sources REUSE_FROM engine)

# A film for tests: six parts of two seconds.
set(film ${CMAKE_BINARY_DIR}/film)
add_custom_command(
  OUTPUT ${film}/master.m3u8
  COMMAND ${CMAKE_COMMAND} -E make_directory ${film}
  COMMAND ffmpeg -v error -y -f lavfi -i testsrc2=s=90x160:r=25:d=12 -f lavfi -i sine=440:d=12 -c:v libx264
          -preset veryfast -pix_fmt yuv420p -g 25 -c:a aac -f hls -hls_time 2 -hls_playlist_type vod
          -hls_segment_filename ${film}/%d.ts ${film}/master.m3u8
  COMMENT "Making a film for tests"
  VERBATIM)
add_custom_target(film ALL DEPENDS ${film}/master.m3u8)
add_dependencies(engine_tests film)

# The engine's tests once more, and a whole story read by a robot, with every wrong use of memory reported.
option(SANITIZE "Run the engine's tests and a whole story with address and undefined-behaviour sanitizers too" OFF)
if(SANITIZE)
  set(sanitizers -fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer -O1)
  file(GLOB_RECURSE engine_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/engine/*.cpp)
  add_library(engine_sanitized OBJECT ${engine_sources})
  compile_together(engine_sanitized)
  target_include_directories(engine_sanitized PUBLIC ${ROOTS}/engine)
  target_link_libraries(engine_sanitized PUBLIC libraries)
  target_compile_options(engine_sanitized PRIVATE ${sanitizers})
  target_precompile_headers(engine_sanitized PRIVATE ${CMAKE_SOURCE_DIR}/src/engine/Prefix.h)
  test_program(engine_tests_sanitized FOLDERS engine ROOMS engine_sanitized OPTIONS ${sanitizers})

  set(game_sanitized "")
  foreach(room ${ALL_ROOMS})
    if(NOT room STREQUAL "engine")
      get_target_property(sources ${room} SOURCES)
      add_library(${room}_sanitized OBJECT ${sources})
      compile_together(${room}_sanitized)
      list(APPEND game_sanitized ${room}_sanitized)
    endif()
  endforeach()
  add_executable(game_tests_sanitized tests/Errors.cpp tests/Game.cpp tests/chapter/RoadTest.cpp
                 tests/start/WholeGameTest.cpp)
  target_include_directories(game_tests_sanitized PRIVATE ${CMAKE_SOURCE_DIR}/tests)
  target_link_libraries(game_tests_sanitized PRIVATE ${game_sanitized} engine_sanitized content_folders GTest::gtest_main)
  target_link_options(game_tests_sanitized PRIVATE ${sanitizers})
  foreach(target ${game_sanitized} game_tests_sanitized)
    target_link_libraries(${target} PRIVATE game_headers)
    target_compile_options(${target} PRIVATE ${sanitizers})
    target_precompile_headers(${target} REUSE_FROM engine_sanitized)
  endforeach()
  add_test(NAME game_tests_sanitized:ARobotReadsTheWholeStory
           COMMAND game_tests_sanitized --gtest_filter=RoadTest.ARobotReadsTheWholeStory)
  set_tests_properties(game_tests_sanitized:ARobotReadsTheWholeStory
                       PROPERTIES TIMEOUT 300 ENVIRONMENT "SEEDS=1;${sanitizer_options}")
endif()

set(game ${ALL_ROOMS})
# The game in a player's hands, for tests and tools.
add_library(harness OBJECT ${CMAKE_SOURCE_DIR}/tests/Game.cpp)
target_include_directories(harness PUBLIC ${CMAKE_SOURCE_DIR}/tests)
target_link_libraries(harness PUBLIC game_headers content_folders)
target_precompile_headers(harness REUSE_FROM engine)
test_program(game_tests FOLDERS flow services state start ui remote story chapter browse economy dressup
             rewards ads analytics accounts minigames devtools ROOMS ${game} harness game_headers X11 Xtst)
target_precompile_headers(game_tests_sources REUSE_FROM engine)
# It looks at the game's window. The headers of X11 take many short names.
set_source_files_properties(tests/start/Desktop.cpp PROPERTIES SKIP_UNITY_BUILD_INCLUSION ON)

program(talevora SOURCES src/main.cpp LIBRARIES ${game} game_headers)
target_precompile_headers(talevora_sources REUSE_FROM engine)
add_dependencies(talevora pictures sounds texts)

# Tools and benchmarks: one program for each source file. Makers are those that make content.
set(makers announce bundle film pets server)
file(GLOB programs CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/*.cpp ${CMAKE_SOURCE_DIR}/bench/*.cpp)
foreach(source ${programs})
  get_filename_component(name ${source} NAME_WE)
  get_filename_component(folder ${source} DIRECTORY)
  get_filename_component(folder ${folder} NAME)
  set(libraries ${game} game_headers)
  if(NOT name IN_LIST makers)
    list(APPEND libraries harness)
  endif()
  if(folder STREQUAL "bench")
    list(APPEND libraries benchmark::benchmark_main)
  endif()
  program(${folder}_${name} SOURCES ${source} LIBRARIES ${libraries})
  target_precompile_headers(${folder}_${name}_sources REUSE_FROM engine)
  if(NOT name IN_LIST makers)
    add_dependencies(${folder}_${name} pictures sounds texts)
  endif()
endforeach()
