# Sourced by ./play, ./check and tools/run-tests: finds what they need, or installs it.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# What compiler and build stumble over, with words that help nobody. A % or @ by itself does no harm.
folder=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd -P)
odd="[',;:|=\$\`\"*?\\]|%[0-9A-Fa-f]{2}|[%@]\("
if [[ $folder =~ $odd ]]; then
  echo "Make Do can't be built in a folder with a ${BASH_REMATCH[0]} in its name. Please rename it, or put the game elsewhere: $folder"
  exit 1
fi

# Debian packages. Of names joined by | any will do, and the first that this release has is installed.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local word name missing=()
  for word in "$@"; do
    for name in ${word//|/ }; do
      dpkg-query -W -f='${Status}' "$name" 2>/dev/null | grep -q ' installed$' && continue 2
    done
    missing+=("$word")
  done
  [ ${#missing[@]} -eq 0 ] && return
  [ "$(id -u)" = 0 ] && apt-get update -qq
  for word in "${!missing[@]}"; do
    for name in ${missing[word]//|/ }; do
      if apt-cache show "$name" >/dev/null 2>&1; then missing[word]=$name; break; fi
    done
  done
  if [ "$(id -u)" = 0 ]; then
    echo "Installing ${missing[*]%%|*}"
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]%%|*}" >/dev/null
  else
    echo "Some packages are missing. Please run this once, then start again:"
    echo "  sudo apt-get update && sudo apt-get install ${missing[*]%%|*}"
    exit 1
  fi
}

# The SDK that global.json asks for, also where we have put it ourselves.
find_dotnet() {
  local own=$HOME/.dotnet
  dotnet --version >/dev/null 2>&1 && return
  [ -x "$own/dotnet" ] || return
  export DOTNET_ROOT=$own PATH=$own:$PATH
  dotnet --version >/dev/null 2>&1
}

need_dotnet() {
  local own=$HOME/.dotnet
  find_dotnet && return

  need_packages curl
  if [ "$(id -u)" = 0 ] && apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1; then
    need_packages dotnet-sdk-10.0
  else
    echo "Installing the .NET 10 SDK to $own: a download of 230 MB"
    # Run only once it is here whole.
    local script
    script=$(curl -fsSL --proto =https --proto-redir =https https://dot.net/v1/dotnet-install.sh) &&
      bash -s -- --channel 10.0 --install-dir "$own" <<<"$script" >/dev/null || true
    if find_dotnet; then
      echo "To use it in a terminal too, and to start programs made with it, run this there:"
      echo "  export DOTNET_ROOT=\"\$HOME/.dotnet\" PATH=\"\$HOME/.dotnet:\$PATH\" DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1"
    fi
  fi
  find_dotnet && return
  echo "Make Do needs the .NET 10 SDK, and it could not be installed. See https://dotnet.microsoft.com/download"
  exit 1
}

# Said before a build whose packages are not on this computer yet.
tell_download() {
  [ -d "${NUGET_PACKAGES:-$HOME/.nuget/packages}/skiasharp" ] || echo "This first time it downloads 370 MB of packages, which may take some minutes."
}

# Why a build failed, from its log. Without a network each project says so, many times.
tell_failure() {
  local log source
  log=$(cat)
  source=$(grep -m1 'error NU1301' <<<"$log" | grep -oE 'https?://[^ ]+[^ .]') || { echo "$log"; return; }
  echo "Make Do needs packages from $source, which can't be reached. Please see that this computer is connected, then start again."
  # Below each failure stand its reasons, indented, from the outermost to the innermost. It may be a certificate or a password.
  awk -F 'error NU1301: ' 'NF > 1 { if ($2 ~ /^ /) reason = $2; else if (reason) exit }
    END { sub(/^ */, "", reason); sub(/ \[[^[]*proj\]$/, "", reason); if (reason) print "The reason given: " reason }' <<<"$log"
}

# Known holes in packages, from a build's log. They stop no build, but somebody has to hear of them.
tell_holes() {
  grep -oE 'warning NU190[1-4]: [^[]*' | sort -u || true
}

# Many Wayland desktops leave it to the program to draw its window's title bar.
title_bar=(libdecor-0-0 "libdecor-0-plugin-1-cairo|libdecor-0-plugin-1-gtk")

# All that building and playing take from the system, and the packages given. Asked for together, so that one line installs them.
set_up() {
  command -v dotnet >/dev/null || [ -x "$HOME/.dotnet/dotnet" ] || set -- curl "$@"
  [ -z "${WAYLAND_DISPLAY:-}" ] || set -- "${title_bar[@]}" "$@"
  need_packages ca-certificates "libssl3t64|libssl3" libstdc++6 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxkbcommon0 libgl1 \
    "libasound2t64|libasound2|libpulse0" "$@"
  need_dotnet
}
