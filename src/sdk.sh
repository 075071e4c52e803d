# Read by play, setup and test: how they use .NET, and which SDK is meant by `dotnet`.
export DOTNET_NOLOGO=1
export DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1 # it can't write where the system's own SDK lies, and says so amid the build
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 # or the SDK needs a library that the game does without

own_sdk=${HOME:-}/.dotnet # the usual place for one that a player has to himself

has_sdk() {
  "$1" --list-sdks 2>/dev/null | grep -q '^10\.[0-9.]* '
}

# The system's or the player's own; fails if neither is there.
find_sdk() {
  has_sdk dotnet && return
  has_sdk "$own_sdk/dotnet" && PATH=$own_sdk:$PATH
}

# Says only what went wrong. Without a network the first build would repeat it for each package.
build() {
  said=$(dotnet build "$@" -v quiet -consoleLoggerParameters:NoSummary 2>&1) && return
  case $said in
    *"No space left"*) said="The disk is full. Start again when 3 GB of it are free." ;;
    *NU1301*) said="Not all that the game needs could be loaded. Start again when there is a network." ;;
  esac
  echo "$said"
  return 1
}
