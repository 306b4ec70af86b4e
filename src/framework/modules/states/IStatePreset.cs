namespace Tavu.StateControls.StateChange;

/// <summary>A look that can be given to objects of the scene.</summary>
public interface IStatePreset
{
    void Apply();
}

public abstract class AStatePreset : IStatePreset
{
    public abstract void Apply();
}
