find_package(PkgConfig REQUIRED)
pkg_check_modules(libraries REQUIRED IMPORTED_TARGET
    sdl2 glesv2 egl
    freetype2 harfbuzz icu-uc icu-i18n libpng
    libcurl openssl libdeflate cpp-httplib
    simdjson fmt spdlog imgui)
link_libraries(PkgConfig::libraries)
include_directories(${CMAKE_SOURCE_DIR})
