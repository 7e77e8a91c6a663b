# A header of endpoints only declares them, so that their callers compile quickly. Each is defined in a source of its
# own that is made here: a new header needs no line anywhere.
file(GLOB headers CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} engine_core/networking/endpoints/*.h)
foreach(header ${headers})
    get_filename_component(name ${header} NAME_WE)
    set(source ${CMAKE_BINARY_DIR}/endpoints/${name}.cpp)
    file(CONFIGURE OUTPUT ${source} CONTENT
        "#include \"engine_core/networking/define_endpoints.h\"\n#include \"${header}\"\n")
    list(APPEND endpoint_sources ${source})
endforeach()
add_library(endpoints OBJECT ${endpoint_sources})
use_core_header(endpoints)
list(APPEND layers endpoints)
