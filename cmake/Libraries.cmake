# All from Debian; docs/architecture.md says why each.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(fmt REQUIRED)
find_package(spdlog REQUIRED)
find_package(nlohmann_json REQUIRED)
find_package(pugixml REQUIRED)
find_package(CURL REQUIRED)
find_package(OpenSSL REQUIRED)
pkg_check_modules(PACKAGES REQUIRED IMPORTED_TARGET
                  sdl2 SDL2_image freetype2 harfbuzz fribidi icu-uc icu-i18n libzip vorbisfile mpv glesv2)
target_link_libraries(libraries INTERFACE Threads::Threads fmt::fmt spdlog::spdlog nlohmann_json::nlohmann_json
                      pugixml::pugixml CURL::libcurl OpenSSL::Crypto PkgConfig::PACKAGES)
target_compile_definitions(libraries INTERFACE SPDLOG_FMT_EXTERNAL)
