using Engine.Animation;
using Engine.Ui;
using Tavu.ExtensionMethods;
using Tavu.Utils.Pools;
using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>
/// Lets chunks fly and fall. They wait in pools, which managers with the same ids share. An amount always arrives: at once
/// when no chunk can carry it, and at the latest with the end of the manager.
/// </summary>
public abstract class ACurrencyChunksManager : AViewBehaviour
{
    /// <summary>Parent of the chunks; without one it is the manager itself.</summary>
    [Authored] public RectTransform? ParentTransform;
    [Authored] public bool CreateGlobalPoolIfMissing = true;

    [Authored] public string AdditionPoolUniqueID = "";
    [Authored] public SceneObject? AdditionChunkPrefab;
    [Authored] public string SubtractionPoolUniqueID = "";
    [Authored] public SceneObject? SubtractionChunkPrefab;

    /// <summary>Chunks that are made in advance.</summary>
    [Authored] public int AdditionPoolSize = 15;
    [Authored] public int SubtractionPoolSize = 5;

    /// <summary>Chunks of one gain.</summary>
    [Authored] public int DesiredChunkCount = 10;

    /// <summary>Seconds from one coin to the next.</summary>
    [Authored] public float TimeIntervalBetweenChunks = 0.08f;
    /// <summary>Seconds of a flight.</summary>
    [Authored] public float TweenDuration = 0.75f;
    [Authored] public float AlphaAnimDuration = 0.5f;

    /// <summary>How far a flight bends to the side at most, in units of the world.</summary>
    [Authored] public float MaxParabolaAmplitude = 0.5f;

    [Authored] public bool AnimateScale;
    [Authored] public float FromScale = 1;

    /// <summary>Only where the scale is animated.</summary>
    [Authored] public float ToScale = 1;
    [Authored] public Ease AdditionEase = Ease.InCubic;

    private readonly List<Action> _underWay = [];
    private SceneObjectPools? _pools;
    private PooledObjects? _pooledAdditionObjects;
    private PooledObjects? _pooledSubtractionObjects;

    /// <summary>Goes on while the game's time stands still.</summary>
    protected abstract bool IsRealTime { get; }

    protected override void OnShow()
    {
        base.OnShow();
        ParentTransform = ParentTransform.OrNull() ?? (RectTransform)Transform;
        PreparePools();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        while (_underWay.Count > 0)
            Arrive(_underWay[0]);
        if (_pooledAdditionObjects != null)
            _pools!.ReleasePool(AdditionPoolUniqueID);
        if (_pooledSubtractionObjects != null)
            _pools!.ReleasePool(SubtractionPoolUniqueID);
    }

    /// <summary>Sends one chunk after the other.</summary>
    /// <param name="send">Gets the size of a chunk.</param>
    /// <param name="arrive">Gets the size of each chunk that was not sent because the manager was switched off.</param>
    protected void SendChunks(int[] sizes, float delay, Action<int> send, Action<int> arrive)
    {
        if (IsActiveAndEnabled)
            StartRoutine(Sending(sizes, delay, send, arrive));
        else
            Array.ForEach(sizes, arrive);
    }

    /// <summary>Sends a chunk from a place in the world to a target that may move.</summary>
    /// <param name="size">Factor of the authored scales.</param>
    protected void Fly(Vector3 from, Transform target, float size, float bend, Action<CurrencyChunk> dress, Action arrived)
    {
        PreparePools();
        if (TakeChunk(_pooledAdditionObjects) is not { } chunk)
        {
            arrived();
            return;
        }
        var transform = chunk.Transform;
        transform.Position = from;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = new Vector3(FromScale * size);
        dress(chunk);
        chunk.Group.Alpha = 0;
        chunk.Group.TweenAlpha(1, AlphaAnimDuration).RealTime(IsRealTime);

        var flight = new TweenSequence();
        flight.Append(transform.DOMoveParabola(target, Vector3.Zero, Vector3.UnitZ, GlobalRandom.Range(-bend, bend), TweenDuration, false).Eased(AdditionEase));
        if (AnimateScale)
            flight.Insert(0, transform.TweenScale(ToScale * size, TweenDuration).Eased(AdditionEase));
        TurnInFlight(transform, flight);
        Finish(flight, chunk, _pooledAdditionObjects!, arrived);
    }

