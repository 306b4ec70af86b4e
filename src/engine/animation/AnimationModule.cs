using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Animation;

/// <summary>Something that clips move; it signs on while it is active and enabled.</summary>
internal interface IAnimated
{
    void Advance(float seconds);
}

/// <summary>Lets animators and clip players take their turn, in the order in which they were enabled.</summary>
internal sealed class AnimationModule : Module<AnimationModule>
{
    private readonly List<IAnimated?> _animated = [];

    public override void Run(Stage stage)
    {
        if (stage != Stage.Animators)
            return;
        var count = _animated.Count;
        for (var i = 0; i < count; i++)
            Advance(_animated[i]);
        _animated.RemoveAll(static a => a == null);
    }

    private static void Advance(IAnimated? animated)
    {
        if (!animated.Exists())
            return;
        try
        {
            animated.Advance(Clock.Delta);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, animated);
        }
    }

    public void Add(IAnimated animated) => _animated.Add(animated);

    /// <summary>Only empties its place, since events switch objects off while the list is walked.</summary>
    public void Remove(IAnimated animated)
    {
        var index = _animated.IndexOf(animated);
        if (index >= 0)
            _animated[index] = null;
    }
}
