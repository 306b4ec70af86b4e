/*
 * Lets callers sample simple and rigid noise in one way.
 */
namespace Tavu.NoiseGen;

public interface INoiseFilter
{
    float Evaluate(Vector3 point);
    float MaxPossibleValue();
}
