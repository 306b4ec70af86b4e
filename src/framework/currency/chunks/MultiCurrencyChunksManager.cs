using Engine.Animation;
using Engine.Rendering;
using Tavu.DataStructures.MinMax;

namespace Tavu.Currency;

/// <summary>Animates changes of any currency, and the arrival of things, to the target that each call names.</summary>
public class MultiCurrencyChunksManager : ACurrencyChunksManager
{
    /// <summary>Things fly larger than coins.</summary>
    private const float ItemSize = 3;

    /// <summary>Goes on while the game's time stands still.</summary>
    [Authored] public bool UseUnscaledTime = true;

    [Authored] public bool RandomStartRotation;

    /// <summary>In degrees.</summary>
    [Authored] public MinMaxPair StartRotation = new(-180, 180);
    [Authored] public bool AnimateRotation;
    [Authored] public MinMaxPair EndRotation;

    /// <summary>A loss first moves this far, upwards and in units of the world, and rests there.</summary>
    [Authored] public float SubtractionStopDistance = -2;
    [Authored] public float SubtractionAppearTime = 0.3f;
    [Authored] public float SubtractionStopTime = 0.5f;

    /// <summary>Then it falls on while it fades.</summary>
    [Authored] public float FallDistance = -5;
    [Authored] public float FallDuration = 0.3f;

    protected override bool IsRealTime => UseUnscaledTime;

    /// <summary>The promise is kept when the last chunk has arrived or the loss has fallen.</summary>
    public Promise<ABaseCurrencyDefinition> AnimateCurrency(int difference, Transform target, ABaseCurrencyDefinition currency, Vector3? startPosition, float delay = 0)
    {
        if (difference <= 0)
            return AnimateCurrencySpend(difference, target, currency)!;

        var promise = new Promise<ABaseCurrencyDefinition>();
        if (startPosition is not { } from)
        {
            UpdateCurrency(difference, currency);
            promise.Resolve(currency);
            return promise;
        }
        var sizes = ChunkSizes.Even(difference, DesiredChunkCount);
        var remaining = sizes.Length;
        SendChunks(sizes, delay, size => Fly(from, target, 1, MaxParabolaAmplitude, CurrencyChunksManager.Dress(size, currency), () => Arrive(size)), Arrive);
        return promise;

        void Arrive(int size)
        {
            if (--remaining == 0)
                promise.Resolve(currency);
            UpdateCurrency(size, currency);
        }
    }

    /// <summary>Shows a loss and changes no value. Null for a gain.</summary>
    public Promise<ABaseCurrencyDefinition>? AnimateCurrencySpend(int difference, Transform target, ABaseCurrencyDefinition currency)
    {
        if (difference > 0)
            return null;
        var promise = new Promise<ABaseCurrencyDefinition>();
        Drop(difference, target, currency, (chunk, sequence) => Fall(chunk, sequence, target.Position.Y), () => promise.Resolve(currency));
        return promise;
    }

    /// <summary>Sends the picture of a thing at once. The promise is kept when it arrives.</summary>
    public Promise<Sprite> AnimateItems(Transform target, Sprite itemSprite, Vector3 startPosition)
    {
        var promise = new Promise<Sprite>();
        AnimateCustomChunk(target, itemSprite, startPosition, 1, (sprite, size) =>
        {
            promise.Resolve(sprite);
            UpdateItems(size, sprite);
        }, itemSprite);
        return promise;
    }

    public void AnimateCustomChunk(Transform target, Sprite sprite, Vector3 startPosition, int chunkSize = 1) =>
        AnimateCustomChunk(target, sprite, startPosition, chunkSize, static (_, _) => { }, 0);

    /// <param name="onArrived">Gets the parameter and the size.</param>
    public void AnimateCustomChunk<T>(Transform target, Sprite sprite, Vector3 startPosition, int chunkSize, Action<T, int> onArrived, T param) =>
        Fly(startPosition, target, ItemSize, MaxParabolaAmplitude / 2, chunk =>
        {
            chunk.SetAmount(chunkSize);
            chunk.SetSprite(sprite);
        }, () => onArrived(param, chunkSize));

    /// <summary>Part of a gain has arrived.</summary>
    protected virtual void UpdateCurrency(int chunkSize, ABaseCurrencyDefinition currency) { }
    protected virtual void UpdateItems(int chunkSize, Sprite sprite) { }

    protected override void TurnInFlight(Transform chunk, TweenSequence flight)
    {
        if (RandomStartRotation)
            chunk.LocalRotation = Maths.Euler(0, 0, StartRotation.RandomValue);
        if (AnimateRotation)
            flight.Insert(0, chunk.TweenLocalRotation(Maths.Euler(0, 0, EndRotation.RandomValue), TweenDuration));
    }

    private void Fall(CurrencyChunk chunk, TweenSequence sequence, float height)
    {
        sequence.Append(chunk.Transform.TweenPositionY(height + SubtractionStopDistance, SubtractionAppearTime).Eased(Ease.OutQuad));
        sequence.AppendInterval(SubtractionStopTime);
        sequence.Append(chunk.Transform.TweenPositionY(height + SubtractionStopDistance + FallDistance, FallDuration).Eased(Ease.InQuad));
        sequence.Join(chunk.Group.TweenAlpha(0, FallDuration));
        sequence.AppendInterval(0.2f);
    }
}
