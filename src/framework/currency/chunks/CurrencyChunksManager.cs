using Engine.Animation;

namespace Tavu.Currency;

/// <summary>Animates the changes of one counter. Those below follow a pocket by themselves; this one is told.</summary>
public class CurrencyChunksManager : ACurrencyChunksManager
{
    /// <summary>Where gains fly to and losses fall from.</summary>
    [Authored] public Transform TweenTarget = null!;

    /// <summary>In units of the world, upwards.</summary>
    [Authored] public float FallDistance = -100;
    [Authored] public float FallDuration = 1;

    public CurrencyChunksManager() => AdditionPoolSize = 5;

    protected override bool IsRealTime => false;

    /// <summary>Without a place that it comes from, a gain counts at once; a loss always does.</summary>
    public void OnCurrencyChanged(int difference, ABaseCurrencyDefinition? currency, Vector3? startPosition) =>
        Animate(difference, currency, startPosition, UpdateCurrency);

    /// <summary>Part of a change has arrived at the counter.</summary>
    protected virtual void UpdateCurrency(int chunkSize) { }

    protected void Animate(int difference, ABaseCurrencyDefinition? currency, Vector3? startPosition, Action<int> update)
    {
        if (difference <= 0)
        {
            update(difference);
            Drop(difference, TweenTarget, currency, Fall, () => { });
        }
        else if (startPosition is { } from)
        {
            SendChunks(ChunkSizes.Steady(difference, DesiredChunkCount), 0, size => Fly(from, TweenTarget, 1, MaxParabolaAmplitude, Dress(size, currency), () => update(size)), update);
        }
        else
        {
            update(difference);
        }
    }

    internal static Action<CurrencyChunk> Dress(int size, ABaseCurrencyDefinition? currency) => chunk =>
    {
        chunk.SetAmount(size);
        if (currency.Exists())
            chunk.SetCurrency(currency);
    };

    private void Fall(CurrencyChunk chunk, TweenSequence sequence)
    {
        sequence.Append(chunk.Transform.TweenPositionY(chunk.Transform.Position.Y + FallDistance, FallDuration).Eased(AdditionEase));
        sequence.Insert(FallDuration / 2, chunk.Group.TweenAlpha(0, FallDuration / 2));
    }
}
