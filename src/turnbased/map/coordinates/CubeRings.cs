/*
 * Computes rings of hexagons step by step, with the position in the ring as its only state. A
 * foreach over CubeRings uses the struct enumerator directly, while a walk through the interfaces
 * boxes it.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>The cells of one ring or of several, from the inside out; walking them allocates nothing.</summary>
public readonly struct CubeRings(CubeCoordinates center, int firstRadius, int lastRadius, Direction startFrom, bool clockWise) : IEnumerable<CubeCoordinates>
{
    public Enumerator GetEnumerator() => new(center, firstRadius, lastRadius, startFrom, clockWise);
    IEnumerator<CubeCoordinates> IEnumerable<CubeCoordinates>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(CubeCoordinates center, int firstRadius, int lastRadius, Direction startFrom, bool clockWise) : IEnumerator<CubeCoordinates>
    {
        /// <summary>
        /// One below the first ring, so that the first MoveNext opens it.
        /// </summary>
        private int _radius = firstRadius - 1;
        private int _stepsLeft;

        public CubeCoordinates Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (_stepsLeft > 0)
            {
                // A ring has six sides; walking begins two turns from the direction of the first corner.
                var side = 5 - _stepsLeft / _radius;
                // At radius 2, _stepsLeft runs from 11 to 1 and side from 0 to 5. From N,
                // clockwise starts with 2, SE, and the other way with 10 % 6 = 4, SW; the 10 keeps
                // the number positive.
                var heading = clockWise ? (int)startFrom + 2 + side : (int)startFrom + 10 - side;
                Current += CubeCoordinates.BaseDirectionVectors[heading % 6];
                _stepsLeft--;
                return true;
            }
            // The second test lets one ring through even if lastRadius is smaller: a spiral of
            // radius -1 yields the centre.
            if (_radius >= lastRadius && _radius >= firstRadius)
                return false;
            _radius++;
            Current = center + CubeCoordinates.GetBaseDirectionVector(startFrom) * Math.Max(0, _radius);
            // The first corner is already given; a further step would return to it.
            _stepsLeft = Math.Max(0, 6 * _radius - 1);
            return true;
        }

        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() { }
    }
}
