# Sourced by run and test: installs the system packages that are missing, and builds.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(
  clang-19 libclang-rt-19-dev llvm-19 g++ cmake ninja-build pkg-config ccache mold libjemalloc2 ca-certificates
  liblua5.4-dev libcurl4-openssl-dev libpugixml-dev libzip-dev zlib1g-dev libpcre2-dev libmbedtls-dev libpng-dev
  libturbojpeg0-dev libbullet-dev librecast-dev
  libsdl2-dev libsdl2-mixer-dev libsndfile1-dev libmpg123-dev libpulse-dev
  libgles-dev libegl1 libgl1-mesa-dri libfreetype-dev fonts-wqy-microhei fonts-dejavu-core
  libimgui-dev libboost-dev libgtest-dev libxcb1-dev libprotobuf-dev protobuf-compiler
  libdecor-0-plugin-1-cairo  # the window's title bar, where a Wayland desktop draws none
)

# install PACKAGE...
install() {
  local present missing root=()
  present=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' "$@" 2>/dev/null | sed -n 's/^installed //p' || true)
  missing=$(printf '%s\n' "$@" | grep -vxF "$present" | xargs || true)
  [ "$missing" ] || return 0
  echo "System packages are missing and get installed: $missing"
  if [ "$(id -u)" -ne 0 ]; then
    root=(sudo)
    command -v sudo >/dev/null || { echo "Only root can install them, and there is no sudo" >&2; exit 1; }
  fi
  "${root[@]}" apt-get update -qq
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

# On a terminal ninja counts in one line; elsewhere every 25th step is shown, and all that is no step.
progress() { awk '!/^\[[0-9]+\/[0-9]+\]|^-- |^ninja: (Entering|no work)|tools\/compile / || (/^\[/ && ++n % 25 == 0) { print; fflush() }'; }

# locked flock ...: false only when somebody else has the lock. Some file systems know no locks, and keep nobody waiting.
locked() { "$@" 2>/dev/null || [ $? -ne 1 ]; }

# build FOLDER "TARGETS" [cmake options]
build() {
  local folder=$1 targets home
  read -ra targets <<<"$2"
  shift 2
  # Two builds in one folder would destroy each other's files.
  mkdir -p "$folder"
  exec 9>"$folder/lock"
  locked flock -n 9 || { echo "Another build is at work in $folder: this one waits for it"; flock 9; }
  # The folder of a copied checkout still names the sources of the original.
  home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null || true)
  if [ ! "$home" -ef . ] || [ ! -f "$folder/units/src.kernel.0.cpp" ] || [ ! -f "$folder/build.ninja" ]; then
    cmake --fresh -S . -B "$folder" -G Ninja --log-level=WARNING "$@" >/dev/null
  fi
  local ninja=(ninja -C "$folder" -j"${JOBS:-$(nproc)}" -k12 "${targets[@]}")
  if [ -t 1 ]; then "${ninja[@]}"; else "${ninja[@]}" 2>&1 | progress; fi
  exec 9>&-
}

install "${packages[@]}"

# Where the compiler's cache can't be written, as for a user without a home, it stands in the build folder.
if ! (cache=$(ccache -k cache_dir) && mkdir -p "$cache/tmp" && [ -w "$cache/tmp" ]) 2>/dev/null; then
  export CCACHE_DIR=$PWD/build/ccache HOME=${HOME:-$PWD/build}
fi
