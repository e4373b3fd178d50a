# What play and test ask of the machine. They source this file; it changes nothing that is there already.

need_dotnet() {
  if ! command -v dotnet >/dev/null; then
    cat >&2 <<'END'
Strivane is built with the .NET SDK 10, which this machine lacks.
Get it from https://dotnet.microsoft.com/download/dotnet/10.0 (Windows: winget install Microsoft.DotNet.SDK.10,
macOS: brew install dotnet-sdk, Ubuntu: sudo apt-get install dotnet-sdk-10.0), then run this command again.
END
    exit 1
  fi
  export DOTNET_ROOT="${DOTNET_ROOT:-$(dirname "$(readlink -f "$(command -v dotnet)")")}"
  export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en
  # Its own tools ask for ICU else, which a bare system lacks.
  export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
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
# Without those after -- it goes on.
need_packages() {
  command -v dpkg-query apt-get >/dev/null || return 0
  local lacking=() name isNeeded=1 ends=
  for name; do
    if [ "$name" = -- ]; then
      isNeeded=
    elif [ "$(dpkg-query -W -f '${db:Status-Status}' "$name" 2>/dev/null)" != installed ]; then
      lacking+=("$name")
      ends+=$isNeeded
    fi
  done
  [ ${#lacking[@]} = 0 ] && return 0
  if [ "$(id -u)" = 0 ]; then
    echo "Installing ${lacking[*]}" >&2
    apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${lacking[@]}" >/dev/null && return 0
  fi
  if [ -z "$ends" ]; then
    echo "For the letters of all languages: sudo apt-get install ${lacking[*]}" >&2
    return 0
  fi
  echo "This machine lacks something. Run this first: sudo apt-get install ${lacking[*]}" >&2
  exit 1
}

# need_peers FOLDER: Node.js and the packages that are locked there. It fails where they can't be had.
need_peers() {
  command -v node >/dev/null && command -v npm >/dev/null || (need_packages nodejs npm) 2>/dev/null
  command -v node >/dev/null || return 1
  cmp -s "$1/package-lock.json" "$1/node_modules/brought" && return 0
  (cd "$1" && npm ci --ignore-scripts --no-audit --no-fund --silent && cp package-lock.json node_modules/brought)
}

# The first one brings libssl along, which .NET needs as much.
window_packages=(ca-certificates libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxkbcommon0)
