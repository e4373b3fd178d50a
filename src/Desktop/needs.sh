# What play, test and pack ask of the machine. They source this file; it changes nothing that is there already.

need_dotnet() {
  # The first in PATH may be a script, or a newer .NET that hides the one in its usual place. Each says where it really is.
  local dotnet folder
  for dotnet in dotnet /usr/local/share/dotnet/dotnet; do
    folder=$("$dotnet" --list-sdks 2>/dev/null | sed -n 's|^10\..* \[\(.*\)[/\\]sdk\].*|\1|p' | tail -n 1)
    [ -z "$folder" ] || break
  done
  if [ -z "$folder" ]; then
    cat >&2 <<'END'
Strivane is built with the .NET SDK 10, which this machine lacks.
Get it from https://dotnet.microsoft.com/download/dotnet/10.0, or by one of these commands:
  macOS                  brew install --cask dotnet-sdk@10
  Ubuntu 24.04 or newer  sudo apt-get install dotnet-sdk-10.0
  Windows                winget install Microsoft.DotNet.SDK.10
Then open a new terminal, and run this command again.
END
    exit 1
  fi
  export DOTNET_ROOT="$folder" PATH="$folder:$PATH"
  export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en
  # Its own tools ask for ICU else, which a bare system lacks, and warn of workloads, which we don't use.
  export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
  # They keep their packages in the player's home. Where that can't be written, they keep them here.
  [ -w "$HOME" ] || export DOTNET_CLI_HOME="${DOTNET_CLI_HOME:-$(cd "$(dirname "${BASH_SOURCE[0]}")/../.." && pwd)/bin/home}"
}

# build COMMAND...: runs it, says what it warns of, and ends where it fails. NuGet repeats for each project that it can't be reached.
build() {
  local said
  if said=$("$@" 2>&1); then
    [ -z "$said" ] || echo "$said" >&2
    return
  fi
  case "$said" in
    *NU1301*)
      echo "Strivane can't be built: the packages that it needs come from the network, and that can't be reached."
      sed -n 's/ \[[^[]*\]$//; s/.* NU1301: *//p' <<<"$said" | awk '!known[$0]++'
      ;;
    # Where /tmp is full, .NET ends without a word, or a process of its own does, of which it says only that.
    "" | *MSB4166*)
      [ -z "$said" ] || echo "$said"
      echo "Strivane can't be built, and .NET doesn't say why. Is the disk full, or /tmp?"
      ;;
    *) echo "$said" ;;
  esac >&2
  exit 1
}

# need_folders FOLDER...: makes them, and ends where nothing can be written into one.
need_folders() {
  local folder
  for folder; do
    mkdir -p "$folder" 2>/dev/null && [ -w "$folder" ] && continue
    echo "Strivane can't be built: $folder can't be written." >&2
    exit 1
  done
}

# need_packages NAME... [-- NAME...]: Debian's packages; root gets them installed, others are told the command.
# Those after -- are only useful: without them it goes on.
need_packages() {
  local needed=() useful=() name isUseful=
  for name; do
    if [ "$name" = -- ]; then
      isUseful=1
    elif is_installed "$name"; then
      continue
    elif [ -n "$isUseful" ]; then
      useful+=("$name")
    else
      needed+=("$name")
    fi
  done
  # Elsewhere dpkg is a mere tool, and knows nothing of what the system consists of.
  [ -n "${needed[*]}${useful[*]}" ] && is_installed libc6 || return 0
  if [ "$(id -u)" = 0 ]; then
    install_packages "${needed[@]}" && needed=()
    install_packages "${useful[@]}" && useful=()
  fi
  [ ${#needed[@]} = 0 ] || echo "This machine lacks something. Run this first: sudo apt-get install ${needed[*]}" >&2
  [ ${#useful[@]} = 0 ] || echo "Useful, but not needed: sudo apt-get install ${useful[*]}" >&2
  [ ${#needed[@]} = 0 ] || exit 1
}

# is_installed PACKAGE: for this machine's own architecture. Steam and Wine bring the same libraries in 32 bits, too.
is_installed() {
  dpkg-query -W -f '${Architecture} ${db:Status-Status}\n' "$1" 2>/dev/null |
    grep -qxE "(all|$(dpkg --print-architecture 2>/dev/null)) installed"
}

install_packages() {
  [ $# = 0 ] && return
  echo "Installing $*" >&2
  apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

# need_peers FOLDER: the packages of Node.js that are locked there. It fails where they can't be had.
need_peers() {
  command -v npm >/dev/null || return 1
  cmp -s "$1/package-lock.json" "$1/node_modules/brought" && return 0
  (cd "$1" && npm ci --ignore-scripts --no-audit --no-fund --silent && cp package-lock.json node_modules/brought)
}

# The first one brings libssl along, which .NET needs as much.
window_packages=(ca-certificates libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxkbcommon0)
