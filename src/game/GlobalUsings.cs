global using Levels;
global using Map.World;
