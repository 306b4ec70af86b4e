using Tavu.Modules;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Gives its player an effect, which reaches all its units. It is not saved but given again at every load.</summary>
public class AddPlayerEffectTechnologyPreset : TechnologyPreset, IOnUnlockTechnologyListener
{
    [Authored] public IEffect? Effect;

    public void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld) => AddEffects(player);
    public void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld) => AddEffects(player);

    /// <summary>Once for each player, however often it is told.</summary>
    public void AddEffects(ABasePlayer? player) => (player as ATechPlayer)?.AddResearchEffect(this, Effect!);
}
