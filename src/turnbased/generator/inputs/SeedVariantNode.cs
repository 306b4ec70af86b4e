using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>
/// Makes another seed out of that of the map, so that the numbers players type, such as 1 and 2, give quite different
/// maps and steps with different variants do not echo each other.
/// </summary>
public sealed class SeedVariantNode : TriggerNode
{
    /// <summary>Draws until a small number has spread over all bits of the generator's state.</summary>
    private const int RunIn = 16;

    [Input] public int Seed;
    [Authored] public int Variant;

    [Output] public int Result { get; private set; }

    public override bool UpdateData(string outputPort)
    {
        if (!IsDataValid() && TryRead(nameof(Seed), out int seed))
        {
            var random = RandomXS.GetNewWithZeroCheck(seed);
            for (var i = 0; i < RunIn * (Variant + 1); i++)
                random.NextUInt();
            Result = (int)random.CurrentState;
            DataStamp = NodeStamp;
        }
        return IsDataValid();
    }
}
