namespace Tavu.Modules;

public static class SequencerExtensionMethods
{
    /// <summary>Calls back when all that stands in the container before it is over, after so many seconds.</summary>
    public static void Append(this ISequenceContainer container, Action sequenceCallback, float delay = 0, string? track = null) =>
        container.Append(new CallbackSequenceAction(sequenceCallback, delay), track);

    public static void Prepend(this ISequenceContainer container, Action sequenceCallback, float delay = 0, bool afterPlayingAction = false,
        string? track = null) => container.Prepend(new CallbackSequenceAction(sequenceCallback, delay), track, afterPlayingAction);
}