    /// <summary>Lets a chunk with a loss appear at a target.</summary>
    /// <param name="fall">Adds the movement and the fading.</param>
    protected void Drop(int loss, Transform target, ABaseCurrencyDefinition? currency, Action<CurrencyChunk, TweenSequence> fall, Action ended)
    {
        PreparePools();
        if (TakeChunk(_pooledSubtractionObjects) is not { } chunk)
        {
            ended();
            return;
        }
        chunk.Transform.Position = target.Position;
        chunk.SetAmount(loss);
        if (currency.Exists())
            chunk.SetCurrency(currency);
        chunk.Group.Alpha = 1;

        var sequence = new TweenSequence();
        fall(chunk, sequence);
        Finish(sequence, chunk, _pooledSubtractionObjects!, ended);
    }

    protected virtual void TurnInFlight(Transform chunk, TweenSequence flight) { }

    /// <summary>The pools of a match go with its scene, but the display may outlive it.</summary>
    private void PreparePools()
    {
        if (!ParentTransform.Exists())
            return;
        if (_pooledAdditionObjects is { IsDestroyed: true } || _pooledSubtractionObjects is { IsDestroyed: true })
            (_pools, _pooledAdditionObjects, _pooledSubtractionObjects) = (null, null, null);
        if (_pools == null && !AGame.TryGetService(out _pools))
        {
            if (!CreateGlobalPoolIfMissing)
                return;
            AGame.RegisterService(_pools = new SceneObjectPools());
        }
        _pooledAdditionObjects ??= Share(AdditionPoolUniqueID, AdditionChunkPrefab, AdditionPoolSize);
        _pooledSubtractionObjects ??= Share(SubtractionPoolUniqueID, SubtractionChunkPrefab, SubtractionPoolSize);
    }

    private PooledObjects? Share(string id, SceneObject? template, int size) =>
        template.Exists() ? _pools!.SharePool(id, template, size, ParentTransform) : null;

    private IEnumerator Sending(int[] sizes, float delay, Action<int> send, Action<int> arrive)
    {
        var sent = 0;
        try
        {
            if (delay > 0)
                yield return Pause(delay);
            while (sent < sizes.Length)
            {
                send(sizes[sent++]);
                yield return Pause(TimeIntervalBetweenChunks);
            }
        }
        finally
        {
            while (sent < sizes.Length)
                arrive(sizes[sent++]);
        }
    }

    private object Pause(float seconds) => IsRealTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);

    private CurrencyChunk? TakeChunk(PooledObjects? pool)
    {
        if (pool == null || !ParentTransform.Exists())
            return null;
        var taken = pool.TakeOut(ParentTransform, false);
        if (taken.Get<CurrencyChunk>() is { Transform: RectTransform } chunk)
            return chunk;
        Debug.LogError($"The template {taken.Name} is no chunk of a currency", this);
        pool.Recycle(taken);
        return null;
    }

    private void Finish(TweenSequence sequence, CurrencyChunk chunk, PooledObjects pool, Action ended)
    {
        _underWay.Add(ended);
        sequence.RealTime(IsRealTime).On(chunk).OnComplete(() =>
        {
            Arrive(ended);
            if (this.Exists() && !pool.IsDestroyed)
                pool.Recycle(chunk.SceneObject);
            else
                Destroy(chunk.SceneObject);
        });
    }

    private void Arrive(Action ended)
    {
        if (_underWay.Remove(ended))
            ended();
    }
}
