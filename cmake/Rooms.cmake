# casino_one_unit(TARGET): compiles its files together, so that their headers are read once. That takes a
# quarter of the time; in return, names that are local to a file must differ within the target. An editor needs
# each file by itself, as the preset `editor` has it.
function(casino_one_unit target)
  set_target_properties(${target} PROPERTIES UNITY_BUILD ${CASINO_ONE_UNIT} UNITY_BUILD_BATCH_SIZE 0)
endfunction()

# casino_room(NAME [USES room...] [LIBS library...])
#
# One folder under src/ as a static library. Its include folder holds nothing but a link to the room
# itself, so a file can only include headers of its own room, of the rooms that it uses and of those below them.
function(casino_room name)
  cmake_parse_arguments(ROOM "" "" "USES;LIBS" ${ARGN})
  string(REPLACE "/" "_" target ${name})
  set(folder ${CMAKE_SOURCE_DIR}/src/${name})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/src/titles/[^/]+/rules\\.cpp$")  # these make the room `rules`
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  add_library(${target} STATIC ${sources})
  if(NOT name STREQUAL rules)
    casino_one_unit(${target})
  endif()
  set(include ${CMAKE_BINARY_DIR}/include/${target})
  cmake_path(GET name PARENT_PATH parent)
  file(MAKE_DIRECTORY ${include}/${parent})
  file(CREATE_LINK ${folder} ${include}/${name} SYMBOLIC)
  target_include_directories(${target} PUBLIC ${include})
  foreach(used ${ROOM_USES})
    string(REPLACE "/" "_" used ${used})
    target_link_libraries(${target} PUBLIC ${used})
  endforeach()
  target_link_libraries(${target} PRIVATE ${ROOM_LIBS})
endfunction()

# casino_test(NAME USES room... SOURCES file...): a GoogleTest program, run by ctest as one test.
function(casino_test name)
  cmake_parse_arguments(TEST "" "" "USES;SOURCES" ${ARGN})
  add_executable(${name} ${TEST_SOURCES})
  target_link_libraries(${name} PRIVATE ${TEST_USES} GTest::gtest_main)
  add_test(NAME ${name} COMMAND ${name})
endfunction()
