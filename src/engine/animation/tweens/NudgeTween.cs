/*
 * Feeds the swings of one punch or shake into the Nudge that its transform shares with others: it
 * joins at its first move, and leaves when it is over.
 */
using System.Numerics;

namespace Engine.Animation;

/// <summary>A punch or shake that adds to whatever else moves the transform.</summary>
internal sealed class NudgeTween(Transform transform, NudgeKind kind, Swings swings, float seconds) : Tween(transform)
{
    private Nudge _nudge = null!;

    public NudgeKind Kind => kind;
    public Vector3 Offset { get; private set; }

    private protected override double Length => seconds;
    private protected override void ReadStart() => _nudge = TweenModule.Current.Nudges.Join(transform, this);

    private protected override void Show(int loop, float share, bool callbacks)
    {
        // The offset must be set first, as Write sums the offsets of the joined tweens, this one
        // included.
        Offset = swings.At(share);
        _nudge.Write(kind);
    }

    private protected override void WhenOver(bool silently) => TweenModule.Current.Nudges.Leave(transform, this);
}
