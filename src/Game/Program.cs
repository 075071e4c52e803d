using Engine.Platform.Launch;
using Korvath;

Exhibits.All.Add(new FilmExhibit());
return Launcher.Run(args, CloudServices.File, OutsideServices.Network, OutsideServices.StoreOption, OutsideServices.VideoOption, TrialPerks.Option, Veteran.Option);
