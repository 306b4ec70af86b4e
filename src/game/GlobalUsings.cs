global using Levels;
