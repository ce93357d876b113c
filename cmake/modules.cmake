# Headers that nearly every source includes, compiled once for all modules of a kind.
function(velt_precompiled name library)
  file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/${name}.cpp CONTENT "// Carries the precompiled headers.\n")
  add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.cpp)
  target_link_libraries(${name} PUBLIC ${library})
  set_target_properties(${name} PROPERTIES AUTOMOC OFF)
  target_precompile_headers(${name} PRIVATE ${ARGN} <algorithm> <functional> <memory> <optional> <vector>)
endfunction()

function(velt_library name shows sources links)
  add_library(${name} STATIC ${sources})
  # CMake does not look for signals in a header that comes to a built tree, unless it starts over.
  if(NOT "${sources}" STREQUAL "${${name}_known_sources}")
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${name}_autogen/timestamp)
    set(${name}_known_sources "${sources}" CACHE INTERNAL "")
  endif()
  target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  if(shows)
    target_link_libraries(${name} PUBLIC Qt6::PrintSupport)
    target_precompile_headers(${name} REUSE_FROM precompiled_widgets)
  else()
    target_link_libraries(${name} PUBLIC Qt6::Core)
    target_precompile_headers(${name} REUSE_FROM precompiled_core)
  endif()
  target_link_libraries(${name} PUBLIC ${links})
endfunction()

# velt_module(name [SHOWS] [LINKS other modules or libraries])
#
# One folder is one library, made of every source in it. A module that does not say SHOWS is given Qt Core
# alone, so that a computation cannot reach a window.
function(velt_module name)
  cmake_parse_arguments(PARSE_ARGV 1 module "SHOWS" "" "LINKS")
  file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h)
  velt_library(${name} "${module_SHOWS}" "${sources}" "${module_LINKS}")
endfunction()

# velt_annex(name [LINKS more modules])
#
# The folder of an annex is two libraries: its forms (U*.cpp, as URREO01.cpp) become name_form, which shows;
# everything else, the outputs folder among it, computes and describes what is written, and is called name.
# The program opens the form of each such source under the name of its class, TFrmRREO01.
function(velt_annex name)
  cmake_parse_arguments(PARSE_ARGV 1 annex "" "" "LINKS")
  file(GLOB sources CONFIGURE_DEPENDS *.cpp *.h outputs/*.cpp outputs/*.h)
  file(GLOB forms CONFIGURE_DEPENDS U*.cpp U*.h)
  list(REMOVE_ITEM sources ${forms})
  velt_library(${name} FALSE "${sources}" "annex_run;annex_lines;annex_outputs;workbook;${annex_LINKS}")
  velt_library(${name}_form TRUE "${forms}" "${name};annex_form")
  list(FILTER forms INCLUDE REGEX "\\.h$")
  set_property(GLOBAL APPEND PROPERTY velt_annex_forms ${forms})
  set_property(GLOBAL APPEND PROPERTY velt_annex_libraries ${name}_form)
endfunction()

# velt_annex_registry(target): gives the program all forms of annexes, in registerAnnexForms().
function(velt_annex_registry target)
  get_property(headers GLOBAL PROPERTY velt_annex_forms)
  get_property(libraries GLOBAL PROPERTY velt_annex_libraries)
  set(includes "")
  set(registrations "")
  foreach(header ${headers})
    cmake_path(RELATIVE_PATH header BASE_DIRECTORY ${PROJECT_SOURCE_DIR}/src)
    cmake_path(GET header STEM unit)
    string(REGEX REPLACE "^U" "TFrm" form ${unit})
    string(APPEND includes "#include \"${header}\"\n")
    string(APPEND registrations "    registerForm<${form}>(dm);\n")
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/annex_forms.cpp CONTENT
       "#include \"forms.h\"\n\n#include \"frame/navigation/form_registry.h\"\n@includes@
void registerAnnexForms(Tdm &dm)\n{\n@registrations@}\n" @ONLY)
  target_sources(${target} PRIVATE ${CMAKE_CURRENT_BINARY_DIR}/annex_forms.cpp)
  target_include_directories(${target} PRIVATE ${PROJECT_SOURCE_DIR}/src/main)
  target_link_libraries(${target} PRIVATE ${libraries})
endfunction()

# velt_subfolders(): every folder here that has a CMakeLists.txt.
function(velt_subfolders)
  file(GLOB folders CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} */CMakeLists.txt)
  foreach(folder ${folders})
    cmake_path(GET folder PARENT_PATH folder)
    add_subdirectory(${folder})
  endforeach()
endfunction()

# velt_tests(module [LINKS more modules]): every *_test.cpp of the folder is a test program of its own.
function(velt_tests module)
  cmake_parse_arguments(PARSE_ARGV 1 tests "" "" "LINKS")
  file(GLOB files CONFIGURE_DEPENDS *_test.cpp)
  foreach(file ${files})
    get_filename_component(name ${file} NAME_WE)
    add_executable(${name} ${file})
    target_link_libraries(${name} PRIVATE ${module} ${tests_LINKS} test_support Qt6::Test)
    target_include_directories(${name} PRIVATE ${PROJECT_SOURCE_DIR}/tests)
    add_test(NAME ${name} COMMAND ${name})
    set_tests_properties(${name} PROPERTIES ENVIRONMENT "QT_QPA_PLATFORM=offscreen;LC_ALL=C.UTF-8" TIMEOUT 300)
  endforeach()
endfunction()
