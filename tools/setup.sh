# Shared by run, test and .ci/run: installs what is missing and builds a preset. To be sourced.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

# Everything beyond a stock Debian.
packages=(
    clang-16 libclang-rt-16-dev llvm-16 cmake ninja-build ccache mold pkg-config
    libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libpng-dev libgles-dev libegl1 libgl1-mesa-dri
    libfreetype-dev libfontconfig-dev fonts-wqy-microhei libexpat1-dev
    libjsoncpp-dev libsqlite3-dev libcurl4-openssl-dev zlib1g-dev libutfcpp-dev libcpp-httplib-dev
    libgtest-dev libgmock-dev libbenchmark-dev default-jdk-headless
    python3 python3-pil librsvg2-bin lame # draw the pictures and pack the sounds
)

say() { printf '\033[1m==> %s\033[0m\n' "$*"; }
fail() { printf '\033[1;31merror: %s\033[0m\n' "$*" >&2; exit 1; }

# apt-get gives up at once while another one works, as Debian's own does after a start. This tries for ten minutes.
# sed shows the errors that it reads; tee would open /dev/stderr anew and empty the file that it may be.
when_unlocked() {
    local errors tries=60
    until errors=$("$@" 2>&1 >&3 | sed -u 'w /dev/stderr'); do
        [[ $errors == *"Could not get lock"* ]] && ((--tries)) || return 1
        say "The package system is busy: trying again in ten seconds"
        sleep 10
    done
} 3>&1

install_packages() {
    local installed missing=() name
    installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null || true)
    for name in "${packages[@]}"; do
        grep -qxF "installed $name" <<<"$installed" || missing+=("$name")
    done
    [ ${#missing[@]} -gt 0 ] || return 0

    local root=()
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "these packages are missing; install them as root: ${missing[*]}"
        root=(sudo)
    fi
    say "Installing packages: ${missing[*]}"
    # A SIGTERM would leave packages half installed, with which apt-get refuses all further work.
    local apt=(when_unlocked "${root[@]}" env --ignore-signal=TERM LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -q)
    "${apt[@]}" update || fail "the package lists could not be fetched"
    "${apt[@]}" install -y --no-install-recommends "${missing[@]}" || fail "these packages could not be installed: ${missing[*]}"
}

# build PRESET [TARGET...]
build() {
    local preset=$1 sources
    shift
    if ! flock --nonblock 9; then
        say "Waiting for another build in this folder"
        flock 9
    fi
    install_packages
    # A copied or moved folder brings a build of the old one's sources.
    sources=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$preset/CMakeCache.txt" 2>/dev/null) || true
    if [ CMakePresets.json -nt "build/$preset/build.ninja" ] || ! [ "$sources" -ef . ]; then
        say "Configuring build/$preset"
        # The old build.ninja would be taken for the new one if this is cut off.
        rm -f "build/$preset/build.ninja" && cmake --fresh --preset "$preset" ||
            fail "the build in build/$preset could not be configured"
    fi
    say "Building in build/$preset (the first time takes a few minutes)"
    cmake --build "build/$preset" ${1:+--target "$@"} || fail "the build in build/$preset failed"
} 9<. # The folder itself is the lock: no file stays behind, and what is started later does not hold it.
