namespace Tavu.TurnBasedGame.Research;

/// <summary>A technology in the tree of one player.</summary>
public class Technology
{
    [Authored] public TechnologyPreset? Preset;

    /// <summary>Null for what is known from the start.</summary>
    public Research? ParentResearch { get; set; }

    /// <summary>The player's saved state; null until the tree is linked to it.</summary>
    public ITechnologyData? Data { get; set; }

    public virtual bool IsUnlocked => Data?.IsUnlocked ?? false;
    public virtual void Unlock() => Data!.IsUnlocked = true;
}

/// <summary>Known from the start without any research.</summary>
public sealed class UnlockedTechnology : Technology
{
    public override bool IsUnlocked => true;
    public override void Unlock() { }
}
