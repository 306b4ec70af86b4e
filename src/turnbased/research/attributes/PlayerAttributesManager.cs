/*
 * Gives other code access to the local player's attributes and drives their refresh. WhenCreated
 * works out each attribute once, so that totals are there before anything asks for them. On a
 * refresh, modifiers are cleared first and AttributeRefreshRequested then calls on its listeners
 * to set them again. GetAttributeCollectionForLocalPlayer copies the current totals, so later
 * changes to the attributes don't reach a collection already made.
 */
namespace Tavu.TurnBasedGame.Research;

/// <summary>The attributes of the player before the screen. Stands in the start-up scene, since the menus make matches.</summary>
public sealed class PlayerAttributesManager : AServiceManager<PlayerAttributesManager>
{
    /// <summary>What a match begins with for those who are a step ahead.</summary>
    [Authored] private ABaseIngameReward freeRandomResearchReward = null!;
    /// <summary>
    /// The authored attributes are shared assets, named here for direct access; the loops below go
    /// over the definitions instead.
    /// </summary>
    [Authored] private BoolPlayerAttribute localLuckyWheel = null!;
    [Authored] private FloatPlayerAttribute localLargerRewards = null!;
    [Authored] private FloatPlayerAttribute localOfflineEarnings = null!;
    [Authored] private FloatPlayerAttribute localAttackPower = null!;
    [Authored] private FloatPlayerAttribute localDefenseSkill = null!;
    [Authored] private FloatPlayerAttribute localEffectiveArmy = null!;
    [Authored] private BoolPlayerAttribute localStepAhead = null!;
    [Authored] private FloatPlayerAttribute localAmazingScientists = null!;
    [Authored] private FloatPlayerAttribute localGreatArchitects = null!;
    [Authored] private FloatPlayerAttribute localStartingCoins = null!;
    [Authored] private FloatPlayerAttribute localWealthyCities = null!;

    public ABaseIngameReward FreeRandomResearchReward => freeRandomResearchReward;
    public BoolPlayerAttribute LocalLuckyWheel => localLuckyWheel;
    public FloatPlayerAttribute LocalLargerRewards => localLargerRewards;
    public FloatPlayerAttribute LocalOfflineEarnings => localOfflineEarnings;
    public BoolPlayerAttribute LocalStepAhead => localStepAhead;
    public FloatPlayerAttribute LocalStartingCoins => localStartingCoins;

    /// <summary>Whoever changes attributes applies all of it again.</summary>
    public Signal AttributeRefreshRequested { get; } = new();

    /// <summary>
    /// An attribute must be among these definitions to be recalculated at the start, cleared on a
    /// refresh or listed in the statistics.
    /// </summary>
    public IReadOnlyList<APlayerAttribute> GetAllAttributes() => GlobalData.Get<PlayerAttributesDefinition>().Definitions;

    /// <summary>After cards or talents have changed.</summary>
    public void RequestAllAttributesRefresh()
    {
        // All are cleared before the signal goes out, because clearing later would wipe out
        // modifiers just applied. Each ClearModifiers also tells that attribute's listeners, so
        // displays can pass through the unmodified value for a moment.
        foreach (var attribute in GetAllAttributes())
            attribute.ClearModifiers();
        AttributeRefreshRequested.Dispatch();
    }

    public void RemoveAttributeModifiers(string id)
    {
        // Goes through all attributes, as one id may have changed several. Those without the id
        // recalculate and signal too.
        foreach (var attribute in GetAllAttributes())
            attribute.RemoveModifier(id);
    }

    /// <summary>For a new match.</summary>
    public HexPlayerAttributesCollection GetAttributeCollectionForLocalPlayer() => new(localAttackPower.TotalValue, localDefenseSkill.TotalValue,
        localEffectiveArmy.TotalValue, localAmazingScientists.TotalValue, localGreatArchitects.TotalValue, localWealthyCities.TotalValue);

    /// <summary>"AttrAttackPower=4" and so on, for bug reports.</summary>
    public List<string> GetAttributeStatistics()
    {
        List<string> statistics = [];
        foreach (var attribute in GetAllAttributes())
        {
            // Attributes of another kind than these two are left out of the list.
            if (attribute is FloatPlayerAttribute number)
                statistics.Add($"{attribute.AssetName}={number.TotalValue}");
            else if (attribute is BoolPlayerAttribute flag)
                statistics.Add($"{attribute.AssetName}={flag.CurrentValue}");
        }
        return statistics;
    }

    protected override void WhenCreated()
    {
        // Modifiers are not needed for this: without any, a float total becomes its base value and
        // a switch its default.
        foreach (var attribute in GetAllAttributes())
            attribute.Recalculate();
        base.WhenCreated();
    }
}
