using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Animation;

/// <summary>Steps all tweens that are not part of a sequence, in the order in which they were made.</summary>
internal sealed class TweenModule : Module<TweenModule>
{
    private readonly List<Tween> _tweens = [];

    public bool AutoPlay { get; set; } = true;

    /// <summary>For shakes, so that they leave the random numbers of the game's rules alone.</summary>
    public Random Random { get; private set; } = new(1);

    public Nudges Nudges { get; } = new();

    public override void Begin(Host host) => Random = new(host.Settings.Seed);

    public override void Run(Stage stage)
    {
        if (stage == Stage.Tweens)
            Step(Clock.Delta, Clock.UnscaledDelta);
    }

    public void Add(Tween tween) => _tweens.Add(tween);

    /// <summary>Tweens that callbacks make meanwhile take their first step in the next frame.</summary>
    internal void Step(float seconds, float realSeconds)
    {
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _tweens[i];
            if (!tween.IsPart && !tween.IsOver)
                tween.Step(tween.IsRealTime ? realSeconds : seconds);
        }
        _tweens.RemoveAll(static t => t.IsOver || t.IsPart);
    }

    /// <summary>The living tweens that animate the target or name it.</summary>
    public List<Tween> Find(object target) => _tweens.FindAll(t => t.IsActive && !t.IsPart && t.Concerns(target));
}
