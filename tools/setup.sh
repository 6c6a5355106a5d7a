# Sourced by run and test: installs the system packages that are missing, and builds.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

packages=(
  g++ cmake ninja-build pkg-config ccache mold ca-certificates
  liblua5.4-dev libcurl4-openssl-dev libpugixml-dev libzip-dev zlib1g-dev libpcre2-dev libmbedtls-dev libpng-dev libturbojpeg0-dev
  libgtest-dev libprotobuf-dev protobuf-compiler
)

install_missing() {
  local missing=()
  for package in "${packages[@]}"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  echo "Installing system packages: ${missing[*]}"
  local root=()
  [ "$(id -u)" -eq 0 ] || root=(sudo)
  "${root[@]}" apt-get update -qq
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# build FOLDER "TARGETS" [cmake options]
build() {
  local folder=$1 targets
  read -ra targets <<<"$2"
  shift 2
  cmake -S . -B "$folder" -G Ninja "$@" >"$folder.log" 2>&1 || { cat "$folder.log"; return 1; }
  ninja -C "$folder" "${targets[@]}" >"$folder.log" 2>&1 || { grep -v '^\[' "$folder.log" | head -200; return 1; }
}

install_missing
mkdir -p build
