# What run, test and bench share. They source this from the root of the project.

# Prints the comment at the top of the script and ends, if the option is --help.
answer_help() {
    [ "${1:-}" = --help ] || return 0
    sed -n '1d; /^#/!q; s/^# //p' "${0##*/}"
    exit
}

# Installs what packages.txt lists and this machine lacks.
install_packages() {
    if ! command -v dpkg-query >/dev/null; then
        echo "This is no Debian system: the libraries in packages.txt have to be there under your system's names." >&2
        return
    fi
    local missing
    missing=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' 2>/dev/null |
        awk 'FNR == NR { if ($1 == "installed") have[$2]; next } !($1 in have)' - packages.txt)
    [ -n "$missing" ] || return 0

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        as_root=(sudo)
        if ! command -v sudo >/dev/null; then
            echo "Missing packages. As root: apt-get install" $missing >&2
            exit 1
        fi
    fi
    echo "Installing missing packages${as_root:+ through sudo}:" $missing
    "${as_root[@]}" apt-get update -qq
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y -qq --no-install-recommends -o DPkg::Lock::Timeout=600 $missing >/dev/null
}

# build PRESET [TARGET]...: configures the preset the first time and builds it, or only the targets.
build() {
    local preset=$1
    shift
    # A copied folder brings along what was configured for another one.
    if [ ! -e "build/$preset/build.ninja" ] ||
        ! grep -qx "CMAKE_CACHEFILE_DIR:INTERNAL=$(pwd -P)/build/$preset" "build/$preset/CMakeCache.txt"; then
        cmake --fresh --preset "$preset" >/dev/null
    fi
    cmake --build --preset "$preset" ${1:+--target "$@"}
}
