using Engine.Ui;
using Tavu.View.Window;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A kind of place that holds something for whoever discovers it.</summary>
public sealed class InteractableWRewardMOPreset : ABaseInteractableMOPreset<InteractableWRewardMOPersistantData, InteractableWRewardMO>
{
    /// <summary>One of them is found, each as likely as the next.</summary>
    [Authored] public List<ABaseIngameReward>? Effects;

    /// <summary>The discoverer can get a bonus for hearing the bard.</summary>
    [Authored] public bool HasBonusAdReward;
    /// <summary>Offers the bonus.</summary>
    [Authored] public WindowDefinition? BonusAdRewardWindow;
    /// <summary>Names the place where the bard plays.</summary>
    [Authored] public string PlacementID = "";
    [Authored] public List<ABaseIngameReward>? BonusRewardPool;
    /// <summary>A lucky wheel may come instead.</summary>
    [Authored] public bool CanUseLuckyWheel;
    /// <summary>Otherwise the bonus comes on top.</summary>
    [Authored] public bool IsBonusReplacingBaseRew;
    [Authored, Term] public string BonusAdPrompt = "";

    public ABaseIngameReward? GetDiscoveryReward() => Effects is { Count: > 0 } ? Effects[GlobalRandom.Range(0, Effects.Count)] : null;

    public override InteractableWRewardMOPersistantData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}
