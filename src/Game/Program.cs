using Engine.Platform;

using var host = new Host(new HostOptions());
host.Frame();
