# Included by ./play and ./test. Checks for the SDK and the system libraries, and installs missing libraries on Debian.
[[ $(uname -sm) != "Linux a"* ]] || { echo "Ardo doesn't run on Linux with an ARM processor: its graphics library is only there for x64."; exit 1; }
# Microsoft's script installs the SDK into a folder that isn't in PATH.
command -v dotnet > /dev/null || export PATH=$PATH:${DOTNET_ROOT:-$HOME/.dotnet}
command -v dotnet > /dev/null || { echo "Ardo needs the .NET 10 SDK: https://dotnet.microsoft.com/download"; exit 1; }
# ./test searches the output for English words. Build processes that stay in memory would need half a gigabyte. The integrity check would report an issue to
# everybody who can't write into the SDK's folder.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en MSBUILDDISABLENODEREUSE=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1

# need FILE:PACKAGE …   installs the Debian package if the library or command FILE is missing, and fails if it can't
need() {
    [ "$(uname)" = Linux ] || return 0
    local missing=() each name
    for each in "$@"; do
        name=${each%%:*}
        # On Debian, the folder of ldconfig is only in root's PATH.
        PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2> /dev/null | grep "$name" > /dev/null || command -v "$name" > /dev/null || missing+=("${each##*:}")
    done
    [ ${#missing[@]} -gt 0 ] || return 0
    if command -v apt-get > /dev/null && { [ "$(id -u)" = 0 ] || command -v sudo > /dev/null; }; then
        echo "Installing ${missing[*]}"
        local root=
        [ "$(id -u)" = 0 ] || root=sudo
        $root apt-get update -qq && DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq "${missing[@]}" > /dev/null && return 0
    fi
    echo "Please install what gives these Debian packages, unless you have it: ${missing[*]}"
    return 1
}

# The libraries for opening a window. All others are in the NuGet packages.
need_window() {
    # Systems without apt-get may keep the libraries where ldconfig doesn't find them, as NixOS does.
    need libGL.so.1:libgl1 libGLX_mesa.so.0:libglx-mesa0 libX11.so.6:libx11-6 libXrandr.so.2:libxrandr2 \
        libXinerama.so.1:libxinerama1 libXcursor.so.1:libxcursor1 libXi.so.6:libxi6 || ! command -v apt-get > /dev/null || exit 1
    # WSL passes the sound on to Windows through PulseAudio. The game also runs without sound.
    [ -z "${PULSE_SERVER:-}" ] || need libpulse.so.0:libpulse0 || true
}
