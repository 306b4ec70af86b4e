/*
 * The first Remaining entries of the array are the indices still in the deck; Draw shortens that
 * part by one, and Reset refills it.
 */
namespace Tavu.Utils.Helpers.Random;

/// <summary>The indices from 0 up, drawn one by one without repeats, each for one random number.</summary>
internal struct IndexDeck<TIndex> where TIndex : struct, IBinaryInteger<TIndex>
{
    private readonly TIndex[] _indices;
    private readonly IRandom _rng;

    public IndexDeck(int length, IRandom? rng)
    {
        _indices = length > 0 ? new TIndex[length] : [];
        _rng = rng.GlobalRNGIfNull();
        Reset();
    }

    public int Remaining { get; private set; }

    public void Reset()
    {
        Remaining = _indices.Length;
        // CreateChecked throws when TIndex is too narrow, as byte is for a length above 256.
        for (var i = 0; i < _indices.Length; i++)
            _indices[i] = TIndex.CreateChecked(i);
    }

    public TIndex Draw()
    {
        var place = _rng.NextInt(0, Remaining);
        var index = _indices[place];
        Remaining--;
        // The last remaining entry fills the gap: from 0, 1, 2, 3 a draw at place 1 returns 1 and
        // leaves 0, 3, 2.
        _indices[place] = _indices[Remaining];
        return index;
    }
}
