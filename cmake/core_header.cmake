# The standard library and the platform's core, precompiled: it saves more than a second per source file.
#
# CMake's own precompiled headers hold absolute paths, which defeats the compiler cache between work trees. This one
# is built with relative paths and without times. The cache knows it by core.pch.sum, a hash of its preprocessed text
# with the macros in it (-dD): a changed macro changes the sources that use it.
find_program(ccache ccache)
if(ccache)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${ccache})
endif()

file(RELATIVE_PATH root ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")
set(compile_header ${CMAKE_CXX_COMPILER} ${flags} -I${root} -x c++-header ${root}platform/core.h)
add_custom_command(
    OUTPUT core.pch core.pch.sum
    COMMAND ${compile_header} -Xclang -fno-pch-timestamp -o core.pch -MD -MF core.pch.d -MT core.pch
    COMMAND ${compile_header} -E -dD -o core.pch.text
    COMMAND ${CMAKE_COMMAND} -E sha256sum core.pch.text > core.pch.sum
    COMMAND ${CMAKE_COMMAND} -E rm core.pch.text
    DEPFILE core.pch.d
    COMMENT "Precompiling platform/core.h"
    VERBATIM)
add_custom_target(core_header DEPENDS core.pch)

function(use_core_header target)
    add_dependencies(${target} core_header)
    target_compile_options(${target} PRIVATE -include-pch core.pch)
    get_target_property(sources ${target} SOURCES)
    set_source_files_properties(${sources} PROPERTIES OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/core.pch)
endfunction()
