# The content as the app reads it, in the build folder: links into the source tree, whose edits show at once, and the
# sounds, which are made from their recipes. Beside it, in bundles/, the same is packed for the content host.
function(content)
  set(source ${CMAKE_SOURCE_DIR}/content)
  set(home ${CMAKE_BINARY_DIR}/content)

  # What is gone from the source goes here too.
  file(GLOB former ${home}/* ${home}/*/*)
  foreach(entry ${former})
    file(RELATIVE_PATH place ${home} ${entry})
    if(IS_SYMLINK ${entry})
      file(REMOVE ${entry})
    elseif(NOT EXISTS ${source}/${place})
      file(REMOVE_RECURSE ${entry})
    endif()
  endforeach()

  file(GLOB entries CONFIGURE_DEPENDS ${source}/*/*)
  foreach(entry ${entries})
    file(RELATIVE_PATH place ${source} ${entry})
    get_filename_component(bundle ${home}/${place} DIRECTORY)
    file(MAKE_DIRECTORY ${bundle})
    if(NOT place MATCHES "/sounds$")
      file(CREATE_LINK ${entry} ${home}/${place} SYMBOLIC)
    endif()
  endforeach()
  file(CREATE_LINK ${CMAKE_SOURCE_DIR}/settings.json ${CMAKE_BINARY_DIR}/settings.json SYMBOLIC)

  add_custom_target(content ALL
    COMMAND synth ${source} ${home}
    COMMAND pack ${home} ${CMAKE_BINARY_DIR}/bundles)
endfunction()
