global using System.Numerics;
global using Engine.Animation;
global using Engine.Audio;
global using Engine.Content;
global using Engine.Interface;
global using Engine.Platform;
global using Engine.Scenes;
global using Engine.Storage;
