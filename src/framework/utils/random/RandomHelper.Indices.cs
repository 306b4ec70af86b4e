/*
 * Hands out the indices below a length in random order, as int or as ushort, for foreach or for
 * stepping by hand. The enumerables only keep length and source; each GetEnumerator call builds an
 * enumerator with a deck of its own, so the order is drawn anew for each walk. MoveNext takes one
 * index from the deck until none remain, and Current holds the last one taken.
 */
namespace Tavu.Utils.Helpers.Random;

public static partial class RandomHelper
{
    /// <summary>The indices below <paramref name="length"/> in random order; walking them allocates one table.</summary>
    public static RandomIndexEnumerable RandomIndexEnumerate(int length, IRandom? customRandom = null) => new(length, customRandom);
    public static RandomUshortIndexEnumerable RandomUshortIndexEnumerate(ushort length, IRandom? customRandom = null) => new(length, customRandom);
    /// <summary>
    /// Skips the enumerable for callers that step by hand; the length is a ushort although the
    /// indices come out as int.
    /// </summary>
    public static RandomIndexEnumerator GetRandomIndexEnumerator(ushort length) => new(length, null);
    public static RandomUshortIndexEnumerator GetRandomUshortIndexEnumerator(ushort length) => new(length, null);

    public readonly struct RandomIndexEnumerable(int length, IRandom? rng) : IEnumerable<int>
    {
        /// <summary>
        /// A foreach binds to this overload and works on the struct itself, while the interface
        /// versions below box it.
        /// </summary>
        public RandomIndexEnumerator GetEnumerator() => new(length, rng);
        IEnumerator<int> IEnumerable<int>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public readonly struct RandomUshortIndexEnumerable(ushort length, IRandom? rng) : IEnumerable<ushort>
    {
        public RandomUshortIndexEnumerator GetEnumerator() => new(length, rng);
        IEnumerator<ushort> IEnumerable<ushort>.GetEnumerator() => GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public struct RandomIndexEnumerator(int length, IRandom? rng) : IEnumerator<int>
    {
        private IndexDeck<int> _deck = new(length, rng);

        /// <summary>
        /// Is 0 before the first MoveNext and after Reset, which is a valid index too, so read it
        /// only after MoveNext returned true.
        /// </summary>
        public int Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_deck.Remaining == 0)
                return false;
            Current = _deck.Draw();
            return true;
        }

        public void Reset()
        {
            _deck.Reset();
            Current = 0;
        }

        public readonly void Dispose() { }
    }

    public struct RandomUshortIndexEnumerator(ushort length, IRandom? rng) : IEnumerator<ushort>
    {
        private IndexDeck<ushort> _deck = new(length, rng);

        public ushort Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // At the end Current keeps the last index drawn.
            if (_deck.Remaining == 0)
                return false;
            Current = _deck.Draw();
            return true;
        }

        public void Reset()
        {
            _deck.Reset();
            Current = 0;
        }

        public readonly void Dispose() { }
    }
}
