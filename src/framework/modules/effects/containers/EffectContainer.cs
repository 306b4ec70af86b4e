/*
 * A container that is saved together with its effects. Reading fills the list directly and
 * bypasses AddEffect, so the subscriptions are made once the whole object has been read.
 */
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>Keeps its own list, saved or authored with it.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class EffectContainer : AEffectContainer
{
    [Authored, JsonProperty] public List<IEffect>? Effects { get; private set; }

    protected override List<IEffect>? EffectList { get => Effects; set => Effects = value; }

    [OnDeserialized]
    private void AfterReading(StreamingContext context) => FollowAll();
}
