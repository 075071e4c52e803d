using Engine.Platform.Launch;
using Korvath;

return Launcher.Run(args, CloudServices.File, OutsideServices.Network, TrialPerks.Option);
