global using System.Numerics;
global using Engine.Content;
global using Engine.Platform;
global using Engine.Scenes;
