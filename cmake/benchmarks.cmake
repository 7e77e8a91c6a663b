# All benchmarks are one program, built from benchmarks/**/*_bench.cpp; see benchmarks/figure.h.
find_package(benchmark REQUIRED)
file(GLOB_RECURSE sources CONFIGURE_DEPENDS benchmarks/*.cpp)
add_executable(benchmarks ${sources})
use_core_header(benchmarks)
target_link_libraries(benchmarks PRIVATE ${layers} tools benchmark::benchmark)
