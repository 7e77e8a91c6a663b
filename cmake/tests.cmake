# tests/<folder>/**/*_test.cpp become one program per folder. A program runs in a few shards, not once per case: with
# the sanitizers a start costs more than most cases.
enable_testing()
find_package(GTest REQUIRED)

add_library(test_support OBJECT tests/support/main.cpp)
find_program(symbolizer llvm-symbolizer-19 REQUIRED)
target_compile_definitions(test_support PRIVATE SYMBOLIZER="${symbolizer}")

foreach(folder platform framework engine_core sandbox tools app)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${folder}/*.cpp)
    if(NOT sources)
        continue()
    endif()
    set(program ${folder}_tests)
    add_executable(${program} ${sources})
    use_core_header(${program})
    target_link_libraries(${program} PRIVATE ${layers} test_support GTest::gmock)

    list(LENGTH sources count)
    math(EXPR shards "(${count} + 7) / 8")
    math(EXPR last "${shards} - 1")
    foreach(shard RANGE ${last})
        add_test(NAME ${folder}.${shard} COMMAND ${program} --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
        set_tests_properties(${folder}.${shard} PROPERTIES
            TIMEOUT 300
            ENVIRONMENT "GTEST_TOTAL_SHARDS=${shards};GTEST_SHARD_INDEX=${shard}")
    endforeach()
endforeach()

add_test(NAME includes COMMAND scripts/check_includes WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
