namespace Tavu.TurnBasedGame.Map;

public interface IInteractableMOPreset
{
    /// <summary>Told to the player who finds the place.</summary>
    string IngameNotifTerm { get; }
}

public abstract class InteractableWRewardMOPreset : ABuildablePreset, IInteractableMOPreset
{
    public abstract string IngameNotifTerm { get; }
}
