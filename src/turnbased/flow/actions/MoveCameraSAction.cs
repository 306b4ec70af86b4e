using Engine.Animation;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Leads the player's eye to an entity. Where the map has no camera the presentation goes on at once.</summary>
/// <param name="shortenTimeUnderDistance">From nearer than this the way takes less time.</param>
public class MoveCameraSAction(IMapEntity toMapEntity, float time, float shortenTimeUnderDistance, Ease ease) : CustomTweenSequenceAction
{
    public IMapEntity ToMapEntity { get; } = toMapEntity;
    protected float Time { get; } = time;
    protected float ShortenTimeUnderDistance { get; } = shortenTimeUnderDistance;
    protected Ease Ease { get; } = ease;

    protected override void HandleActionCompleted() { }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween) => (tween = null) != null;
}
