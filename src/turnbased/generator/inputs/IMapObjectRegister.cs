namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A step that brings things onto the map.</summary>
public interface IMapObjectRegister
{
    /// <summary>Adds them, or those of one kind, and tells how many are new.</summary>
    int GetMapObjectPresets<T>(ISet<T> presets) where T : AMapObjectPreset;
}
