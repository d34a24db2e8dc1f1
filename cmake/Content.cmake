# A link that is right stays untouched, since a running app may be reading through it.
function(link to from)
  if(IS_SYMLINK ${from})
    file(READ_SYMLINK ${from} target)
  endif()
  if(NOT "${target}" STREQUAL "${to}")
    file(CREATE_LINK ${to} ${from} SYMBOLIC)
  endif()
endfunction()

# The content as the app reads it, in the build folder: links into the source tree, whose edits show at once, and the
# sounds, which are made from their recipes, and Wintrebe's maps. Beside it, in bundles/, the same is packed for the
# content host.
function(content)
  set(source ${CMAKE_SOURCE_DIR}/content)
  set(home ${CMAKE_BINARY_DIR}/content)

  # In the source the bundles are sorted by family, as in poker/wheels/cindrel; here they lie side by side.
  file(GLOB entries CONFIGURE_DEPENDS ${source}/core/* ${source}/keno/*/*/* ${source}/poker/*/*/*)
  list(TRANSFORM entries REPLACE "^.*/([^/]+/[^/]+)$" "\\1" OUTPUT_VARIABLE places)

  # What is gone from the source is removed here too.
  file(GLOB former RELATIVE ${home} ${home}/* ${home}/*/*)
  foreach(place ${former})
    if(NOT ";${places};" MATCHES ";${place}[/;]" AND NOT place MATCHES "^wintrebemaps")
      file(REMOVE_RECURSE ${home}/${place})
    endif()
  endforeach()

  foreach(entry place IN ZIP_LISTS entries places)
    get_filename_component(bundle ${home}/${place} DIRECTORY)
    file(MAKE_DIRECTORY ${bundle})
    if(NOT place MATCHES "/sounds$")
      link(${entry} ${home}/${place})
    endif()
  endforeach()
  link(${CMAKE_SOURCE_DIR}/settings.json ${CMAKE_BINARY_DIR}/settings.json)

  # The maps are made again when what they are worked out from changes, not whenever their tool is relinked.
  set(maps ${home}/wintrebemaps/texts)
  file(GLOB rules CONFIGURE_DEPENDS
    src/poker/cards/* src/poker/paytables/* src/poker/games/changedcard/wintrebe/WintrebeTables.* tools/fifths.cpp)
  add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/maps.made DEPENDS ${rules}
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${maps}
    COMMAND fifths ${maps}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/maps.made
    VERBATIM)

  # Packing takes seconds, so it waits until some file has another name, size or time, even an earlier one, as
  # when a backup has been restored.
  add_custom_target(content_files BYPRODUCTS content.files
    COMMAND find ${source} -fprintf content.found "%p %s %T@\\n"
    COMMAND ${CMAKE_COMMAND} -E copy_if_different content.found content.files
    COMMENT "Looking for changed content"
    VERBATIM)
  add_custom_command(OUTPUT bundles/manifest.json DEPENDS content.files ${CMAKE_BINARY_DIR}/maps.made synth pack
    COMMAND synth ${source} ${home}
    COMMAND pack ${home} ${CMAKE_BINARY_DIR}/bundles
    VERBATIM)
  add_custom_target(content ALL DEPENDS bundles/manifest.json)
  add_dependencies(content content_files)  # Ninja knows who makes content.files, make does not
endfunction()
