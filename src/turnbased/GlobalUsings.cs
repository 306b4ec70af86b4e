// Names that nearly every file about a match needs.
global using Tavu.TurnBasedGame.Flow;
global using Tavu.TurnBasedGame.Map;
global using Tavu.TurnBasedGame.Map.Entities.Graphic;
global using Tavu.TurnBasedGame.Units;
