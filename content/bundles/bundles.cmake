# Content that ships, but is loaded only when it is needed: each folder that holds files becomes a bundle.
set(bundles "")
file(GLOB_RECURSE bundled CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/*.xml ${CMAKE_CURRENT_LIST_DIR}/*.csv)
foreach(source ${bundled})
  get_filename_component(folder ${source} DIRECTORY)
  file(RELATIVE_PATH name ${CMAKE_CURRENT_LIST_DIR} ${folder})
  set(packed ${CMAKE_BINARY_DIR}/content/assetbundles/${name}.zip)
  if(NOT packed IN_LIST bundles)
    list(APPEND bundles ${packed})
    file(GLOB files CONFIGURE_DEPENDS ${folder}/*)
    get_filename_component(target ${packed} DIRECTORY)
    add_custom_command(
      OUTPUT ${packed}
      COMMAND ${CMAKE_COMMAND} -E make_directory ${target}
      COMMAND tools_bundle ${folder} ${packed}
      DEPENDS ${files}
      COMMENT "Packing ${name}"
      VERBATIM)
  endif()
endforeach()
add_custom_target(bundles ALL DEPENDS ${bundles})
foreach(program talevora game_tests tools_drive tools_shot)
  add_dependencies(${program} bundles)
endforeach()
