/*
 * Places objects on a random choice of suitable cells. Compute handles the replacements in order
 * on one copied map, so earlier ones have first pick and later ones are tested against what
 * already lies there.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

public sealed class ConditionalObjectGenerationThreadJob(HexValueMap<AMapObjectPreset?>? terrain, ObjectMap destination, IReadOnlyList<ObjectReplacement> replacements, int seed)
    : NodeThreadJob<ObjectMap>
{
    protected override ObjectMap Compute()
    {
        var result = destination.GetCopy();
        var rng = RandomXS.GetNewWithZeroCheck(seed);
        var order = new RandomHelper.RandomIndexEnumerator(result.Size.Length, rng);
        foreach (var replacement in replacements)
        {
            Place(replacement, result, ref order);
            // Starts the walk over, so that cells passed by for this replacement are open to the
            // next.
            order.Reset();
        }
        return result;
    }

    private void Place(ObjectReplacement replacement, ObjectMap result, ref RandomHelper.RandomIndexEnumerator order)
    {
        var preset = replacement.RestrictionPreset!;
        // A share is rounded up: 0.1 of a map of 100 cells gives Ceil(9.9), thus 10.
        var left = replacement.ReplacementBy == ObjectReplacement.ReplacementType.Count
            ? replacement.Count
            : Maths.Ceil(replacement.Ratio * (result.Size.Length - 1));
        while (order.MoveNext() && left > 0)
        {
            var index = order.Current;
            if (!preset.CanBeSpawnedOnTile(terrain?.Values[index], result.Values[index]))
                continue;
            (result.Values[index] ??= []).Add(preset.MapObject!);
            left--;
        }
    }
}
