using Engine.Platform.Launch;

return Launcher.Run(args);
