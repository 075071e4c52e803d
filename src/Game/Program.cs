using Engine.Platform;

using var host = new Host(new HostOptions { Title = "Game" });
while (!host.IsQuitting)
    host.Frame();
