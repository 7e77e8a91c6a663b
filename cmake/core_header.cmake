# The standard library and the platform's core, precompiled: it saves more than a second per source file. Screens get a
# larger one, with the controls that nearly all of them hold, and tests the same two with the test library.
#
# CMake's own precompiled headers hold absolute paths, which defeats the compiler cache between work trees. These are
# built with relative paths and without times. The cache knows them by core.pch.sum, a hash of the preprocessed text with
# the macros in it (-dD): a changed macro changes the sources that use it.
find_program(ccache ccache)
if(ccache)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,locale ${ccache})
endif()

file(RELATIVE_PATH root ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")

function(precompile name header)
    set(compile ${CMAKE_CXX_COMPILER} ${flags} -I${root} ${ARGN} -x c++-header ${root}${header})
    add_custom_command(
        OUTPUT ${name}.pch ${name}.pch.sum
        COMMAND ${compile} -Xclang -fno-pch-timestamp -fpch-instantiate-templates -o ${name}.pch
            -MD -MF ${name}.pch.d -MT ${name}.pch
        COMMAND ${compile} -E -dD -o ${name}.pch.text
        COMMAND ${CMAKE_COMMAND} -E sha256sum ${name}.pch.text > ${name}.pch.sum
        COMMAND ${CMAKE_COMMAND} -E rm ${name}.pch.text
        DEPFILE ${name}.pch.d
        COMMENT "Precompiling ${header}"
        VERBATIM)
endfunction()
precompile(core platform/core.h)
precompile(screens engine_core/screens.h)
# As whoever links the test library defines it.
precompile(core_tests tests/support/core_tests.h -DGTEST_HAS_PTHREAD=1)
precompile(screens_tests tests/support/screens_tests.h -DGTEST_HAS_PTHREAD=1)
add_custom_target(core_headers DEPENDS core.pch screens.pch core_tests.pch screens_tests.pch)

function(use_core_header target)
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        set(name core)
        if(source MATCHES "/engine_core/(common_ui|pages)/")
            set(name screens)
        endif()
        if(source MATCHES "/tests/")
            string(APPEND name _tests)
        endif()
        set_source_files_properties(${source} PROPERTIES
            COMPILE_OPTIONS "-include-pch;${name}.pch"
            OBJECT_DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
    endforeach()
endfunction()
