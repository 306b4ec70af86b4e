global using Levels;
global using Map.World;
global using Tavu.Currency;
global using Tavu.Modules;
global using Tavu.Rewards.Interface;
global using Tavu.View.Behaviour;
global using Tavu.View.Window;
