using System;
using System.Collections.Generic;

namespace Engine.Audio;

public enum VariationOrder { Random, TopToBottom }

/// <summary>One of the sounds that a group may play.</summary>
public sealed class SoundVariation
{
    /// <summary>If empty, that of the sound.</summary>
    [Authored] public string Name { get => field != "" ? field : Sound?.Name ?? ""; private set; } = "";
    [Authored] public Sound? Sound { get; private set; }
    [Authored] public float Volume { get; private set; } = 1;
    /// <summary>Its speed; a little above or below 1 keeps repeated sounds lively.</summary>
    [Authored] public float Pitch { get; private set; } = 1;
    /// <summary>How often it comes in each round of a random order.</summary>
    [Authored] public int Weight { get; private set; } = 1;
}

/// <summary>Sounds for one occasion, known by the name of its object below the <see cref="SoundSystem"/>.</summary>
public sealed class SoundGroup : Component
{
    private readonly List<SoundVariation> _left = [];

    [Authored] public List<SoundVariation> Variations { get; private set; } = [];
    [Authored] public VariationOrder Order { get; private set; }
    [Authored] public string Bus { get; private set; } = SoundModule.UsualBus;
    [Authored] public float Volume { get; set; } = 1;
    /// <summary>For jingles: the music is silent while one is heard.</summary>
    [Authored] public bool HushesMusic { get; private set; }

    /// <summary>Variations that are left before the order starts anew.</summary>
    public int Remaining
    {
        get
        {
            Refill();
            return _left.Count;
        }
    }

    public string? NextVariation => Remaining > 0 ? _left[0].Name : null;

    internal float CurrentVolume => SoundModule.Current.FindBus(Bus) is var bus && bus.Mute ? 0 : Volume * bus.Volume;

    /// <summary>The variation of that name, which leaves the order as it is, or the next one.</summary>
    internal SoundVariation? Take(string? name)
    {
        if (name != null)
            return Variations.Find(v => v.Name == name);
        if (Remaining == 0)
            return null;
        var next = _left[0];
        _left.RemoveAt(0);
        return next;
    }

    private void Refill()
    {
        if (_left.Count > 0)
            return;
        foreach (var variation in Variations)
            for (var i = 0; i < (Order == VariationOrder.Random ? Math.Max(1, variation.Weight) : 1); i++)
                _left.Add(variation);
        if (Order == VariationOrder.Random)
            SoundModule.Current.Random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_left));
    }
}
