namespace Tavu.TurnBasedGame.Research;

/// <summary>Places a new building on a cell.</summary>
public abstract class ABuildStructureTechnologyPreset : AStructureTechnologyPreset
{
    [Authored] public ABuildablePreset? BuildablePreset;

    protected override ABuildablePreset? Result => BuildablePreset;

    /// <summary>The way in which the building will look.</summary>
    public abstract Direction GetDirection(ABaseCell? forCell);
}
