using Tavu.Adverts;

namespace Conditions;

/// <summary>The player is offered songs of the bard.</summary>
[JsonTypeName(nameof(BardSingsCondition))]
public sealed class BardSingsCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.TryGetService(out IAds? ads) && !ads.IsRewardedVideoTurnedOff;
}
