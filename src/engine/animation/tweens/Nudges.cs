using System.Collections.Generic;
using System.Numerics;

namespace Engine.Animation;

/// <summary>
/// What punches and shakes add to transforms at this moment. It is kept apart from where other tweens put them,
/// so that a card can be punched while it flies, and rests exactly where it should.
/// </summary>
internal sealed class Nudges
{
    private readonly Dictionary<Transform, Nudge> _nudges = [];

    public Vector3 PositionOf(Transform t) => Find(t)?.Position.Sum ?? default;
    public Vector3 ScaleOf(Transform t) => Find(t)?.Scale.Sum ?? default;
    public Quaternion RotationOf(Transform t) => Find(t)?.Turn ?? Quaternion.Identity;

    public Nudge Join(Transform t, NudgeTween tween)
    {
        if (!_nudges.TryGetValue(t, out var nudge))
            _nudges[t] = nudge = new(t);
        nudge.Tweens.Add(tween);
        return nudge;
    }

    public void Leave(Transform t, NudgeTween tween)
    {
        if (!_nudges.TryGetValue(t, out var nudge) || !nudge.Tweens.Remove(tween))
            return;
        if (nudge.Tweens.Count == 0)
            _nudges.Remove(t);
        else if (tween.Offset != default)
            nudge.TakeAsRest(tween.Kind);
    }

    private Nudge? Find(Transform t) => _nudges.Count == 0 ? null : _nudges.GetValueOrDefault(t);
}
